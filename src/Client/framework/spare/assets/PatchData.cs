/// <summary>What a patch consists of.</summary>
public sealed class PatchData
{
    public int data_length { get; set; }
    public int file_count { get; set; }
    public string patch_md5 { get; set; } = "";
}

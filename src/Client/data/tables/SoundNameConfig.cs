/// <summary>Which sound belongs to which moment.</summary>
public sealed class SoundNameConfig
{
    public static SoundNameConfig Instance { get; } = new();

    public string CLICK_BTN { get; } = "click_btn";
}

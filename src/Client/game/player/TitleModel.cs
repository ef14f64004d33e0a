public sealed class TitleModel
{
    /// <summary>A row of <see cref="TitleConfig"/>; 0 for a beginner.</summary>
    public int Current_Title { get; internal set; }
}

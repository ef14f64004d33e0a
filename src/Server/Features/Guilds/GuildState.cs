namespace Server;

/// <summary>What a character keeps from one guild to the next.</summary>
sealed class GuildState
{
    /// <summary>Until this time he can join none.</summary>
    public int Join_Cd { get; set; }
    public int Last_Line { get; set; }
    /// <summary>Growing puts him into a guild only once: he may have left it since.</summary>
    public bool Was_Seated { get; set; }
}

/*
 * Lets townsfolk speak in guild chat. A townsperson who joins greets at once, while the welcome
 * for a real player and the reply after Hear wait on a wake held by that player, so guild and
 * speaker are chosen only when it fires. Content starts with 1 for a line of text and with 2 for
 * an emote.
 */
using System.Linq;
using Corvel;

namespace Server;

[Table("server/townsfolk_lines")]
sealed class FolkLineRow : Row<FolkLineRow>
{
    [Col(1)] public bool greeting { get; set; }
    [Col(2)] public string en { get; set; } = "";
    [Col(3)] public string de { get; set; } = "";

    /// <summary>
    /// Matches either language, so a line said in German also counts as said for those who speak
    /// English. Null for a text outside the table.
    /// </summary>
    public static FolkLineRow? Saying(string text) => All.FirstOrDefault(x => x.en == text || x.de == text);
}

/// <summary>What townsfolk say. They greet, chatter and nod, and never pretend to understand.</summary>
static class GuildTalk
{
    const string WELCOME = "guild welcome", REPLY = "guild reply";
    const int WAVE = 18, GERMAN = 6, REMEMBERED = 30;
    const double REPLY_CHANCE = 0.4;

    static readonly int[] _friendly_emotes = [1, 3, 19, 9, 18];

    public static void Hear(Player player)
    {
        if (Dice.Chance(REPLY_CHANCE)) player.WakeAt(REPLY, Clock.Now + Dice.Roll(6, 25));
    }

    public static void Chatter(Guild guild)
    {
        if (Speaker(guild) is { } speaker) Say(guild, speaker, false);
    }

    [AtGuildJoin]
    static void Greet(Player newcomer, Guild guild)
    {
        if (newcomer.IsTownsfolk) Say(guild, newcomer, true);
        else newcomer.WakeAt(WELCOME, Clock.Now + Dice.Roll(8, 40));
    }

    [Wakes(WELCOME)]
    static void Wave(Player newcomer)
    {
        // The newcomer may have left by now, or the guild may have no townsfolk; then nobody
        // waves.
        if (Guild.Of(newcomer) is { } guild && Speaker(guild) is { } speaker) guild.Say(speaker, $"2{WAVE}");
    }

    [Wakes(REPLY)]
    static void Reply(Player player)
    {
        if (!player.IsOnline || Guild.Of(player) is not { } guild || Speaker(guild) is not { } speaker) return;
        if (Dice.Chance(0.25)) Say(guild, speaker, true);
        else guild.Say(speaker, $"2{Dice.OneOf(_friendly_emotes)}");
    }

    /// <summary>One who is here; else whoever was here last.</summary>
    static Player? Speaker(Guild guild)
    {
        var folk = guild.Members.FindAll(x => x.IsTownsfolk);
        // Null only when the guild has no townsfolk at all.
        return folk.FindAll(x => x.IsOnline) is { Count: > 0 } present ? Dice.OneOf(present) : folk.MaxBy(x => x.Last_Seen);
    }

    /// <summary>Nothing that was said lately, while there is anything else.</summary>
    static void Say(Guild guild, Player speaker, bool greeting)
    {
        // The leading mark is cut off, since the table holds the bare text.
        var lately = guild.Lines(REMEMBERED).Select(x => FolkLineRow.Saying(x.content[1..])).ToHashSet();
        var lines = FolkLineRow.All.Where(x => x.greeting == greeting).ToList();
        var line = Dice.OneOf(lines.FindAll(x => !lately.Contains(x)) is { Count: > 0 } fresh ? fresh : lines);
        // Multiples of 6 speak German: Folk 12 does, 13 does not.
        guild.Say(speaker, "1" + (speaker.Folk % GERMAN == 0 ? line.de : line.en));
    }
}

using System;
using System.Linq;
using Corvel;
using ServerCommon;
using Vantrel;

namespace Server;

[Table("server/townsfolk_guilds")]
sealed class FolkGuildRow : Row<FolkGuildRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get; set; } = "";
    [Col(2)] public int icon { get; set; }
    [Col(3)] public int level { get; set; }
    [Col(4)] public GuildJoinStrategy strategy { get; set; }
    [Col(5)] public int require_level { get; set; }
    /// <summary>Townsfolk by their numbers, the leader first.</summary>
    [Col(6)] public int[] members { get; set; } = [];
    /// <summary>In days.</summary>
    [Col(7)] public int leader_away { get; set; }
    /// <summary>The key of a text, for each reader has his own language.</summary>
    [Col(8)] public string announcement { get; set; } = "";
}

/// <summary>The townsfolk's own guilds, what they bring to any guild, and how they answer an application.</summary>
static class GuildFolk
{
    const int OPENING_LEVEL = 18, CLOVER_CLUB = 3, DAILY_EXP = 80, DAILY_CONTRIBUTION = 150;
    const string ANSWER = "guild answer";

    static readonly GuildRole[] _first_posts = [GuildRole.CHAIRMAN, GuildRole.SECOND_MAN, GuildRole.ELDER, GuildRole.ELITE, GuildRole.ELITE];

    /// <summary>For the days since somebody last looked.</summary>
    public static void BringExperience(Guild guild)
    {
        if (guild.SettleDays() is > 0 and var days) guild.AddExp(days * DAILY_EXP * (guild.Member_Count - guild.Real_Members.Count));
    }

    /// <summary>By rule from the clock, in fives; nothing for players, and for who has not been here today.</summary>
    public static int ContributionToday(Player member) => !member.IsTownsfolk ? 0
        : int.Max(0, member.Last_Seen - Period.Today.Start) * (DAILY_CONTRIBUTION / 10 + (member.Folk * 7 + Clock.Today) % 25) / Clock.DAY * 5;

    public static void ReadApplicationOf(Player applicant) => applicant.WakeAt(ANSWER, Clock.Now + Dice.Roll(40, 110));

    /// <summary>A guild that a townsperson leads takes whoever fits.</summary>
    [Wakes(ANSWER)]
    static void Answer(Player applicant)
    {
        var willing = Guild.ApplicationsOf(applicant).Select(x => x.Guild).FirstOrDefault(x => x.Leader is { IsTownsfolk: true } && x.Free_Places > 0);
        if (willing != null) Posts.Accept(willing, applicant);
    }

    [Grows(FunctionType.GUILD)]
    static void Grow(Player player, Age age)
    {
        var earned = (long)(age.DaysSince(OPENING_LEVEL) * DAILY_CONTRIBUTION / 5) * 5;
        player.Deeds.Recall(Deed.EarnContribution, earned);
        if (!player.IsTownsfolk) player.TopUp(MoneyType.GuildCtr, long.Min(earned, 1800));
        var row = player.IsTownsfolk ? FolkGuildRow.All.FirstOrDefault(x => x.members.Contains(player.Folk)) : FolkGuildRow.Get(CLOVER_CLUB);
        if (row == null || player.State<GuildState>().Was_Seated || Guild.Of(player) != null) return;
        player.State<GuildState>().Was_Seated = true;
        Seat(player, row);
    }

    static void Seat(Player player, FolkGuildRow row)
    {
        var guild = Guild.Called(player.Entry_Id, row.name) ?? Found(player.Entry_Id, row);
        if (guild.Free_Places < 1) return;
        var place = Array.IndexOf(row.members, player.Folk);
        guild.Seat(player, place >= 0 && place < _first_posts.Length ? _first_posts[place] : GuildRole.MEMBER);
        if (place == 0 && row.leader_away > 0) Townsfolk.SendAway(player, Clock.Now - row.leader_away * Clock.DAY);
        if (!player.IsTownsfolk) player.Deeds.Recall(Deed.AskGuild, 1);
    }

    static Guild Found(int entry, FolkGuildRow row)
    {
        var guild = Guild.Found(entry, row.name, row.icon, row.announcement, row.level, row.id);
        guild.SetDoor(row.strategy, row.require_level);
        guild.AddExp(GuildLevelRow.Get(row.level + 1).exp * row.id / 10);
        return guild;
    }
}

/*
 * Runs the talk and recruiting of townsfolk on timers held by connected real members. Coming
 * online or joining a guild sets a member's first wake; Go then does what the guild's row says is
 * due, writes the next times back and wakes the same member for the earlier one. Since the row
 * belongs to the guild, a second member finds the times already moved on and only sets his own
 * timer.
 */
using ServerCommon;

namespace Server;

/// <summary>
/// While a real member is connected, townsfolk talk in his guild and, if a player leads it, come to join. The times are the guild's,
/// so two players do not make it twice as busy.
/// </summary>
static class GuildLife
{
    const string LIFE = "guild life";
    const int EARLY_RECRUITS = 3, MOST_FOLK = 8, KEPT_PLACES = 5;

    [Stores("guild life")]
    const string TABLES = """
        CREATE TABLE guild_life (
            guild INTEGER PRIMARY KEY REFERENCES guilds ON DELETE CASCADE, next_line INTEGER NOT NULL, next_recruit INTEGER NOT NULL,
            recruits INTEGER NOT NULL) STRICT;
        """;

    sealed record Life(int Next_Line, int Next_Recruit, int Recruits);

    [AtPresence]
    static void Watch(Player player, bool is_online)
    {
        if (is_online && Guild.Of(player) is { } guild) Begin(player, guild);
    }

    [AtGuildJoin]
    static void Begin(Player player, Guild guild)
    {
        if (!player.IsTownsfolk) player.WakeAt(LIFE, Clock.Now + Dice.Roll(60, 120));
    }

    [Wakes(LIFE)]
    static void Go(Player member)
    {
        // No new wake is set here, so the timer ends for a member who is offline or without a
        // guild, until Watch or Begin starts it again.
        if (!member.IsOnline || Guild.Of(member) is not { } guild) return;
        // A guild without a row starts at zero, so a line and a recruit are both due at its first
        // wake.
        var life = Running.Now.Data.First("SELECT next_line, next_recruit, recruits FROM guild_life WHERE guild = ?1",
            x => new Life(x.GetInt32(0), x.GetInt32(1), x.GetInt32(2)), guild.Id) ?? new(0, 0, 0);
        if (life.Next_Line <= Clock.Now)
        {
            GuildTalk.Chatter(guild);
            life = life with { Next_Line = Clock.Now + Dice.Roll(8 * 60, 22 * 60) };
        }
        if (life.Next_Recruit <= Clock.Now)
        {
            var recruits = life.Recruits + (Recruit(guild, member) ? 1 : 0);
            // A failed try does not raise the count. With 2 recruits, a success makes 3 and the
            // short wait gives way to the long one; a recommended guild waits half of either.
            var wait = recruits < EARLY_RECRUITS ? Dice.Roll(120, 220) : GameConst.HOUR_SECONDS;
            life = life with { Recruits = recruits, Next_Recruit = Clock.Now + wait / (guild.Is_Recommended ? 2 : 1) };
        }
        Running.Now.Data.Run("INSERT OR REPLACE INTO guild_life VALUES (?1, ?2, ?3, ?4)", guild.Id, life.Next_Line, life.Next_Recruit, life.Recruits);
        member.WakeAt(LIFE, int.Min(life.Next_Line, life.Next_Recruit));
    }

    /// <summary>Those who wait at the door count as if they were in.</summary>
    static bool Recruit(Guild guild, Player host)
    {
        var waiting = guild.Applications.FindAll(x => x.Applicant.IsTownsfolk).Count;
        var folk = guild.Member_Count - guild.Real_Members.Count + waiting;
        // The limit of 8 is waived for a recommended guild, the kept places are not: with 8 places
        // free and 3 townsfolk waiting, 5 are left and nobody comes.
        if (guild.Leader is not { IsTownsfolk: false } || folk >= MOST_FOLK && !guild.Is_Recommended || guild.Free_Places - waiting <= KEPT_PLACES) return false;
        var free = People.Around(host).FindAll(x => x.IsTownsfolk && x.Has(FunctionType.GUILD) && x.Last_Seen > Clock.Now - Clock.DAY
            && Guild.Of(x) == null && Guild.ApplicationsOf(x).Count == 0 && Joining.Obstacle(x, guild) == null);
        if (free.Count == 0) return false;
        var person = Dice.OneOf(free.FindAll(x => x.IsOnline) is { Count: > 0 } present ? present : free);
        if (guild.Strategy == GuildJoinStrategy.NONE) guild.Admit(person);
        else guild.TakeApplication(person);
        return true;
    }
}

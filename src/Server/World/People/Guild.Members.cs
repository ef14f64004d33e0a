using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

// Who belongs to a guild, who wants to, and what they are told.
public sealed partial class Guild
{
    /// <summary>Townsfolk and players, the highest post first. Nobody is grown anew for this.</summary>
    public List<Player> Members => Read("SELECT uid FROM guild_members WHERE guild = ?1 ORDER BY role, joined, uid");

    public List<Player> Real_Members => Read("SELECT uid FROM guild_members JOIN characters USING (uid) WHERE guild = ?1 AND folk = 0 ORDER BY role, joined, uid");

    public int Member_Count => (int)Data.Number("SELECT count(*) FROM guild_members WHERE guild = ?1", Id);
    public int Free_Places => GuildLevelRow.Get(Level).max_member - Member_Count;
    public Player? Leader => Holders(GuildRole.CHAIRMAN).FirstOrDefault();

    /// <summary>Those that have not lapsed, the oldest first.</summary>
    public List<(Player Applicant, int Sent)> Applications =>
        Data.All("SELECT uid, sent FROM guild_applications WHERE guild = ?1 AND sent >= ?2 ORDER BY sent, uid", x => (x.GetInt64(0), x.GetInt32(1)), Id, Oldest_Application)
            .ConvertAll(x => (People.Known(x.Item1), x.Item2));

    static int Oldest_Application => Clock.Now - GuildConst.GUILD_APPLY_AND_RECOMMEND_SPREAD_CD;

    public static List<(Guild Guild, int Sent)> ApplicationsOf(Player player) =>
        Data.All("SELECT guild, sent FROM guild_applications WHERE uid = ?1 AND sent >= ?2 ORDER BY sent", x => (x.GetInt64(0), x.GetInt32(1)), player.Id, Oldest_Application)
            .ConvertAll(x => (Find(x.Item1)!, x.Item2));

    /// <summary>NONE for a stranger.</summary>
    public GuildRole RoleOf(Player player) => (GuildRole)Data.Number("SELECT role FROM guild_members WHERE guild = ?1 AND uid = ?2", Id, player.Id);

    public bool Allows(Player player, GuildPower power) => GuildRoleRow.Allows(RoleOf(player), power);

    public List<Player> Holders(GuildRole role) =>
        Data.All("SELECT uid FROM guild_members WHERE guild = ?1 AND role = ?2", x => x.GetInt64(0), Id, (int)role).ConvertAll(People.Known);

    /// <summary>To the real members who are connected: the others pull when they come.</summary>
    public void Push(ProcDefination process, IMessage message, Player? except = null)
    {
        foreach (var member in Real_Members)
            if (member != except && member.IsOnline) member.Push(process, message);
    }

    /// <summary>Without a word to anybody: for those who are grown into a guild.</summary>
    public void Seat(Player player, GuildRole role) => Data.Run("INSERT INTO guild_members VALUES (?1, ?2, ?3, ?4)", player.Id, Id, (int)role, Clock.Now);

    /// <summary>A full guild ends the request. All his applications are withdrawn.</summary>
    public void Admit(Player player, GuildRole role = GuildRole.MEMBER)
    {
        if (Free_Places < 1) throw Refusal("GUILD_MEMBER_ARRIVE_MAX");
        foreach (var (guild, _) in ApplicationsOf(player)) guild.DropApplication(player);
        Seat(player, role);
        PushMemberCount();
        Announce(role == GuildRole.CHAIRMAN ? "GUILD_MSG_FOUNDED" : "GUILD_MSG_JOINED", player.Name);
        foreach (var hook in Hooks.Of<AtGuildJoinAttribute>()) hook.Call(player, this);
    }

    /// <summary>The guild ends with its last member.</summary>
    /// <param name="text_key">The line that tells the others why.</param>
    public void Release(Player player, [TextKey] string text_key)
    {
        if (Allows(player, GuildPower.HANDLE_APPLY)) player.Push(ProcDefination.GuildRequestCountChange, new MsgGuildSyncCount());
        Data.Run("DELETE FROM guild_members WHERE uid = ?1", player.Id);
        PushMemberCount();
        Announce(text_key, player.Name);
        foreach (var hook in Hooks.Of<AtGuildLeaveAttribute>()) hook.Call(player, this);
        if (Member_Count > 0) return;
        Data.Run("DELETE FROM guilds WHERE id = ?1", Id);
        Running.Now.Guilds.Remove(Id);
    }

    /// <summary>His count of applications comes and goes with the power to handle them.</summary>
    public void Appoint(Player member, GuildRole role)
    {
        var handled = Allows(member, GuildPower.HANDLE_APPLY);
        Data.Run("UPDATE guild_members SET role = ?2 WHERE uid = ?1", member.Id, (int)role);
        if (!member.IsOnline) return;
        member.Push(ProcDefination.GuildUserRoleChange, new MsgGuildSyncRole { role = role });
        if (Allows(member, GuildPower.HANDLE_APPLY) != handled)
            member.Push(ProcDefination.GuildRequestCountChange, new MsgGuildSyncCount { count = handled ? 0 : Applications.Count });
    }

    public void TakeApplication(Player applicant)
    {
        Data.Run("DELETE FROM guild_applications WHERE guild = ?1 AND sent < ?2", Id, Oldest_Application);
        Data.Run("INSERT INTO guild_applications VALUES (?1, ?2, ?3) ON CONFLICT DO NOTHING", Id, applicant.Id, Clock.Now);
        PushApplicationCount();
    }

    /// <summary>False when none was open.</summary>
    public bool DropApplication(Player applicant)
    {
        var was_open = Data.Run("DELETE FROM guild_applications WHERE guild = ?1 AND uid = ?2 AND sent >= ?3", Id, applicant.Id, Oldest_Application) > 0;
        PushApplicationCount();
        return was_open;
    }

    public void PushApplicationCount()
    {
        var count = new MsgGuildSyncCount { count = Applications.Count };
        foreach (var officer in Real_Members.Where(x => x.IsOnline && Allows(x, GuildPower.HANDLE_APPLY))) officer.Push(ProcDefination.GuildRequestCountChange, count);
    }

    void PushMemberCount() => Push(ProcDefination.GuildMemberCountChange, new MsgGuildSyncCount { count = Member_Count });

    List<Player> Read(string sql) => Data.All(sql, x => x.GetInt64(0), Id).ConvertAll(People.Known);
}

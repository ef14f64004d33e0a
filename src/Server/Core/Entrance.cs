/*
 * Decides from the live settings and the database whether an account may come in and which servers
 * it sees. IsWelcome joins bans, maintenance and the white list, while Enter checks one server
 * against the list that Entries builds. Opening times are days counted from the stored first day,
 * turned into seconds by Clock.
 */
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>Who may enter, and where: maintenance, bans and the server list.</summary>
static class Entrance
{
    static Settings Settings => Running.Now.Server.Settings.Now;

    public static MsgGameSetting Setting => new() { close = Settings.closed, tips = Settings.tips };

    /// <summary>
    /// The white list holds character uids, so one listed character admits the whole account.
    /// </summary>
    public static bool IsWhite(Running running, Account? account) =>
        account != null && account.Uids(running.Data).Any(Settings.white_list.Contains);

    /// <summary>The ban that is in force, or else the first one that is to come.</summary>
    public static MsgPassportStop? BanOf(Running running, Account account)
    {
        var uids = account.Uids(running.Data).ToHashSet();
        // True sorts before false and the sort is stable, so without a ban in force the first in
        // settings order comes out, whatever its times. Callers still have to ask IsInForce.
        return Settings.bans.Where(x => uids.Contains(x.uid)).Select(x => new MsgPassportStop
        {
            pid = Thing.Text(account.Pid),
            start_time = (int)x.from.ToUnixTimeSeconds(),
            end_time = (int)x.until.ToUnixTimeSeconds(),
            remark = x.remark,
        }).OrderByDescending(IsInForce).FirstOrDefault();
    }

    public static bool IsInForce(MsgPassportStop? ban) => ban != null && ban.start_time < Clock.Now && Clock.Now < ban.end_time;

    /// <summary>
    /// A ban also stops white-listed accounts; the white list only lifts maintenance.
    /// </summary>
    public static bool IsWelcome(Running running, Account account) =>
        !IsInForce(BanOf(running, account)) && (!Settings.closed || IsWhite(running, account));

    public static List<MsgEntry> Entries(Running running)
    {
        var first_day = FirstDay(running);
        return [.. Settings.servers.Select(x => new MsgEntry
        {
            entry_id = x.id,
            server_id = x.id,
            entry_name = x.name,
            group_id = x.group,
            server_state = (int)x.state,
            open_time = OpenTime(running, x.id, first_day + x.opens),
            show_time = OpenTime(running, x.id, first_day + x.opens),
            show_new_time = Clock.StartOf(first_day + x.new_until),
        })];
    }

    /// <summary>
    /// With first day 100 and opens 3 this is day 103. An unknown server gets the first day itself.
    /// </summary>
    public static int OpeningDay(int entry_id) => FirstDay(Running.Now) + (Settings.servers.Find(x => x.id == entry_id)?.opens ?? 0);

    public static bool IsOpen(MsgEntry entry) => entry.server_state != (int)ServerState.Stop && entry.open_time <= Clock.Now;

    /// <summary>Refuses a server that can't be entered now.</summary>
    public static MsgEntry Enter(Running running, int entry_id)
    {
        var entry = Entries(running).Find(x => x.entry_id == entry_id);
        // A server still to open is refused like an unknown one, so only the Stop state is left to
        // fail IsOpen below.
        if (entry == null || entry.open_time > Clock.Now) throw new ResultCodeException(ResultCode.InvalidEntryId);
        return IsOpen(entry) ? entry : throw new ResultCodeException(ResultCode.ServerStop);
    }

    /// <summary>A server on which somebody has played stays open, even if its day has moved: in another time zone it begins later.</summary>
    static int OpenTime(Running running, int entry_id, int day) => Clock.StartOf(day) <= Clock.Now ? Clock.StartOf(day)
        : (int)running.Data.Number("SELECT coalesce(min(created), ?2) FROM characters WHERE entry = ?1 AND folk = 0", entry_id, Clock.StartOf(day));

    static int FirstDay(Running running) => (int)running.Data.Number("SELECT value FROM settings WHERE name = 'first_day'");
}

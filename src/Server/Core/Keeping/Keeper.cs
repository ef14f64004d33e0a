using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using Microsoft.Data.Sqlite;
using ServerCommon;

namespace Server;

/// <summary>
/// Sees to it that the saved game outlives power cuts and damage: it syncs, makes copies, and goes back to one when it must.
/// Used by one request at a time.
/// </summary>
sealed class Keeper(ServerOptions options)
{
    static readonly TimeSpan _sync_pause = TimeSpan.FromSeconds(2), _copy_pause = TimeSpan.FromHours(1);

    readonly HashSet<string> _told = [];
    Task _copying = Task.CompletedTask;
    (long When, long Changes) _synced, _copied;

    public Copies Copies { get; } = new(options.Folder);

    string LiveFile => Path.Combine(options.Folder, "server.db");

    /// <summary>A damaged file is put aside, and the newest sound copy takes its place.</summary>
    public Database Open(OrderedDictionary<string, string> steps)
    {
        try
        {
            // both would pass for a first start
            if (File.Exists(LiveFile) ? new FileInfo(LiveFile).Length == 0 : Copies.All().Any()) throw Database.Damage("it is empty or gone");
            return new(LiveFile, steps);
        }
        catch (SqliteException e) when (Database.IsDamage(e))
        {
            GoBack(e.Message);
            return new(LiveFile, steps);
        }
    }

    /// <summary>After a good start.</summary>
    public void Begin(Database data, int now)
    {
        _synced = (options.Clock.GetTimestamp(), 0);
        Copy(data, now);
    }

    /// <summary>Called every second. However much happens, the disk is waited for only now and then.</summary>
    public void Tick(Database data, int now)
    {
        if (IsDue(_synced, _sync_pause, data)) Sync(data);
        if (IsDue(_copied, _copy_pause, data)) Copy(data, now);
    }

    public void Sync(Database data)
    {
        data.Sync();
        _synced = (options.Clock.GetTimestamp(), data.Changes);
    }

    public void Close(Database data, ForwardClock time)
    {
        var now = time.Read();
        Try(() => time.Store(data));
        if (data.Changes != _copied.Changes) Copy(data, now);
        _copying.Wait();
    }

    /// <summary>Each notice is told once, however often its cause comes up.</summary>
    public void Tell(PlayerNotice notice)
    {
        lock (_told)
            if (_told.Add(notice.Key)) options.Tell(notice);
    }

    /// <summary>Damage under a running game: the next start mends it.</summary>
    public void TellOfDamage() => Tell(new("SAVE_DAMAGED_NOW") { EndsTheGame = true });

    public string TimeOf(Copy copy) => FormattableString.Invariant($"{TimeZoneInfo.ConvertTime(copy.Time, options.Clock.LocalTimeZone):yyyy-MM-dd HH:mm}");

    /// <summary>Requests wait only while the pages are copied; the check runs beside them.</summary>
    void Copy(Database data, int now)
    {
        _copying.Wait();
        _copied = (options.Clock.GetTimestamp(), data.Changes);
        if (Try(() => Copies.Begin(data, now))) _copying = Task.Run(() => Try(() => Copies.Finish(now)));
    }

    bool IsDue((long When, long Changes) last, TimeSpan pause, Database data) => data.Changes != last.Changes && options.Clock.GetElapsedTime(last.When) >= pause;

    /// <summary>A kill at any point of this leaves no live file, or the whole copy.</summary>
    void GoBack(string fault)
    {
        var aside = FormattableString.Invariant($"{LiveFile}.damaged-{options.Clock.GetLocalNow():yyyyMMdd-HHmmss}");
        foreach (var companion in (string[])["", "-wal", "-shm"])
            if (File.Exists(LiveFile + companion)) File.Move(LiveFile + companion, aside + companion, overwrite: true);
        var copy = Copies.All().FirstOrDefault(x => Database.IsSound(x.File));
        if (copy != null) Copies.Restore(copy, LiveFile);
        options.Log($"The player state is damaged ({fault}) and was put aside as \"{aside}\". It goes on from {copy?.File ?? "nothing"}.");
        Tell(copy == null ? new("SAVE_LOST", "{file}", Path.GetFileName(aside)) : new("SAVE_RESTORED", "{time}", TimeOf(copy)));
    }

    bool Try(Action copy)
    {
        try
        {
            copy();
            return true;
        }
        catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
        {
            options.Log($"No copy of the player state was made: {e.Message}");
            if (Database.IsDamage(e)) TellOfDamage();
            return false;
        }
    }
}

using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using ServerCommon;

namespace Server;

sealed record Copy(string File, DateTimeOffset Time);

/// <summary>Checked copies of the database: the last few, and the last of each of the last days on which the game ran.</summary>
sealed class Copies(string data_folder)
{
    const int NEWEST = 6, DAYS = 5;
    const string NAME = "'server-'yyyyMMdd-HHmmss'.db'";

    readonly string _folder = Path.Combine(data_folder, AccountFile.COPIES);

    /// <summary>The newest first.</summary>
    public IEnumerable<Copy> All() => Directory.Exists(_folder) ? Directory.GetFiles(_folder).Select(Read).OfType<Copy>().OrderByDescending(x => x.Time) : [];

    public void Begin(Database data, int now)
    {
        Directory.CreateDirectory(_folder);
        Disk.CloseToOthers(_folder);
        File.Delete(Unchecked(now));
        data.CopyTo(Unchecked(now));
    }

    /// <summary>Only a sound copy gets its name, and only then do older ones go.</summary>
    public void Finish(int now)
    {
        if (!Database.IsSound(Unchecked(now))) throw Database.Damage("the copy is not sound");
        Place(Unchecked(now), FileOf(now));
        var all = All().ToList();
        foreach (var old in all.Skip(NEWEST).Except(all.DistinctBy(x => x.Time.Date).Take(DAYS))) File.Delete(old.File);
        foreach (var left in Directory.GetFiles(_folder, "server-*.new*").Where(x => File.GetLastWriteTimeUtc(x) < DateTime.UtcNow.AddHours(-1))) File.Delete(left);
    }

    public static void Restore(Copy copy, string file)
    {
        File.Copy(copy.File, file + ".new", overwrite: true);
        Place(file + ".new", file);
    }

    /// <summary>Two servers may share the folder.</summary>
    string Unchecked(int now) => $"{FileOf(now)}.{GetHashCode():x}.new";

    string FileOf(int now) => Path.Combine(_folder, DateTimeOffset.FromUnixTimeSeconds(now).ToString(NAME, CultureInfo.InvariantCulture));

    static Copy? Read(string file) =>
        DateTimeOffset.TryParseExact(Path.GetFileName(file), NAME, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var time) ? new(file, time) : null;

    static void Place(string fresh, string file)
    {
        Disk.Flush(fresh);
        File.Move(fresh, file, overwrite: true);
    }
}

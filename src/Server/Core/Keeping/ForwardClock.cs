using System;

namespace Server;

/// <summary>
/// The server's time: the machine's, except that it never runs backwards. When the machine's clock is set back, this one is ahead
/// and keeps passing; when that is put right again, the jump only uses the lead up. So setting it to and fro gives nothing.
/// </summary>
sealed class ForwardClock
{
    /// <summary>Seconds. A smaller step of the machine's clock is time that has passed.</summary>
    const int JUMP = 300;
    /// <summary>The beginning of 2026, from which a game without a past goes on, and the end of January 2037.</summary>
    const long FIRST = 1767225600, LAST = 2117059199;
    const string STORE = "INSERT INTO settings VALUES ('time', ?1), ('machine_time', ?2) ON CONFLICT DO UPDATE SET value = excluded.value";

    readonly TimeProvider _machine;
    long _time, _machine_time;
    (long, long) _stored;
    /// <summary>The stopwatch at the last reading; null before the first.</summary>
    long? _read;

    /// <summary>A saved game from before this clock goes on from its last visit.</summary>
    public ForwardClock(TimeProvider machine, Database data)
    {
        _machine = machine;
        data.Run("DELETE FROM settings WHERE name IN ('time', 'machine_time') AND value > ?1", int.MaxValue); // a lead may pass the last year
        _time = data.Number("SELECT coalesce((SELECT value FROM settings WHERE name = 'time'), (SELECT max(last_seen) FROM characters WHERE last_seen <= ?1), ?2)", LAST, FIRST);
        _machine_time = data.Number("SELECT coalesce((SELECT value FROM settings WHERE name = 'machine_time'), ?1)", _time);
    }

    public int Read()
    {
        var (machine_time, read) = (_machine.GetUtcNow().ToUnixTimeSeconds(), _machine.GetTimestamp());
        if (machine_time > LAST) // that clock is wrong: the stopwatch counts, and the protocol's 32 bits are never left
        {
            var passed = (read - (_read ?? read)) / _machine.TimestampFrequency;
            (machine_time, read) = (_machine_time + passed, (_read ?? read) + passed * _machine.TimestampFrequency);
        }
        _time = Math.Max(machine_time, _time + Passed(Math.Max(0, machine_time - _machine_time)));
        (_machine_time, _read) = (machine_time, read);
        return (int)_time;
    }

    /// <summary>Goes with whatever else is stored, so nothing in the file is ever later than the clock.</summary>
    public void Store(Database data)
    {
        if ((_time, _machine_time) != _stored) data.Run(STORE, _time, _machine_time);
        _stored = (_time, _machine_time);
    }

    /// <summary>While the server runs the stopwatch knows. Between two runs, a step of at least half the lead is the clock being put right.</summary>
    long Passed(long step)
    {
        if (step <= JUMP) return step;
        if (_read is { } read) return Math.Clamp((long)_machine.GetElapsedTime(read).TotalSeconds, 0, step);
        return step >= (_time - _machine_time) / 2 ? 0 : step;
    }
}

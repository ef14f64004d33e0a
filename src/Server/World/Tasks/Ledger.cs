using System;
using System.Collections.Generic;
using System.Linq;

namespace Server;

/// <summary>Runs once at the end of a request in which one of these deeds was done; without any named, after all deeds.</summary>
public sealed class AtDeedAttribute(params Deed[] deeds) : HookAttribute<Action<Player>>
{
    internal bool Hears(IReadOnlySet<Deed> news) => deeds.Length == 0 || deeds.Any(news.Contains);
}

/// <summary>Tells a present value. The number is the kind that is asked for, or 0: "gems of level 3 or more".</summary>
public sealed class MeasuresAttribute(Deed deed) : HookAttribute<Func<Player, int, long>>
{
    internal override object Key => deed;
}

/// <summary>What a character has done in its life. Each day's last total is kept, so any period can be counted afterwards.</summary>
public sealed class Ledger(Player player)
{
    static class Tables
    {
        [Stores("deeds")]
        const string DEEDS = """
            CREATE TABLE deeds (
                uid INTEGER NOT NULL REFERENCES characters, deed TEXT NOT NULL, kind INTEGER NOT NULL, day INTEGER NOT NULL,
                total INTEGER NOT NULL, PRIMARY KEY (uid, deed, kind, day)) STRICT, WITHOUT ROWID;
            """;
    }

    readonly Dictionary<(Deed Deed, int Of), long> _new_totals = [];
    HashSet<Deed> _unheard = [];

    /// <summary>For a method with <see cref="AtDeedAttribute"/>: the deeds that it is called for.</summary>
    public IReadOnlySet<Deed> News { get; private set; } = new HashSet<Deed>();

    internal bool HasNews => _unheard.Count > 0;

    /// <summary>The count of a lifetime, or the present value.</summary>
    public long Total(Deed deed, int of = 0) => Hooks.Find<MeasuresAttribute>(deed)?.Call(player, of) ?? Counted(deed, of);

    /// <summary>The count since the period began. A present value is itself.</summary>
    public long Since(Period period, Deed deed, int of = 0) => Total(deed, of) - Before(period.First_Day, deed, of);

    /// <summary>For characters that are grown or older than the ledger: so many in all, and none of them in a running period.</summary>
    public void Recall(Deed deed, long total, int of = 0)
    {
        const string BEGIN = "INSERT INTO deeds VALUES (?1, ?2, ?3, 0, 0) ON CONFLICT DO NOTHING";
        const string RAISE = "UPDATE deeds SET total = total + ?4 WHERE uid = ?1 AND deed = ?2 AND kind = ?3";
        if (total - Counted(deed, of) is not (> 0 and var more)) return;
        Running.Now.Data.Run(BEGIN, player.Id, deed.ToString(), of);
        Running.Now.Data.Run(RAISE, player.Id, deed.ToString(), of, more);
        if (_new_totals.ContainsKey((deed, of))) _new_totals[(deed, of)] = total;
    }

    /// <summary>0 for a present value.</summary>
    internal long Counted(Deed deed, int of) => _new_totals.TryGetValue((deed, of), out var total) ? total : Before(int.MaxValue, deed, of);

    /// <summary>A deed of one kind counts for the deed as a whole too.</summary>
    internal void Add(Deed deed, long count, int of)
    {
        if (count <= 0) return;
        _unheard.Add(deed);
        if (Hooks.Find<MeasuresAttribute>(deed) != null) return;
        _new_totals[(deed, 0)] = Counted(deed, 0) + count;
        if (of != 0) _new_totals[(deed, of)] = Counted(deed, of) + count;
    }

    internal void Announce()
    {
        (News, _unheard) = (_unheard, []);
        foreach (var hook in Hooks.Of<AtDeedAttribute>())
            if (hook.Hears(News)) hook.Call(player);
    }

    internal void Store()
    {
        // never before a day that is written already: the clock may have been set back
        const string WRITE = """
            INSERT INTO deeds SELECT ?1, ?2, ?3, max(?4, ifnull(max(day), 0)), ?5 FROM deeds WHERE uid = ?1 AND deed = ?2 AND kind = ?3
            ON CONFLICT DO UPDATE SET total = excluded.total
            """;
        foreach (var ((deed, of), total) in _new_totals)
            Running.Now.Data.Run(WRITE, player.Id, deed.ToString(), of, int.Max(player.Day, Clock.Today), total);
    }

    long Before(int day, Deed deed, int of) => Running.Now.Data.Number(
        "SELECT total FROM deeds WHERE uid = ?1 AND deed = ?2 AND kind = ?3 AND day < ?4 ORDER BY day DESC LIMIT 1", player.Id, deed.ToString(), of, day);
}

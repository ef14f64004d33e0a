using System;
using System.Collections.Generic;
using Corvel;
using Engine;

/// <summary>Knows the badges on the screen. A change of one climbs at once to all that observe it.</summary>
public sealed class RedDotManager : SingletonBehaviour<RedDotManager>
{
    readonly HashSet<RedDot> _red_dot_hash_set = [];
    readonly Dictionary<RedDotType, List<RedDot>> _red_dot_type_list = [], _observer_type_list = [];
    readonly List<RedDotAuto> _red_dot_autos = [];

    public void Register(RedDot? red_dot)
    {
        if (red_dot is null || !_red_dot_hash_set.Add(red_dot)) return;
        if (red_dot is RedDotAuto auto) _red_dot_autos.Add(auto);
        ListOf(_red_dot_type_list, red_dot.Type).Add(red_dot);
        foreach (var type in red_dot.observe_types) ListOf(_observer_type_list, type).Add(red_dot);
        red_dot.CheckActive();
        if (red_dot.Is_Lit) Publish(red_dot); // it may have been lit when it was hidden
    }

    public void UnRegister(RedDot? red_dot)
    {
        if (red_dot is null || !_red_dot_hash_set.Remove(red_dot)) return;
        if (red_dot is RedDotAuto auto) _red_dot_autos.Remove(auto);
        ListOf(_red_dot_type_list, red_dot.Type).Remove(red_dot);
        foreach (var type in red_dot.observe_types) ListOf(_observer_type_list, type).Remove(red_dot);
        Publish(red_dot);
    }

    public int GetActiveCount(RedDotType type)
    {
        var count = 0;
        if (_red_dot_type_list.TryGetValue(type, out var dots))
            foreach (var dot in dots) if (dot.Is_Lit) count++;
        return count;
    }

    public void Publish(RedDot red_dot)
    {
        if (!_observer_type_list.TryGetValue(red_dot.Type, out var observers)) return;
        for (var i = 0; i < observers.Count; i++) observers[i].CheckActive();
    }

    /// <summary>For a restart. Badges that are shown later join anew.</summary>
    public void Clear()
    {
        foreach (var list in _red_dot_type_list.Values) list.Clear();
        foreach (var list in _observer_type_list.Values) list.Clear();
        _red_dot_autos.Clear();
        _red_dot_hash_set.Clear();
    }

    /// <summary>A condition that fails ends only its own check. Checks may hide badges.</summary>
    protected override void EachFrame()
    {
        for (var i = 0; i < _red_dot_autos.Count; i++)
        {
            try
            {
                _red_dot_autos[i].Advance(Clock.Delta);
            }
            catch (Exception e)
            {
                Log.Write(e, this);
            }
        }
    }

    static List<RedDot> ListOf(Dictionary<RedDotType, List<RedDot>> lists, RedDotType type)
    {
        if (!lists.TryGetValue(type, out var list)) lists[type] = list = [];
        return list;
    }
}

using System;
using System.Collections.Generic;
using System.Linq;
using ServerCommon;

/// <summary>Hands each event to those who listen for its type. Listeners are compared by object and method: pass methods.</summary>
public sealed class FightEventDispatcher
{
    readonly Dictionary<FightEventType, FightEventHandler> _handler_map = [];

    internal int Listener_Count => _handler_map.Values.Sum(x => x.Snapshot.Length);

    public void AddListener(FightEventType type, Action<FightEvent>? listener)
    {
        if (listener is null) return;
        if (!_handler_map.TryGetValue(type, out var handler)) _handler_map[type] = handler = new();
        handler.Add(listener);
    }

    public void RemoveListener(FightEventType type, Action<FightEvent>? listener)
    {
        if (listener is not null) _handler_map.GetValueOrDefault(type)?.Remove(listener);
    }

    public void Dispatch(FightEvent e) => _handler_map.GetValueOrDefault(e.Event_Type)?.Dispatch(e);

    public void Clear() => _handler_map.Clear();
}

/// <summary>The listeners of one type.</summary>
public sealed class FightEventHandler : ListenerSet<Action<FightEvent>>
{
    public void Dispatch(FightEvent e)
    {
        foreach (var listener in Snapshot) listener(e);
    }
}

using System;
using System.Collections.Generic;
using Corvel;

/// <summary>
/// The bus on which managers announce changes and dialogs hear them, at once and inside the raising call. Handlers are
/// compared by object and method: pass methods, not lambdas, or they can't be detached.
/// </summary>
public sealed class ClientEventManager : Singleton<ClientEventManager>
{
    readonly Dictionary<string, HandlerSet> _event_handler_map = [];

    public sealed class HandlerData(Action<object?>? handler, bool is_once)
    {
        public Action<object?>? Handler { get; } = handler;
        public bool Is_Once { get; set; } = is_once;
    }

    sealed class HandlerSet
    {
        internal readonly List<HandlerData> _handler_list = [];
        internal readonly Queue<HandlerData> _handler_queue = [];

        internal int IndexOf(Action<object?> handler)
        {
            for (var i = 0; i < _handler_list.Count; i++)
                if (_handler_list[i].Handler == handler) return i;
            return -1;
        }
    }

    public void Attach(string event_key, Action<object?> handler, bool is_once = false)
    {
        if (!_event_handler_map.TryGetValue(event_key, out var set)) _event_handler_map[event_key] = set = new HandlerSet();
        var index = set.IndexOf(handler);
        if (index >= 0) set._handler_list[index].Is_Once = is_once;
        else set._handler_list.Add(new HandlerData(handler, is_once));
    }

    public void Detach(string event_key, Action<object?> handler)
    {
        if (!_event_handler_map.TryGetValue(event_key, out var set)) return;
        var index = set.IndexOf(handler);
        if (index >= 0) set._handler_list.RemoveAt(index);
    }

    /// <summary>
    /// Calls the handlers attached at this moment. The key's one queue is shared: raising the same key inside a handler
    /// calls everybody anew and ends the outer round.
    /// </summary>
    public void Update(string event_key, object? data = null)
    {
        if (!_event_handler_map.TryGetValue(event_key, out var set)) return;
        var queue = set._handler_queue;
        queue.Clear();
        foreach (var entry in set._handler_list) queue.Enqueue(entry);
        while (queue.TryDequeue(out var entry))
        {
            entry.Handler?.Invoke(data);
            if (entry.Is_Once) set._handler_list.Remove(entry);
        }
    }

    internal int CountOf(string event_key) => _event_handler_map.TryGetValue(event_key, out var set) ? set._handler_list.Count : 0;

    public void DetachAll() => _event_handler_map.Clear();
}

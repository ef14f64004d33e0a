using System;
using System.Collections.Generic;
using System.Runtime.CompilerServices;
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
        HandlerData[] _handler_queue = [];
        int _round;

        /// <summary>The handlers of this moment; a second call ends the round of the first.</summary>
        [MethodImpl(MethodImplOptions.AggressiveOptimization)] // else its loop can stay in the compiler's slow first form
        internal void Call(object? data)
        {
            var round = ++_round;
            var count = _handler_list.Count;
            if (_handler_queue.Length < count) _handler_queue = new HandlerData[_handler_list.Capacity];
            var queue = _handler_queue;
            _handler_list.CopyTo(queue);
            for (var i = 0; i < count && round == _round; i++)
            {
                var entry = queue[i];
                entry.Handler?.Invoke(data);
                if (entry.Is_Once) _handler_list.Remove(entry);
            }
            if (round == _round) Array.Clear(queue, 0, count); // a closed dialog must not be held until the next raise
        }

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
        if (_event_handler_map.TryGetValue(event_key, out var set)) set.Call(data);
    }

    internal int CountOf(string event_key) => _event_handler_map.TryGetValue(event_key, out var set) ? set._handler_list.Count : 0;

    public void DetachAll() => _event_handler_map.Clear();
}

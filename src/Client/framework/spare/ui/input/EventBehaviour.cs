/*
 * Attaches one callback per kind of pointer event, chosen by an enum value, to the matching
 * handler of PointerEvents. Setting a kind again drops the handler it had.
 */
using System;
using Engine;

namespace Corvel;

public delegate void PointerEventCallback(PointerEvent e);

/// <summary>One callback for each kind of pointer event.</summary>
public sealed class EventBehaviour : PointerEvents
{
    public enum CorvelEventType { BEGIN_DRAG = 0, END_DRAG = 1, DRAG = 2, POINTER_CLICK = 3, POINTER_DOWN = 4, POINTER_EXIT = 5, POINTER_UP = 6 }

    /// <summary>Replaces the callback of that kind.</summary>
    public void setEventHandler(CorvelEventType event_type, PointerEventCallback? callback)
    {
        // The two delegate types do not convert into each other, so Invoke is wrapped. Null is
        // kept as null and thereby removes the handler.
        Action<PointerEvent>? handler = callback is null ? null : callback.Invoke;
        // A value outside the enum changes nothing.
        switch (event_type)
        {
            case CorvelEventType.BEGIN_DRAG: DragBegin = handler; break;
            case CorvelEventType.END_DRAG: DragEnd = handler; break;
            case CorvelEventType.DRAG: Drag = handler; break;
            case CorvelEventType.POINTER_CLICK: Click = handler; break;
            case CorvelEventType.POINTER_DOWN: Down = handler; break;
            case CorvelEventType.POINTER_EXIT: Exit = handler; break;
            case CorvelEventType.POINTER_UP: Up = handler; break;
        }
    }
}

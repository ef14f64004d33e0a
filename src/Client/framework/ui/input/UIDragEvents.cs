/*
 * Turns the pointer steps of one element into events that others subscribe to. The flag is_drag is
 * raised when a drag begins and lowered when it ends, and a click in between is swallowed.
 */
using System;
using Engine;

namespace Corvel;

/// <summary>Drags and clicks of one element. After a cancelled touch clicks count again once a drag has ended.</summary>
public sealed class UIDragEvents : Component, IPointerHandler
{
    bool is_drag;

    public event Action<PointerEvent>? OnBeginDragEvent, OnDragEvent, OnEndDragEvent, OnClickEvent, OnPointerEnterEvent;
    public event Action? OnCancelEvent;

    public PointerKinds Handles => PointerKinds.Press | PointerKinds.Click | PointerKinds.Drag;

    public void OnPointer(PointerEvent e)
    {
        switch (e.Step)
        {
            case PointerStep.DragBegin:
                is_drag = true;
                OnBeginDragEvent?.Invoke(e);
                break;
            case PointerStep.Drag:
                OnDragEvent?.Invoke(e);
                break;
            case PointerStep.DragEnd:
                // Lowered before the event goes out, so a subscriber that throws can't leave
                // clicks blocked.
                is_drag = false;
                OnEndDragEvent?.Invoke(e);
                break;
            case PointerStep.Enter:
                OnPointerEnterEvent?.Invoke(e);
                break;
            case PointerStep.Cancel:
                is_drag = true;
                OnCancelEvent?.Invoke();
                break;
            // While the flag is up, a Click step matches no case and is dropped.
            case PointerStep.Click when !is_drag:
                OnClickEvent?.Invoke(e);
                break;
        }
    }
}

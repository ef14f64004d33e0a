/*
 * Runs one stored action on each click, and on waking lets the graphic and canvas group of its
 * object take touches.
 */
using System;
using Engine;

namespace Corvel;

/// <summary>Makes any picture answer to a tap.</summary>
public sealed class UIElementClickEvent : Component, IPointerHandler
{
    Action? _click_handler;

    public PointerKinds Handles => PointerKinds.Click;

    /// <summary>
    /// Replaces the earlier action; with null, clicks do nothing.
    /// </summary>
    public void SetClickCallback(Action? callback) => _click_handler = callback;

    public void OnPointer(PointerEvent e)
    {
        if (e.Step == PointerStep.Click) _click_handler?.Invoke();
    }

    protected override void WhenWoken()
    {
        if (Get<CanvasGroup>() is { } group) group.BlocksTouches = true;
        if (Get<Graphic>() is { } graphic) graphic.TakesTouches = true;
    }
}

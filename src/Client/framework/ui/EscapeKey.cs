using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;

namespace Corvel;

/// <summary>
/// Escape is a tap on the top dialog's close button, or else on the dark around it. It is a real tap, so whatever would keep a
/// finger from there (a slow answer, a lesson) keeps the key too. A tip that floats above it goes first.
/// </summary>
static class EscapeKey
{
    static readonly string[] _closers = ["Button_close", "btn_close", "botton_close", "close_btn", "Button_back"], _curtain_closers = ["Button_close", "Button_cancel"];

    /// <summary>Places on the screen, from 0 to 1, of which some lie beside any dialog that leaves room.</summary>
    static readonly Vector2[] _rim = [new(0.01f, 0.5f), new(0.5f, 0.01f), new(0.5f, 0.99f), new(0.01f, 0.01f), new(0.01f, 0.99f)];

    public static void Leave(PopUpManager.PopUpData? top, GameObject? dark)
    {
        if (FlowManager.Instance.HideTop()) return;
        if (WayOut(top, dark) is { } target) UiTouch.Click(target);
    }

    static GameObject? WayOut(PopUpManager.PopUpData? top, GameObject? dark)
    {
        if (Curtain.Lowered is { } curtain) return CloseButton(curtain, _curtain_closers);
        if (top is null) return null;
        if (top.Dialog.Leave_Button?.GameObject is { } own) return UiTouch.Reaches(own) ? own : null;
        return CloseButton(top.Dialog.GameObject, _closers) ?? Around(top.Dialog, top.Show_Mask ? dark : null);
    }

    /// <summary>The last one is drawn on top: that of a panel inside the dialog.</summary>
    static GameObject? CloseButton(GameObject screen, string[] closers)
    {
        var buttons = new List<Button>();
        screen.GetAllBelow(buttons);
        return buttons.Select(x => x.GameObject).LastOrDefault(x => closers.Contains(x.Name, StringComparer.OrdinalIgnoreCase) && UiTouch.Reaches(x));
    }

    /// <summary>Some dialogs bring a dark of their own.</summary>
    static GameObject? Around(UIDialog dialog, GameObject? dark) => _rim
        .Select(x => UiTouch.ClickTarget(x * new Vector2(Device.ScreenWidth, Device.ScreenHeight)))
        .FirstOrDefault(x => x is not null && (x == dark || x.Transform.IsBelow(dialog.Transform) && UiTouch.FillsScreen(x)));
}

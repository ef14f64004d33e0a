using System;
using Corvel;
using Engine;

/// <summary>In Debug builds: F3 stands for the six fingers of the console, F4 steps through the panels, F5 shows the preview of the hero.</summary>
public sealed class DeveloperKeys : Component
{
    const int FINGERS = 6;

    static readonly Func<UIDialog?>[] _panels =
    [
        () => TestUIDialog.Instance, () => TestSkyTowerRuneUIDialog.Instance, () => TestRelicUIDialog.Instance,
        () => TestDirtyWordUIDialog.Instance, () => FishTestUIDialog.Instance, () => null,
    ];

    int _next;
    UIDialog? _shown;

    protected override void WhenWoken() => GUIConsole.Init();

    protected override void WhenDestroyed() => GUIConsole.Release();

    protected override void EachFrame()
    {
        GUIConsole.Step(Input.KeyPressed(Key.F3) ? FINGERS : Input.Touches.Count);
        if (Input.KeyPressed(Key.F5)) TestRunner.Instance?.Switch();
        if (!Input.KeyPressed(Key.F4)) return;
        _shown.OrNull()?.CloseDialog();
        PopUpManager.Instance.AddPopUp(_shown = _panels[_next++ % _panels.Length]());
    }
}

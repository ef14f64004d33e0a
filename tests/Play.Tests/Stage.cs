/*
 * Starts the game's interface on a HeadlessApp of 720x1440 with a temporary data folder, and gives
 * tests short ways to its dialogs, layers, log and drawn elements. The managers are reached
 * through static instances, so Dispose closes the screen, then has FreshStart run, and deletes the
 * folder last.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using Corvel;
using Engine;
using Engine.Headless;

namespace Play.Tests;

/// <summary>The interface of the game with nobody in it: all assets, no server, no page.</summary>
sealed class Stage : IDisposable
{
    readonly DirectoryInfo _data = Directory.CreateTempSubdirectory("sprigchest-stage-");

    public Stage(TimeProvider? time = null)
    {
        Screen = new HeadlessApp(new HeadlessPlatform(720, 1440, Packs.Folder(), _data.FullName, time)) { Busy = () => true };
        GameStart.Begin(Screen.Platform);
        Log.Least = LogKind.Info;
        Log.Written += (text, _, _) => Said.Add(text);
    }

    public HeadlessApp Screen { get; }

    /// <summary>Everything that was logged.</summary>
    public List<string> Said { get; } = [];

    public static PopUpManager Dialogs => PopUpManager.Instance;

    public static Transform Layer(LayerType type) => LayerManager.Instance.GetLayer(type)!;

    /// <summary>
    /// Asks what was drawn, not what is active: a screen counts once anything drawn lies below it.
    /// </summary>
    public bool Shows(UITemplate screen) => Screen.Drawn.Any(x => x.Transform.IsBelow(screen.Transform));

    /// <summary>Beside every dialog.</summary>
    public void TapDark()
    {
        // The point is 8 from the left and 1440 - 1432 = 8 from the end of the height, a corner
        // that dialogs leave free.
        Screen.Press(new Vector2(8, 1432));
        Screen.Step();
        Screen.Release();
        Screen.Step();
    }

    public void Dispose()
    {
        Screen.Dispose();
        FreshStart.Run();
        _data.Delete(recursive: true);
    }
}

/*
 * Runs the game on a headless 720 by 1440 screen with a temporary data folder, and collects what
 * it logs. The constructor returns once the main scene shows, unless told to stop before the game
 * runs. Disposing ends the app first, then resets the game and deletes the folder last.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using Corvel;
using Engine;
using Engine.Headless;
using Xunit;

namespace Play.Tests;

/// <summary>The game without a window, played from the main scene on.</summary>
public sealed class Game : IDisposable
{
    readonly DirectoryInfo _data = Directory.CreateTempSubdirectory("sprigchest-play-");

    public Game(TimeProvider? time = null, bool entered = true, bool packs = true)
    {
        // Without packs the game is pointed at the data folder, which is still empty.
        Screen = new HeadlessApp(new HeadlessPlatform(720, 1440, packs ? Packs.Folder() : _data.FullName, _data.FullName, time)) { Busy = () => true };
        GameStart.Begin(Screen.Platform);
        Log.Least = LogKind.Info;
        Log.Written += (text, _, _) => Said.Add(text);
        if (!entered) return;
        GameRunner.Run();
        Assert.True(Screen.RunUntil(() => UITemplate.Standing<MainUIScene>()?.IsShow() == true));
    }

    public HeadlessApp Screen { get; }

    /// <summary>Everything that was logged.</summary>
    public List<string> Said { get; } = [];

    public static PopUpManager Dialogs => PopUpManager.Instance;

    public static Transform Layer(LayerType type) => LayerManager.Instance.GetLayer(type)!;

    public bool Shows(UITemplate screen) => Screen.Drawn.Any(x => x.Transform.IsBelow(screen.Transform));

    /// <summary>Beside every dialog.</summary>
    public void TapDark()
    {
        // Eight units from two edges of the screen. Press and release each get a frame of their
        // own, so that the game sees both.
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

using System;
using System.Diagnostics;
using System.IO;
using System.Threading;
using Corvel;
using Engine;
using Engine.Headless;
using Engine.Platform;

namespace Bench;

/// <summary>The game's first page as players leave it open. Needs the packs of a build.</summary>
static class HeroPage
{
    [Measured("hero page at rest, one frame", Most = 0.5, Bytes = 0)]
    static Action Frame()
    {
        Open(new HeadlessPlatform(Scene.Width, Scene.Height, Packs, Layer.Folder));
        return () => App.Step(1 / 60f);
    }

    [Measured("hero page in an unfocused window, percent of a core", Most = 3)]
    static Func<double> Unfocused()
    {
        var platform = Layer.StartWindow(Packs);
        platform.PaintsAlways = false;
        Open(platform);
        return () => Layer.Unfocused(platform);
    }

    static string Packs
    {
        get
        {
            for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
                if (Path.Combine(at.FullName, "artifacts", "packs") is var packs && Directory.Exists(packs)) return packs;
            throw new DirectoryNotFoundException("There are no packs: build the game first");
        }
    }

    static void Open(IPlatform platform)
    {
        FreshStart.Run(); // other measurements leave a client behind
        GameStart.Begin(platform);
        CommonAssetLoaderManager.Instance.LoadModules(() => SceneManager.Instance.ReplaceScene(MainUIScene.Instance), null);
        var limit = Stopwatch.StartNew();
        while (UITemplate.Standing<MainUIScene>()?.IsShow() != true)
        {
            if (limit.Elapsed.TotalSeconds > 60) throw new TimeoutException("The hero page did not open");
            App.Step(1 / 60f);
            Thread.Sleep(1); // packs are read in the background
        }
        for (var i = 0; i < 300; i++) App.Step(1 / 60f);
    }
}

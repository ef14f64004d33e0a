/*
 * Measures real dialogs in a headless client: loading, reopening and resting, and also the longest
 * frame while common assets load. The measurements call Start before they touch the managers,
 * which are reached through shared instances. Dialogs are loaded under the hidden layer, and those
 * that are to be seen go through PopUpManager from there.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.IO;
using System.Linq;
using System.Threading;
using Corvel;
using Engine;
using Engine.Headless;
using UIBinderGenerator;

namespace Bench;

/// <summary>Dialogs out of the real packs.</summary>
static class Dialogs
{
    /// <summary>Binding, fonts, translation and wiring may cost as much again as the copy.</summary>
    [Measured("load the largest dialog, against copying its objects", Ratio = 2)]
    static (Action, Action) Load()
    {
        Start();
        var (type, layout) = Largest();
        var path = PathUtils.GetUIPrefabPath(layout);
        var hidden = LayerManager.Instance.GetLayer(LayerType.HIDE);
        var bare = PrefabLoadManager.Instance.LoadSync(path, hidden)!; // keeps the template
        var binders = new List<UIBinder>();
        bare.GetAllBelow(binders, inactive: true);
        // Without binders the kept object is a bare tree, so cloning it measures the copy alone.
        // Inactive ones were collected too, as they would otherwise be cloned along.
        foreach (var binder in binders) binder.DestroyNow();
        return (() => PrefabLoadManager.Instance.LoadSync(path, hidden)!.AddComponentIfNeeded(type).GameObject.DestroyNow(), () => bare.Clone(hidden).DestroyNow());
    }

    [Measured("open the largest dialog again, against the first time", Ratio = 0.2)]
    static (Action, Action) Again()
    {
        Start();
        var (type, layout) = Largest();
        var kept = Build();
        // The first action reopens one dialog that was built beforehand; the second builds, opens
        // and destroys its own each time. The limit lets reopening take a fifth of that.
        return (() => Open(kept), () =>
        {
            var built = Build();
            Open(built);
            built.GameObject.DestroyNow();
        }
        );

        UIDialog Build() => (UIDialog)PrefabLoadManager.Instance.LoadSync(PathUtils.GetUIPrefabPath(layout), LayerManager.Instance.GetLayer(LayerType.HIDE))!.AddComponentIfNeeded(type);

        static void Open(UIDialog dialog)
        {
            PopUpManager.Instance.AddPopUp(dialog);
            App.Step(1 / 60f);
            PopUpManager.Instance.RemoveAllPopUp();
        }
    }

    /// <summary>It may take three ordinary ones. The best of some loads: the first ones wait for the compiler.</summary>
    [Measured("the longest frame while the common assets load", Most = 50)]
    static Func<double> Preload() => () => Enumerable.Range(0, 6).Min(_ => LongestFrame());

    /// <summary>
    /// Steps frames until the callback sets the flag, and returns the longest in milliseconds. The
    /// sleep comes after the clock is read, so it does not count towards a frame.
    /// </summary>
    static double LongestFrame()
    {
        Start();
        var (longest, loaded) = (0.0, false);
        CommonAssetLoaderManager.Instance.LoadModules(() => loaded = true, null);
        while (!loaded)
        {
            var from = Stopwatch.GetTimestamp();
            App.Step(1 / 60f);
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(from).TotalMilliseconds);
            Thread.Sleep(10); // packs are read in the background
        }
        return longest;
    }

    [Measured("a frame with ten dialogs at rest", Bytes = 0)]
    static Action Rest()
    {
        Start();
        // A layout ending in /ShopUIDialog gives the name ShopUIDialog, and its class is looked up
        // as ShopUIDialogGen. Names without a class are dropped before ten are taken, so they use
        // up none of the ten.
        var types = LayoutRows.All.Select(x => x.Layout[(x.Layout.LastIndexOf('/') + 1)..]).Where(x => x.EndsWith("UIDialog", StringComparison.Ordinal)).Distinct()
            .Select(x => (Name: x, Type: ClosedList.Find($"{UIBinder.NAMESPACE}.{x}Gen"))).Where(x => x.Type is not null).Take(10);
        foreach (var (name, type) in types)
        {
            var row = LayoutRows.All.First(x => x.Layout.EndsWith("/" + name, StringComparison.Ordinal));
            var dialog = PrefabLoadManager.Instance.LoadSync(PathUtils.GetUIPrefabPath(row.Layout), LayerManager.Instance.GetLayer(LayerType.HIDE))!;
            PopUpManager.Instance.AddPopUp((UIDialog)dialog.AddComponentIfNeeded(type!));
        }
        // Two seconds of frames let the work of opening pass, so that the measured frame is one at
        // rest.
        for (var i = 0; i < 120; i++) App.Step(1 / 60f);
        return () => App.Step(1 / 60f);
    }

    /// <summary>
    /// Size here means the number of public fields in the class, not of objects in the prefab.
    /// Layouts whose class is missing or does not derive from UIDialog are left out.
    /// </summary>
    static (Type, string) Largest() => LayoutRows.All
        .Select(x => (Type: ClosedList.Find($"{UIBinder.NAMESPACE}.{x.Layout[(x.Layout.LastIndexOf('/') + 1)..]}Gen"), x.Layout))
        .Where(x => x.Type?.IsSubclassOf(typeof(UIDialog)) == true).MaxBy(x => x.Type!.GetFields().Length)!;

    /// <summary>
    /// The order matters: first the reset, then the app, whose platform GameStart needs.
    /// </summary>
    internal static void Start()
    {
        FreshStart.Run();
        var app = new HeadlessApp(new HeadlessPlatform(720, 1440, HeroPage.Packs));
        GameStart.Begin(app.Platform);
    }
}

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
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
        foreach (var binder in binders) binder.DestroyNow();
        return (() => PrefabLoadManager.Instance.LoadSync(path, hidden)!.AddComponentIfNeeded(type).GameObject.DestroyNow(), () => bare.Clone(hidden).DestroyNow());
    }

    [Measured("a frame with ten dialogs at rest", Bytes = 0)]
    static Action Rest()
    {
        Start();
        var types = LayoutRows.All.Select(x => x.Layout[(x.Layout.LastIndexOf('/') + 1)..]).Where(x => x.EndsWith("UIDialog", StringComparison.Ordinal)).Distinct()
            .Select(x => (Name: x, Type: ClosedList.Find($"{UIBinder.NAMESPACE}.{x}Gen"))).Where(x => x.Type is not null).Take(10);
        foreach (var (name, type) in types)
        {
            var row = LayoutRows.All.First(x => x.Layout.EndsWith("/" + name, StringComparison.Ordinal));
            var dialog = PrefabLoadManager.Instance.LoadSync(PathUtils.GetUIPrefabPath(row.Layout), LayerManager.Instance.GetLayer(LayerType.HIDE))!;
            PopUpManager.Instance.AddPopUp((UIDialog)dialog.AddComponentIfNeeded(type!));
        }
        for (var i = 0; i < 120; i++) App.Step(1 / 60f);
        return () => App.Step(1 / 60f);
    }

    static (Type, string) Largest() => LayoutRows.All
        .Select(x => (Type: ClosedList.Find($"{UIBinder.NAMESPACE}.{x.Layout[(x.Layout.LastIndexOf('/') + 1)..]}Gen"), x.Layout))
        .Where(x => x.Type?.IsSubclassOf(typeof(UIDialog)) == true).MaxBy(x => x.Type!.GetFields().Length)!;

    internal static void Start()
    {
        FreshStart.Run();
        var packs = new DirectoryInfo(AppContext.BaseDirectory);
        while (!Directory.Exists(Path.Combine(packs!.FullName, "artifacts/packs"))) packs = packs.Parent;
        var app = new HeadlessApp(new HeadlessPlatform(720, 1440, Path.Combine(packs.FullName, "artifacts/packs")));
        GameStart.Begin(app.Platform);
    }
}

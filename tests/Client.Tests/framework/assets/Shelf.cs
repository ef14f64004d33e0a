using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Corvel;
using Engine;
using Xunit;

namespace Client.Tests.framework.assets;

/// <summary>
/// A client with four packs of one text each: an inn needs a kitchen and a well, a kitchen needs a well, a barn stands alone.
/// Plans are templates.
/// </summary>
sealed class Shelf : IDisposable, IAssetLoaderReceiver
{
    public const string INN = ROOT + "inn/door.txt", KITCHEN = ROOT + "kitchen/pot.txt", WELL = ROOT + "well/rope.txt", BARN = ROOT + "barn/hay.txt";
    public const string PLAN = ROOT + "plans/house.prefab";
    const string ROOT = "Assets/Res/BundleRes/";

    readonly ClientApp _app = new(assets:
    [
        (INN, "door"), (KITCHEN, "pot"), (WELL, "rope"), (BARN, "hay"),
        (PLAN, """{"name": "house", "components": {"Resident": {}}}"""),
        (ClientApp.NEEDS, """
            {"assets/res/bundleres/inn.ab": ["assets/res/bundleres/kitchen.ab", "assets/res/bundleres/well.ab"],
             "assets/res/bundleres/kitchen.ab": ["assets/res/bundleres/well.ab"]}
            """),
    ]);

    public AssetManager Manager { get; } = AssetManager.Instance!;
    public List<string> Said => _app.Said;
    /// <summary>What was delivered, in order.</summary>
    public List<string> Received { get; } = [];

    /// <summary>The open packs with their counts: "kitchen 1, well 2".</summary>
    public string Open => string.Join(", ", Manager.GetAssetBundleObjectDic().Values.Select(x => $"{Short(x.ab_name)} {x.ref_count}").Order());

    public string Update(string pack) => Path.Combine(Directory.CreateDirectory(_app.DataFolder + "/ab_patch/bundleres").FullName, pack);
    public static string FileOf(string path) => FilePathHelper.GetFilePathAbsolute(FilePathHelper.AssetBundlePathToName(path));

    public AssetLoadInfo Wish(string path, Type? type = null) => new(path, null, this, type);

    public void Step(int frames = 1)
    {
        for (; frames > 0; frames--) _app.Step();
    }

    /// <summary>Until so many have been delivered in all: some may have come before.</summary>
    public void Wait(int deliveries)
    {
        Assert.True(_app.Screen.RunUntil(() => Received.Count >= deliveries), $"only {Received.Count} of {deliveries} wishes were answered");
        Assert.Equal(deliveries, Received.Count);
    }

    public void OnAssetLoadReceive(string url, EngineObject? asset_data, object? info) => Received.Add((asset_data as TextAsset)?.Text ?? "none");

    public void Dispose() => _app.Dispose();

    static string Short(string pack) => pack[(pack.LastIndexOf('_') + 1)..^3];
}

/// <summary>Lives in the house and tells when it woke.</summary>
public sealed class Resident : Component
{
    public bool Awake { get; private set; }

    protected override void WhenWoken() => Awake = true;
}

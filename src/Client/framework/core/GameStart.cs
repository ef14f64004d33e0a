using System;
using System.Globalization;
using System.Reflection;
using Engine;
using Engine.Platform;

namespace Corvel;

/// <summary>Brings the process to the point where the first layout can be shown. The order matters.</summary>
public static class GameStart
{
    /// <param name="server">The address behind "--server".</param>
    /// <param name="game">Further assemblies whose components layouts may name.</param>
    public static void Begin(IPlatform platform, string? server = null, params Assembly[] game)
    {
        CultureInfo.CurrentCulture = CultureInfo.DefaultThreadCurrentCulture = CultureInfo.GetCultureInfo("en-US");
        Settings.Load(AppContext.BaseDirectory, platform.DataFolder, server);
        App.Start(platform, [typeof(GameStart).Assembly, .. game]);
#if ENABLE_DEBUG_LOG
        Log.Least = LogKind.Info;
#else
        Log.Least = LogKind.Error;
#endif
        NameLayers();
        NameEndings();
        PatchInstaller.Finish(); // before any pack opens
        FilePathHelper.InitPatchDict();
        Logger.Init();
        MultiLanguageFontManager.Instance.Initialize(); // decides the language of this run
        FloatingNumber.Written = x => NumberText.Of(x, "0.##");
        BuiltIn.Load<GameObject>("GUIRoot")?.Clone();
        LayerManager.Instance.ResetLayers();
#if ENABLE_DEBUG_LOG
        GameObject.Find("GUIRoot")?.GetOrAdd<ScreenShapes>();
        GameObject.Find("GUIRoot")?.GetOrAdd<DeveloperKeys>();
#endif
    }

    internal static void NameLayers()
    {
        Layers.Set(5, "UI");
        Layers.Set(8, "Fight");
        Layers.Set(9, "FightHighLight");
        for (var i = 0; i < 4; i++) Layers.Set(15 + i, $"Scroll{i}");
    }

    /// <summary>What the game calls its files, and what the packs hold.</summary>
    internal static void NameEndings()
    {
        foreach (var (ours, packed) in new[]
        {
            (".prefab", ".tree.json"), (".spriteatlas", ".atlas.json"), (".asset", ".config.json"), (".controller", ".anim.json"),
            (".shader", ".shader.json"), (".mat", ".mat.json"),
        }) AssetPack.Endings[ours] = packed;
    }
}

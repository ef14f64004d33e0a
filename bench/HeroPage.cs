using System;
using System.Diagnostics;
using System.IO;
using System.Threading;
using Corvel;
using Engine;
using Engine.Headless;
using Engine.Platform;
using ServerCommon;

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

    [Measured("change one worn part, against dressing the whole hero", Ratio = 0.1)]
    static (Action, Action) Dress()
    {
        Open(new HeadlessPlatform(Scene.Width, Scene.Height, Packs, Layer.Folder));
        var hero = AvatarFieldManager.Instance!.Role_Base!;
        var weapon = AvatarFieldManager.Res_Manager.GetAvatarRes(EquipType.MAIN_WEAPON);
        return (() => hero.ChangeEquipment(EquipType.MAIN_WEAPON, weapon), () => hero.Initialize(AvatarFieldManager.Res_Manager));
    }

    [Measured("fight power at rest, against a change of equipment", Ratio = 0.3, Bytes = 0)]
    static (Action, Action) FightPower()
    {
        Open(new HeadlessPlatform(Scene.Width, Scene.Height, Packs, Layer.Folder));
        var attributes = User.Instance.Property_Manager!;
        attributes.CheckIfInitialize();
        foreach (var row in EquipmentIconConfig.ConfigMap.Values)
            UserEquipmentManager.Instance._equipment_map[(EquipType)row.equip_type] = new Equipment().Initialize(new ProtobufLibrary.MsgUserEquipment { equip_type = (EquipType)row.equip_type, icon = row.id, basic_attribute = "1#5|2#100|3#12|4#2", extra_attribute = "9#150" })!;
        var change = new { type = EquipType.RING, candidate_id = 1 };
        return (() => _ = User.Instance.Fight_Power, () => ClientEventManager.Instance.Update(ClientEventDef.EQUIPMENT_CHANGE, change));
    }

    [Measured("hero page in an unfocused window, percent of a core", Most = 3)]
    static Func<double> Unfocused()
    {
        var platform = Layer.StartWindow(Packs);
        platform.PaintsAlways = false;
        Open(platform);
        return () => Layer.Unfocused(platform);
    }

    internal static string Packs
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
        User.Instance.Initialize(new() { uid = "1", name = "Rowan", level = 37 }, false, 0, 0);
        CommonAssetLoaderManager.Instance.LoadModules(() =>
        {
            AvatarFieldManager.Instance!.Initialize();
            SceneManager.Instance.ReplaceScene(MainUIScene.Instance);
        }, null);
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

/*
 * Brings the client to its main page and measures frames, dressing, treasure dialogs and
 * background windows there. Open is the common entry: it clears what an earlier client left,
 * starts the game on the given platform, loads the modules and steps frames until the page stands.
 * FightPower goes another way and signs in to a server. The setup runs before the delegates are
 * returned, so it stays out of their work.
 */
using System;
using System.Diagnostics;
using System.IO;
using System.Linq;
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
    internal static Action Frame()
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

    [Measured("fight power at rest, against a change of equipment", Ratio = 0.15, Bytes = 0)]
    static (Action, Action) FightPower()
    {
        // The property manager isn't ready at once after signing in, so frames are stepped until
        // it says it is.
        Start.Enter(Start.StartServer("power", TimeSpan.FromDays(30)), client: "power");
        while (!User.Instance.Property_Manager!.Is_Initialized) Start.Step(1 / 60f);
        // Made once, so the event's argument adds no allocation to the calls.
        var change = new { type = EquipType.RING, candidate_id = 1 };
        return (() => _ = User.Instance.Fight_Power, () => ClientEventManager.Instance.Update(ClientEventDef.EQUIPMENT_CHANGE, change));
    }

    /// <summary>The first load builds the layout; its packs stay open.</summary>
    [Measured("new treasure shown again, against its first load", Ratio = 0.2)]
    static (Action, Action) Treasure()
    {
        Open(new HeadlessPlatform(Scene.Width, Scene.Height, Packs, Layer.Folder));
        // Received before Show is first used, so the dialog has a treasure to present.
        Receive(1);
        return (Show, () =>
        {
            // Destroying the dialog first makes Show load and build it anew each time.
            GetEquipmentUIDialog.Instance!.GameObject.DestroyNow();
            Show();
        }
        );

        static void Show()
        {
            PopUpManager.Instance.AddPopUp(GetEquipmentUIDialog.Instance);
            PopUpManager.Instance.RemoveAllPopUp();
        }
    }

    [Measured("ten drops of the automatic opening, against one", Ratio = 4)]
    static (Action, Action) Drops()
    {
        Open(new HeadlessPlatform(Scene.Width, Scene.Height, Packs, Layer.Folder));
        // The slots are filled with worn pieces, so that drops don't fall on empty ones.
        foreach (var slot in Enum.GetValues<EquipType>())
            UserEquipmentManager.Instance._equipment_map[slot] = new Equipment().Initialize(new ProtobufLibrary.MsgUserEquipment { equip_type = slot, basic_attribute = "1#5|2#100|3#12|4#2" })!;
        UserMoneyManager.Instance.UpdateMoney(new() { type = Vantrel.MoneyType.Box, count = 99 }, false);
        UserChestManager.Instance.StartDelegate(44, true, false, false, false, false, 0, 0, false, true, 10, false);
        return (() => Take(10), () => Take(1));

        static void Take(int count)
        {
            Receive(count);
            App.Step(1 / 60f);
        }
    }

    /// <summary>
    /// Drop i takes i as its id and as its slot, so ten drops reach ten different slots. The reply
    /// goes through bytes and back, so the manager gets a newly parsed message, as it would from a
    /// server.
    /// </summary>
    static void Receive(int count)
    {
        var reply = new ProtobufLibrary.MsgUserExtractEquipmentsResult();
        for (var i = 1; i <= count; i++)
            reply.extract_equipment_result.Add(new() { candidate_id = i, equip_type = (EquipType)i, quality = Vantrel.QualityType.QUALITY_4, level = 9, icon = 101, basic_attribute = "1#6|2#90|3#14|4#3", extra_attribute = "9#150" });
        UserChestManager.Instance.GetExtractEquipment(ProtobufHelper.FromBytes<ProtobufLibrary.MsgUserExtractEquipmentsResult>(ProtobufHelper.ToBytes(reply)));
    }

    [Measured("hero page in an unfocused window, percent of a core", Most = 3)]
    static Func<double> Unfocused() => InBackground(hidden: false);

    [Measured("hero page in a hidden window, percent of a core", Most = 1)]
    static Func<double> Hidden() => InBackground(hidden: true);

    static Func<double> InBackground(bool hidden)
    {
        var platform = Layer.StartWindow(Packs);
        platform.PaintsAlways = false;
        Open(platform);
        // Set only after Open, so the page has loaded and settled before the window is hidden.
        platform.Hidden = hidden;
        return () => Layer.Unfocused(platform);
    }

    internal static string Packs => Path.Combine(Layer.Sources, "artifacts", "packs");

    internal static void Open(IPlatform platform)
    {
        FreshStart.Run(); // other measurements leave a client behind
        GameStart.Begin(platform);
        User.Instance.Initialize(new() { uid = "1", name = "Rowan", level = 37 }, false, 0, 0);
        UserEquipmentManager.Instance.Initialize(new());
        // The avatar and the scene wait for this callback, which runs once the modules are loaded.
        CommonAssetLoaderManager.Instance.LoadModules(() =>
        {
            AvatarFieldManager.Instance!.Initialize();
            SceneManager.Instance.ReplaceScene(MainUIScene.Instance);
        }, null);
        var limit = Stopwatch.StartNew();
        // No standing scene gives null, which counts as not shown. After 60 s the loop gives up,
        // so a page that can't open ends in an exception and not in an endless wait.
        while (UITemplate.Standing<MainUIScene>()?.IsShow() != true)
        {
            if (limit.Elapsed.TotalSeconds > 60) throw new TimeoutException("The hero page did not open");
            App.Step(1 / 60f);
            Thread.Sleep(1); // packs are read in the background
        }
        // Five more seconds of frames let the page settle before a caller measures.
        for (var i = 0; i < 300; i++) App.Step(1 / 60f);
    }
}

/*
 * Dresses the hero in the wardrobe and compares three things: what the window shows, what the
 * player really wears, and what the server counts. Enter gives pieces on the server and opens the
 * window from the hero page; Choose and Confirm then act in it and wait for the answers. Choosing
 * a cell that is still locked only tries it on, while choosing it again after the unlock puts it
 * on. The window has its own avatar, apart from the player's, and the tests tell the two cases
 * apart by that.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using Engine.Headless;
using Server;
using ServerCommon;
using Xunit;

namespace Play.Tests;

/// <summary>The wardrobe of attires and scenes, from the hero page's button.</summary>
public sealed class Fashion : IDisposable
{
    readonly Wire _wire = new();
    readonly Game _game;

    /// <summary>
    /// The wire is a field with an initializer, so it exists before the game is built on it.
    /// </summary>
    public Fashion() => _game = new(answering: _wire.Carry);

    static FashionAttireUIDialog Wardrobe => FashionAttireUIDialog.Instance!;
    /// <summary>
    /// Goes from the attire to its avatar and on to the path of the prefab. The tests compare by
    /// identity, so this relies on the manager giving the same object for the same path. Ids start
    /// at 0 and cells at 1: "Fashion_2" is attire 1.
    /// </summary>
    static GameObject BodyOf(int attire) => AvatarResObjManager.Instance.GetAvatar(
        $"Assets/Res/BundleRes/Prefabs/{AvatarConfig.Get(FashionAttireConfig.Get(attire)!.avatar_id)!.Prefab}.prefab")!;

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// The pieces are given before the window opens, so it shows them from the start.
    /// </summary>
    void Enter(string pieces)
    {
        _game.Enter();
        _game.OnServer(player =>
        {
            player.GiveSilently(pieces);
            return 0;
        });
        Open();
    }

    void Open()
    {
        _game.Tap(MainUIScene.Instance!, "Button_fashion");
        _game.WaitFor<FashionAttireUIDialog>();
        _game.Screen.Run(1.5f);
    }

    void Close()
    {
        _game.Tap(Wardrobe, "button_close");
        _game.Until(() => !Wardrobe.IsShow());
        _game.Screen.Run(0.5f);
    }

    void Choose(string cell)
    {
        _game.Tap(Game.Element(Wardrobe, cell), "button_select");
        _game.WaitForAnswers();
    }

    /// <summary>
    /// T is the dialog that the opener brings up; the button is looked for in that dialog, not in
    /// the wardrobe.
    /// </summary>
    void Confirm<T>(string opener, string button) where T : UITemplate
    {
        _game.Tap(Wardrobe, opener);
        _game.Tap(_game.WaitFor<T>(), button);
        _game.WaitForAnswers();
        _game.Screen.Run(0.5f);
    }

    void PowerIsTheServers() => Assert.Equal(_game.OnServer(x => Strength.Of(x).Fight_Power), User.Instance.Fight_Power);

    [Fact]
    public void Trying_on_changes_nothing()
    {
        Enter("");
        Choose("Fashion_5");
        Choose("Scene_3");
        // Only the wardrobe's own avatar has changed here; the player's is checked after closing.
        Assert.Same(BodyOf(4), Wardrobe.Res_Manager.Base_Avatar);
        Assert.NotNull(FashionFieldManager.Instance!.Scene_Root.FindDeep("fireflies"));
        Confirm<FashionUnlockUIDialog>("Button_Scene_Unlock", "Button_unlock");
        Assert.Equal(Lang.Get("FASHION_ATTIRE_COUNT_UNENOUGH"), Game.Toast);
        // The refused unlock leaves its dialog open, and it has to go before the wardrobe's close
        // button can be reached.
        _game.TapDark();
        _game.Screen.Run(0.5f);
        Close();
        Assert.Same(BodyOf(0), User.Instance.Res_Manager.Base_Avatar);
        Assert.True(AvatarFieldManager.Standing!.Role_Base!.GameObject.ActiveInTree);
        Open();
        // The window opens on what is worn, so both trials are forgotten.
        Assert.Equal((0, 0), (Wardrobe.Current_Fashion_Attire_Chosen_Id, Wardrobe.Current_Scene_Chosen_Id));
    }

    [Fact]
    public void A_dress_is_tried_on_unlocked_worn_raised_and_taken_off()
    {
        // Two pieces for attire 1, one to unlock it and one to raise it, and a single piece for
        // scene 2.
        Enter("20#1#1|20#1#1|21#2#1");
        Choose("Fashion_2");
        Confirm<FashionUnlockUIDialog>("Button_Attire_Unlock", "Button_unlock");
        Choose("Fashion_2");
        Assert.Same(BodyOf(1), User.Instance.Res_Manager.Base_Avatar);
        Confirm<FashionUpgradeUIDialog>("Button_Attire_Upgrade", "Button_upgrade");
        Assert.Equal("Attack   250", Game.TextOf(Game.Element(Wardrobe, "Attribute_0"), "text_name"));
        // Both attire pieces are spent by now, so that red dot is out; the scene's piece is still
        // unused and keeps its own lit.
        Assert.Equal((false, true), (FashionAttireManager.Instance.ShowRedDot(), FashionSceneManager.Instance.ShowRedDot()));

        Choose("Scene_3");
        Confirm<FashionUnlockUIDialog>("Button_Scene_Unlock", "Button_unlock");
        Choose("Scene_3");
        Assert.NotNull(AvatarFieldManager.Standing!.Transform.FindDeep("fireflies"));
        PowerIsTheServers();

        // There is no button for taking off: choosing the first attire does it.
        Choose("Fashion_1");
        Assert.Same(BodyOf(0), User.Instance.Res_Manager.Base_Avatar);
        _game.Tap(Wardrobe, "button_Book");
        var rows = new List<FashionBookAttrUITpl>();
        _game.WaitFor<FashionBookAttrUIDialog>().GameObject.GetAllBelow(rows);
        var totals = rows.Select(x => Game.TextOf(x, "text_attr_number"));
        // The rows are compared in the order in which they hang in the window, 16 in all, so a new
        // or moved attribute changes this list.
        Assert.Equal(["250", "1,957", .. Enumerable.Repeat("0.5%", 6), "34", "18", .. Enumerable.Repeat("0.25%", 6)], totals);
    }

    [Fact]
    public void Lost_answers_are_made_up_for_at_once()
    {
        Enter("20#1#1");
        Choose("Fashion_2");
        _wire.Lose(ServerApi.SERVER_API_FASHION_ATTIRE_UNLOCK);
        Confirm<FashionUnlockUIDialog>("Button_Attire_Unlock", "Button_unlock");
        // The unlock must show up although its answer never came. It is awaited, not asserted,
        // because Confirm may be done before the client has caught up.
        _game.Until(() => FashionAttireManager.Instance.IsUnlocked(1));
        PowerIsTheServers();
        // Lost only after the unlock is known, since the same tap on a locked attire would be a
        // mere trial and ask for nothing to wear.
        _wire.Lose(ServerApi.SERVER_API_FASHION_ATTIRE_EQUIP);
        Choose("Fashion_2");
        _game.Until(() => User.Instance.Res_Manager.Base_Avatar == BodyOf(1));
    }
}

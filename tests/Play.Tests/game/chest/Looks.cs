/*
 * Tests the wardrobe of the main weapon: trying on, wearing and finding looks, and whether the
 * figure, the slot mark and the server agree afterwards. OpenWardrobe goes from the main page
 * through the weapon's details to the window, and TryOn and AssertTurns then work on it. Find
 * unlocks a look on the server and waits until the client knows it. The tests make their own
 * games, some with answers lost through _wire, since they need different folders and starts.
 */
using System.Linq;
using Corvel;
using Engine;
using Engine.Headless;
using Server;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>The wardrobe, and where its looks show.</summary>
public sealed class Looks
{
    const EquipType WEAPON = EquipType.MAIN_WEAPON;

    readonly Wire _wire = new();

    static UserEquipmentManager Pieces => UserEquipmentManager.Instance;
    /// <summary>
    /// The resource name the figure wears on the weapon slot. It is read anew at each use, so it
    /// follows a change of look, and the tests search it for a part of the name.
    /// </summary>
    static string OnStage => User.Instance.Res_Manager.Equip_Res_Name_Dic[WEAPON];

    static EquipTransUIDialog OpenWardrobe(Game game)
    {
        game.Tap(MainUIScene.Instance!, "EquipmentItem_main_weapon");
        game.Tap(game.WaitFor<EquipmentDetailUIDialog>(), "Button_change");
        var wardrobe = game.WaitFor<EquipTransUIDialog>();
        game.WaitForAnswers();
        return wardrobe;
    }

    /// <summary>
    /// Waits before the tap, so that the cells are filled and the tap stands apart from the last
    /// one. Places count from 0 and looks from 101: place 7 is look 108.
    /// </summary>
    static void TryOn(Game game, EquipTransUIDialog wardrobe, int place)
    {
        game.Screen.Run(0.5f);
        game.WaitForAnswers();
        game.Screen.Tap(wardrobe.c_content_trans.Transform.Child(place).GameObject);
    }

    static void AssertTurns(Game game, EquipTransUIDialog wardrobe)
    {
        var figure = wardrobe.c_node_avatar.GameObject.GetBelow<RoleBase>()!.Transform;
        // The angle is taken before the finger goes down. The drag starts in the middle of the
        // picture's parent and goes 40 to the right, and any change of the angle passes.
        var (before, middle) = (figure.LocalAngles.Y, HeadlessApp.MiddleOf(wardrobe.c_image_bg.Transform.Parent!.GameObject));
        game.Screen.Press(middle);
        game.Screen.Run(0.1f);
        game.Screen.Move(middle with { X = middle.X + 40 });
        game.Screen.Run(0.1f);
        game.Screen.Release();
        Assert.NotEqual(before, figure.LocalAngles.Y);
    }

    /// <summary>As if a chest held it.</summary>
    static void Find(Game game, int look, bool wears_at_once)
    {
        game.Until(() => NotifyService.Instance.IsSignedIn);
        // The server is changed directly, and the client hears of it later, hence the wait below.
        // The 0 is returned because OnServer wants a result.
        game.OnServer(player =>
        {
            Wardrobe.Discover(player, [new() { Type = WEAPON, Icon = look }], wears_at_once);
            return 0;
        });
        game.Until(() => Pieces.IsEquipIconUnlocked(WEAPON, look));
    }

    [Fact]
    public void A_locked_look_is_only_tried_on_and_an_old_one_stays_after_a_new_start()
    {
        using var folder = new TempFolder();
        // The braces end the first game before the second one opens the same folder. What the
        // second game shows can therefore come only from what was kept there.
        using (var game = new Game(folder.Path, grown: 1).Enter())
        {
            var wardrobe = OpenWardrobe(game);
            Assert.True(wardrobe.c_text_unequipped.GameObject.Active);
            TryOn(game, wardrobe, 7);
            // Look 108 is selected but locked: the hint shows, the change button does not, and the
            // figure on the main page keeps its old weapon.
            Assert.Equal((108, true, false), (wardrobe.GetCurrentSelect(), wardrobe.c_text_unlock.GameObject.Active, wardrobe.c_button_trans.GameObject.Active));
            Assert.DoesNotContain("dawnwing", OnStage);
            AssertTurns(game, wardrobe);
            TryOn(game, wardrobe, 0);
            game.Tap(wardrobe, "Button_Trans");
            game.Until(() => wardrobe.c_text_equipped.GameObject.Active);
            Assert.Contains("knotty-club", OnStage);
            game.Screen.Run(2);
            game.Tap(wardrobe, "button_close");
            game.Screen.Run(1);
        }
        using var again = new Game(folder.Path).Enter();
        Assert.Contains("knotty-club", OnStage);
    }

    [Fact]
    public void A_look_whose_answer_was_lost_is_on_all_the_same()
    {
        const string LOST = ServerApi.SERVER_API_EQUIPMENT_CHANGE_TRANS;
        // Set before the game starts, so the first answer to this request is already lost. The
        // window must still come to show the look as worn.
        _wire.Lose(LOST);
        using var game = new Game(grown: 1, answering: _wire.Carry).Enter();
        var wardrobe = OpenWardrobe(game);
        TryOn(game, wardrobe, 0);
        game.Tap(wardrobe, "Button_Trans");
        game.Until(() => wardrobe.c_text_equipped.GameObject.Active);
        Assert.Contains("knotty-club", OnStage);
    }

    [Fact]
    public void A_wardrobe_whose_answer_was_lost_fills_all_the_same()
    {
        const string LOST = ServerApi.SERVER_API_EQUIPMENT_GET_SPECIFIC_TRANS_INFO;
        _wire.Lose(LOST);
        using var game = new Game(grown: 1, answering: _wire.Carry).Enter();
        var looks = OpenWardrobe(game).c_content_trans.Transform;
        // The window is open although its list never came in the first answer, so the cells have
        // to appear after another request.
        game.Until(() => looks.ChildCount > 0);
    }

    [Fact]
    public void A_new_look_marks_its_slot_or_is_worn_at_once()
    {
        using var game = new Game(grown: 1).Enter();
        var mark = Game.Element(MainUIScene.Instance!, "EquipmentItem_main_weapon").FindDeep("Image_new")!.GameObject;
        Find(game, 107, wears_at_once: false);
        Assert.Equal((true, Lang.Get("GET_NEW_EQUIP_TRANS")), (mark.Active, Game.Toast));
        var wardrobe = OpenWardrobe(game);
        TryOn(game, wardrobe, 6);
        // Trying the new look on is enough to clear the mark; it need not be worn.
        Assert.False(mark.Active);

        game.Tap(wardrobe, "Toggle_auto_change");
        Game.Dialogs.RemoveAllPopUp();
        Find(game, 108, wears_at_once: true);
        Assert.Contains("dawnwing", OnStage);
        Assert.Equal(108, game.OnServer(player => Wardrobe.LookOf(player, WEAPON)));
    }

    [Fact]
    public void A_chest_brings_a_look_that_outlives_its_piece()
    {
        const int SICKLE = 102;
        using var game = new Game().Enter();
        game.Until(() => NotifyService.Instance.IsSignedIn);
        Gifts.Send("1#3#500");
        MainUIScene.Instance!.GameObject.Active = false; // nobody but the test opens chests
        Pieces.ChangeAutoChange();
        while (Pieces.GetWearingEquipment(WEAPON) is null) WearNext();
        while (!Pieces.IsEquipIconUnlocked(WEAPON, SICKLE)) WearNext();
        while (WearNext() != WEAPON) continue;
        // The loops above wear a weapon, go on until look 102 is unlocked, and then wear one more
        // weapon. The look is therefore read when the piece that unlocked it has been replaced.
        var look = game.OnServer(player => Wardrobe.LookOf(player, WEAPON));
        // The last weapon may bring the next look, so 103 passes as well as 102.
        Assert.InRange(look, SICKLE, SICKLE + 1);
        Assert.Equal(look, Pieces.GetWearingEquipment(WEAPON)!.Trans_Icon_Id);

        // Takes one piece from a chest, wears it, sells what is left over and returns its slot. It
        // ends only when no candidate remains, so the next call cannot mistake an old piece for
        // its own.
        EquipType WearNext()
        {
            UserChestManager.Instance.ExtractEquipment();
            game.Until(Pieces.HaveCandidateEquipment);
            // Read before the change, because afterwards the candidate is the piece that was taken
            // off, or there is none.
            var (slot, is_worn) = (Pieces.GetNowDefaultCandidateEquipment()!.Equip_Type, false);
            Pieces.ChangeEquipment(_ => is_worn = true);
            game.Until(() => is_worn);
            if (Pieces.HaveCandidateEquipment()) Pieces.ConfirmSellEquipment();
            game.Until(() => !Pieces.HaveCandidateEquipment());
            return slot;
        }
    }

    [Fact]
    public void Every_look_has_its_part_for_the_figure()
    {
        using var game = new Game().Enter();
        var looks = EquipmentIconConfig.ConfigMap.Values.Where(x => Pieces.HaveTrans((EquipType)x.equip_type)).ToList();
        // The fixed number keeps the next check from passing on a list that is empty or too short.
        // It must be changed together with the looks in the configuration.
        Assert.Equal(40, looks.Count);
        Assert.All(looks, x => Assert.NotNull(AvatarResObjManager.Instance.GetAvatar(AvatarResManager.GetAvatarPrefabPath(x.avatar_path))));
    }
}

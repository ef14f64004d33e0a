/*
 * Plays the weapon's looks through the real screens: from the slot on the main scene to the
 * piece's details and on to the wardrobe. New looks are put in on the server, and the tests wait
 * until the client has heard of them. What the hero wears is read from the resource names of his
 * figure, so a look counts only when it has reached him. The last test goes through the configured
 * looks without any screen.
 */
using System.Linq;
using Corvel;
using Engine;
using Server;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>The wardrobe, and where its looks show.</summary>
public sealed class Looks
{
    const EquipType WEAPON = EquipType.MAIN_WEAPON;

    static UserEquipmentManager Pieces => UserEquipmentManager.Instance;
    /// <summary>
    /// Name of the resource that the hero's figure has for its weapon.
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
    /// The place counts from zero among the list's children: place 7 selects look 108.
    /// </summary>
    static void TryOn(Game game, EquipTransUIDialog wardrobe, int place)
    {
        game.Screen.Run(0.5f);
        game.Screen.Tap(wardrobe.c_content_trans.Transform.Child(place).GameObject);
    }

    /// <summary>As if a chest held it.</summary>
    static void Find(Game game, int look, bool wears_at_once)
    {
        // The news of a look is pushed to the client, so its channel must be signed in before the
        // server acts.
        game.Until(() => NotifyService.Instance.IsSignedIn);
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
        using (var game = new Game(folder.Path, grown: 1).Enter())
        {
            var wardrobe = OpenWardrobe(game);
            Assert.True(wardrobe.c_text_unequipped.GameObject.Active);
            TryOn(game, wardrobe, 7);
            // A locked look can be selected, but the wardrobe then shows the unlock text in place
            // of the button that would put it on.
            Assert.Equal((108, true, false), (wardrobe.GetCurrentSelect(), wardrobe.c_text_unlock.GameObject.Active, wardrobe.c_button_trans.GameObject.Active));
            Assert.DoesNotContain("dawnwing", OnStage);
            TryOn(game, wardrobe, 0);
            game.Tap(wardrobe, "Button_Trans");
            game.Until(() => wardrobe.c_text_equipped.GameObject.Active);
            Assert.Contains("knotty-club", OnStage);
            game.Screen.Run(2);
            game.Tap(wardrobe, "button_close");
            game.Screen.Run(1);
        }
        // No age is given this time: the hero and his look come from the folder.
        using var again = new Game(folder.Path).Enter();
        Assert.Contains("knotty-club", OnStage);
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
        // Trying the look on is enough to clear the mark; it need not be worn.
        Assert.False(mark.Active);

        game.Tap(wardrobe, "Toggle_auto_change");
        Game.Dialogs.RemoveAllPopUp();
        // With the toggle switched and the dialogs closed, the next look must reach the figure
        // without a tap. The server is asked as well, since the figure alone shows only the
        // client's side.
        Find(game, 108, wears_at_once: true);
        Assert.Contains("dawnwing", OnStage);
        Assert.Equal(108, game.OnServer(player => Wardrobe.LookOf(player, WEAPON)));
    }

    [Fact]
    public void Every_look_has_its_part_for_the_figure()
    {
        using var game = new Game().Enter();
        var looks = EquipmentIconConfig.ConfigMap.Values.Where(x => Pieces.HaveTrans((EquipType)x.equip_type)).ToList();
        // All on an empty list would pass, so the count makes sure that the looks were really
        // found.
        Assert.Equal(40, looks.Count);
        Assert.All(looks, x => Assert.NotNull(AvatarResObjManager.Instance.GetAvatar(AvatarResManager.GetAvatarPrefabPath(x.avatar_path))));
    }
}

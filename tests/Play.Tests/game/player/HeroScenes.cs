/*
 * Checks the hero's figure on its stage: clothes, wings, animations, turning by drag, and the
 * numbers for his strength. Most tests skip the server: they write into a manager and then raise
 * the matching client event, which makes the figure or the page follow. The order matters, since
 * the event comes with the new state already in place. Two tests go through the config tables
 * instead, to find pieces and bones that don't fit together.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>The hero on his stage, what he wears, and how strong he is.</summary>
public sealed class HeroScenes : IDisposable
{
    /// <summary>
    /// The test library makes a new instance for each test, so each one enters a game of its own,
    /// and Dispose ends it.
    /// </summary>
    readonly Game _game = new Game().Enter();

    /// <summary>
    /// Stage and Figure are looked up at each use, so a test never holds on to a figure that has
    /// since been replaced.
    /// </summary>
    static AvatarFieldManager Stage => AvatarFieldManager.Standing!;
    static RoleBase Figure => Stage.Role_Base!;

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Puts on a piece without asking the server. The type comes from the icon's row, and the piece
    /// takes the place of any other of that type. It has to be in the map before the event is
    /// raised, because the event carries only the type and an id, not the piece.
    /// </summary>
    static Equipment Wear(int icon)
    {
        var row = EquipmentIconConfig.Get(icon)!;
        var piece = new Equipment().Initialize(new MsgUserEquipment { equip_type = (EquipType)row.equip_type, icon = icon, basic_attribute = "1#5|2#100|3#12|4#2" })!;
        UserEquipmentManager.Instance._equipment_map[piece.Equip_Type] = piece;
        ClientEventManager.Instance.Update(ClientEventDef.EQUIPMENT_CHANGE, new { type = piece.Equip_Type, candidate_id = 1 });
        return piece;
    }

    /// <summary>What the figure is made of, without the body.</summary>
    static string Worn => string.Join(' ', Below(Figure.Transform).Select(x => x.Name).Where(x => x != "Base_Bone").Order());

    [Fact]
    public void What_the_player_wears_shows_on_the_figure()
    {
        const string BARE = "bare-feet bare-hands bare-main-weapon bare-off-hand starter-clothes";
        Assert.Equal(BARE, Worn);
        var changed = new List<object?>();
        ClientEventManager.Instance.Attach(ClientEventDef.AVATAR_UPDATE_PART, changed.Add);
        // Kept to prove that changing the weapon leaves the other parts alone: the hands must be
        // the very same object afterwards, not a new one of the same name.
        var hands = Figure.Transform.Find("bare-hands");
        Wear(103);
        Wear(103); // the same look again
        Wear(303); // helmets never show
        // Three changes but a single event: the repeated sword has the same look, and a helmet has
        // none on the figure.
        Assert.Equal([EquipType.MAIN_WEAPON], changed);
        Assert.Equal("1-main-weapon-leaf-sword bare-feet bare-hands bare-off-hand starter-clothes", Worn);
        Assert.Same(hands, Figure.Transform.Find("bare-hands"));
        var skins = new List<FigureSkin>();
        Figure.GameObject.GetAllBelow(skins);
        // A skin with a missing bone would not follow the skeleton, so every part must have found
        // all of its own.
        Assert.All(skins, x => Assert.DoesNotContain(null, x.Bones));

        // A whole attire hides the separate parts. The club put on meanwhile stays unseen, and
        // shows once the attire is taken off again.
        FashionAttireManager.Instance._equipped_id = 1;
        ClientEventManager.Instance.Update(ClientEventDef.FASHION_ATTIRE_CHANGE_SUCCESS);
        Wear(101);
        Assert.Equal("", Worn);
        FashionAttireManager.Instance._equipped_id = 0;
        ClientEventManager.Instance.Update(ClientEventDef.FASHION_ATTIRE_CHANGE_SUCCESS);
        Assert.Equal("1-main-weapon-knotty-club bare-feet bare-hands bare-off-hand starter-clothes", Worn);
    }

    [Fact]
    public void The_hero_looks_up_while_the_page_comes_in_and_never_again()
    {
        var head = Figure.Animator!.Transform.Find("body/head")!;
        Assert.True(Raised() < -5);
        _game.Until(() => Raised() > 5, 2, "The look upwards");
        _game.Until(() => Stage.IsPlaying("zhujue_idle2"), 2, "The rest");
        // Leaves the page and comes back. After one frame the hero must still be at rest, so the
        // look upwards doesn't start again.
        MainUIScene.Instance!.ShowPage(FunctionType.HOME);
        MainUIScene.Instance.ShowPage(FunctionType.HERO);
        _game.Screen.Step();
        Assert.True(Stage.IsPlaying("zhujue_idle2"));

        // Turns the angle into a signed one, so that tilts to either side of zero can be compared:
        // 350 becomes -10, while 10 stays 10.
        float Raised() => MathF.IEEERemainder(head.LocalAngles.Z, 360);
    }

    /// <summary>Both fly as the first piece of their chests, so they need the same picture.</summary>
    [Fact]
    public void A_piece_whose_flight_is_cut_short_stands_in_its_slot_all_the_same()
    {
        // Both pieces are put on while the array is built, before the loop begins. The two events
        // then follow with no frame between them, so the second arrives while the first flight has
        // barely begun.
        foreach (var piece in new[] { Wear(103), Wear(303) })
            ClientEventManager.Instance.Update(ClientEventDef.EQUIPMENT_CHANGE, new EquipmentChange(piece.Equip_Type, 1));
        _game.Screen.Run(1);
        Assert.All(["main_weapon", "helmet"], x => Assert.True(Game.Element(Game.Element(MainUIScene.Instance!, "EquipmentItem_" + x), "Image_icon").GameObject.Active));
    }

    [Fact]
    public void Wings_show_as_soon_as_they_can_be_had()
    {
        // Wings are equipped here while the feature is still locked, so nothing shows. The
        // unlocking alone must bring them out, with no second change of type.
        UserWingsManager.Instance.Now_Equipped = GameProperty.IGNORE_DODGE;
        ClientEventManager.Instance.Update(ClientEventDef.WINGS_TYPE_CHANGE);
        Assert.DoesNotContain("wings", Worn);
        FuncUnlockManager.Instance.SetState(FunctionType.WINGS, FuncOpenState.UnlockAndShow);
        ClientEventManager.Instance.Update(ClientEventDef.FUNC_UNLOCK, FunctionType.WINGS);
        Assert.Contains("wings-4-butterfly", Worn);
        UserWingsManager.Instance.Now_Equipped = GameProperty.IGNORE_STUN;
        ClientEventManager.Instance.Update(ClientEventDef.WINGS_TYPE_CHANGE);
        Assert.Contains("wings-6-dusk", Worn);
        Assert.DoesNotContain("butterfly", Worn);
    }

    [Fact]
    public void A_drag_turns_the_hero_a_degree_a_pixel_and_a_tap_wakes_him()
    {
        _game.Until(() => Stage.IsPlaying("zhujue_idle2"));
        Assert.Equal(180, Figure.Transform.LocalAngles.Y);
        // Thirty pixels take the angle from 180 to 150. The rest animation goes on, because a drag
        // must not count as a tap.
        Drag(30);
        Assert.Equal(150, Figure.Transform.LocalAngles.Y, 2);
        Assert.True(Stage.IsPlaying("zhujue_idle2"));
        // Press and release without a move is a tap: it starts another animation, which gives way
        // to the rest again within 2.6 seconds.
        Drag(0);
        Assert.True(Stage.IsPlaying("zhujue_idle3"));
        _game.Screen.Run(2.6f);
        Assert.True(Stage.IsPlaying("zhujue_idle2"));

        Figure.Transform.LocalAngles = new Vector3(0, 90, 0); // his edge
        _game.Screen.Step();
        Assert.Contains(_game.Screen.Drawn, x => x == Figure.GameObject);
        Assert.True(Figure.TryGetBindPoint(BindPointType.FEET, out var feet) && !Figure.TryGetBindPoint(BindPointType.HEAD, out _));
        FashionAttireManager.Instance._equipped_id = 1;
        ClientEventManager.Instance.Update(ClientEventDef.FASHION_ATTIRE_CHANGE_SUCCESS);
        // The attire brings a new body, so the point for the feet has to be a different one, and
        // alive, not the one found before.
        Assert.True(Figure.TryGetBindPoint(BindPointType.FEET, out var new_feet) && new_feet != feet && new_feet.IsAlive());

        // Starts 200 above the figure's screen point and runs a frame after each press, move and
        // release, so that each is seen by itself.
        void Drag(float way)
        {
            var at = Stage.GetAvatarScreenPoint() + new Vector2(0, 200);
            _game.Screen.Press(at);
            _game.Screen.Step();
            if (way != 0) _game.Screen.Move(at + new Vector2(way, 0));
            _game.Screen.Step();
            _game.Screen.Release();
            _game.Screen.Step();
        }
    }

    [Fact]
    public void The_first_figure_to_leave_gives_the_stage_back()
    {
        var own = Figure.Transform.Parent!.GameObject;
        var (one, other) = (new GameObject("one"), new GameObject("other"));
        one.Add<RoleBase>();
        other.Add<RoleBase>();
        // The player's own figure is hidden while others stand. It returns as soon as one of them
        // is switched off, even though the other is still there.
        Assert.False(own.Active);
        one.Active = false;
        Assert.True(own.Active);
        other.Destroy();
    }

    [Fact]
    public void Every_animation_finds_the_bones_it_moves()
    {
        // Looks up every named path of every animation in the attire's body, from the Animator
        // down. A bone renamed in only one of the two fails here.
        foreach (var attire in FashionAttireConfig.ConfigMap.Values)
        {
            var body = AvatarResObjManager.Instance.GetAvatar($"Assets/Res/BundleRes/Prefabs/{AvatarConfig.Get(attire.avatar_id)!.Prefab}.prefab")!;
            var rig = body.GetBelow<Animator>(inactive: true)!.Transform;
            foreach (var type in Enum.GetValues<AvatarType>())
                Assert.All(attire.GetAnimatorController(type)!.Paths.Where(x => x != ""), x => Assert.NotNull(rig.Find(x)));
        }
        // Only types listed in Has_Avatar_Set are drawn on the figure, so only their rows need a
        // prefab that loads.
        Assert.All(EquipmentIconConfig.ConfigMap.Values.Where(x => AvatarResManager.Has_Avatar_Set.Contains((EquipType)x.equip_type)),
            x => Assert.NotNull(AvatarResObjManager.Instance.GetAvatar(AvatarResManager.GetAvatarPrefabPath(x.avatar_path))));
    }

    /// <summary>The body itself has neither arms nor legs.</summary>
    [Fact]
    public void All_clothes_have_sleeves_and_legs() =>
        Assert.All(EquipmentIconConfig.ConfigMap.Values.Where(x => x.equip_type == (int)EquipType.CLOTHES), x =>
        {
            var look = AvatarResObjManager.Instance.GetAvatar(AvatarResManager.GetAvatarPrefabPath(x.avatar_path))!.GetBelow<FigureSkin>(inactive: true)!;
            // The set is the least that is needed; clothes may move further bones as well.
            Assert.Superset(new HashSet<string> { "arm-far", "leg-far", "leg-near" }, look.Parts.Select(part => part.Bone).ToHashSet());
        });

    [Fact]
    public void The_four_values_wait_until_every_feature_has_told_its_share()
    {
        var hero = User.Instance.Property_Manager!;
        // Before all shares are in, the bar stays empty and doesn't show a number that is still
        // too low.
        Assert.Equal((false, ""), (hero.Is_Initialized, Health()));
        _game.Until(() => hero.Is_Initialized);
        _game.Screen.Run(0.1f);
        Assert.Equal(NumberText.Of(hero.GetHp()), Health());

        static string Health() => Game.TextOf(Game.Element(UITemplate.Standing<MainUIScene>()!, "MainPropertyBar_hp"), "Text_value");
    }

    [Fact]
    public void A_new_piece_rolls_the_fight_power_and_a_second_one_takes_the_number_over()
    {
        _game.Until(UserTitleNewManager.Instance.IsReady);
        User.Instance.Property_Manager!.CheckIfInitialize();
        // Read after the properties are initialized, so that a later rise comes from the pieces
        // put on here.
        var before = User.Instance.Fight_Power;
        Wear(103);
        var number = Assert.Single(Numbers());
        _game.Screen.Run(1.2f);
        Wear(203);
        // The second piece comes while the first number is still on show. The same object must
        // carry on at full opacity, with no second one beside it.
        Assert.Same(number, Assert.Single(Numbers()));
        Assert.True(number.GetBelow<CanvasGroup>()!.Alpha == 1 && User.Instance.Fight_Power > before);
        _game.Screen.Run(2.9f);
        Assert.Empty(Numbers());

        // Counts only active ones, so a number that has been switched off but still hangs in the
        // layer is left out.
        static List<GameObject> Numbers() => Below(Game.Layer(LayerType.EFFECT)).FindAll(x => x.Active && x.Get<FightPowerUITpl>() is not null);
    }

    /// <summary>
    /// Takes the direct children only and copies them into a new list, so the parts' own bones
    /// don't show up among the names.
    /// </summary>
    static List<GameObject> Below(Transform place)
    {
        var all = new List<GameObject>();
        foreach (var child in place.Children) all.Add(child.GameObject);
        return all;
    }
}

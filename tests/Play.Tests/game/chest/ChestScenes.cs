/*
 * Plays the running client through taps and checks what the page, the decision dialog, the
 * managers and the server hold afterwards. A test starts from a signed-in game; Open brings a
 * piece and its dialog, Wear or a sale decides it, and the loops built on these go on until the
 * slots are in the state a test needs. Until lets the game run to a condition, Screen.Run lets it
 * run for some seconds. The Wire between client and server counts the requests and can change or
 * refuse the answers. To test a restart, dispose _game first and then assign Start() again, which
 * uses the same folder and the same Wire.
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

/// <summary>The heart of the game as a player taps it: the chest on the page, the decision, and the way to the slot.</summary>
public sealed class ChestScenes : IDisposable
{
    const string OPEN = ServerApi.SERVER_API_CHEST_EXTRACT_EQUIPMENT, WEAR = ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_CHANGE, SELL = ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_SELL;

    /// <summary>
    /// Belongs to the test and not to one game: a second Start gets the same path, and that is what
    /// makes it a restart and not a new player.
    /// </summary>
    readonly TempFolder _folder = new();
    readonly Wire _wire = new();
    Game _game;
    /// <summary>
    /// What the server said at the latest sign-in. Start's login hook overwrites it each time, so
    /// after a restart it holds the second answer.
    /// </summary>
    MsgUserGetResult? _signed_in;

    /// <summary>
    /// xUnit builds a new instance for each test, so each begins with its own folder, Wire and
    /// game.
    /// </summary>
    public ChestScenes() => _game = Start();

    /// <summary>
    /// These are looked up at every use and not kept in fields, because a restart replaces _game in
    /// the middle of a test.
    /// </summary>
    static MainUIScene Page => UITemplate.Standing<MainUIScene>()!;
    static UserEquipmentManager Pieces => UserEquipmentManager.Instance;
    static UserChestManager Chest => UserChestManager.Instance;
    static GetEquipmentUIDialog Decision => GetEquipmentUIDialog.Instance!;
    static bool IsDeciding => Game.Dialogs.IsShow(typeof(GetEquipmentUIDialog));
    static Animator Lid => Game.Element(Page, "Anim_chest").Get<Animator>()!;
    static long Boxes => UserMoneyManager.Instance.GetMoney(MoneyType.Box);

    public void Dispose()
    {
        // The game goes first, since it runs on the folder that is removed next.
        _game.Dispose();
        _folder.Dispose();
    }

    /// <summary>
    /// Hooks the login before the game enters, as the sign-in happens on the way in. The last 1.5
    /// seconds let the page settle before a test taps it.
    /// </summary>
    Game Start()
    {
        _wire.Change(ServerApi.SERVER_API_USER_LOGIN, reply =>
        {
            var stream = new CodedInputStream(reply);
            // The message stands behind a leading number, which has to be read to bring the stream
            // to it.
            stream.Read<uint>();
            _signed_in = stream.Read<MsgUserGetResult>();
            // The hook only listens: the client gets the same bytes.
            return reply;
        });
        var game = new Game(_folder.Path, answering: _wire.Carry).Enter();
        game.Screen.Run(1.5f);
        return game;
    }

    /// <summary>
    /// Waits for answers still under way before it taps. A test that wants a second tap to arrive
    /// before the answer must call Screen.Tap itself.
    /// </summary>
    void Tap(Component screen, string name)
    {
        _game.WaitForAnswers();
        _game.Screen.Tap(Game.Element(screen, name).GameObject);
    }

    /// <summary>
    /// Taps the chest and returns the piece to decide on, with the dialog open. If a piece is
    /// already waiting, that one is shown and no chest is spent.
    /// </summary>
    Equipment Open()
    {
        _game.Celebrate();
        Tap(Page, "Button_chest");
        _game.Until(() => IsDeciding, what: "The dialog");
        // A dialog that has just come up cannot be tapped yet; without this pause the next Tap
        // would throw.
        _game.Screen.Run(0.4f);
        return Pieces.GetNowDefaultCandidateEquipment()!;
    }

    /// <summary>
    /// Needs the open dialog. It suits only an empty slot: after a swap the dialog stays open with
    /// the old piece, and the wait for its closing would not end well.
    /// </summary>
    void Wear()
    {
        Tap(Decision, "Button_change");
        _game.Until(() => !IsDeciding);
        _game.Screen.Run(0.7f);
    }

    /// <summary>Wears what fits into empty slots until a piece comes whose slot is taken.</summary>
    Equipment OpenForTakenSlot(bool better)
    {
        // Returns with the dialog open and the piece undecided; the caller has to wear or sell it.
        while (true)
        {
            var piece = Open();
            var worn = Pieces.GetWearingEquipment(piece.Equip_Type);
            // The comparison with zero binds before the ==, so it reads (gain > 0) == better. With
            // better true, a gain of 12 is returned and one of 0 is sold; with better false, 0 or
            // -5 is returned and 12 is sold.
            if (worn is null) Wear();
            else if (FightPowerUtil.CalcReplaceEquipmentAddFightPower(worn, piece) > 0 == better) return piece;
            else
            {
                // Sold through the manager and not by the button, which would ask a question first
                // if the piece is better.
                Pieces.ConfirmSellEquipment();
                _game.Until(() => !IsDeciding);
                _game.Screen.Run(0.3f);
            }
        }
    }

    /// <summary>
    /// Ends with ten worn pieces and none waiting. Only a piece for an empty slot raises the count;
    /// one for a taken slot is sold, even if it is better.
    /// </summary>
    void FillSlots()
    {
        while (Pieces.GetAllEquipment().Count < 10)
        {
            if (!Pieces.HaveThisTypeEquipment(Open().Equip_Type)) Wear();
            else
            {
                Pieces.ConfirmSellEquipment();
                _game.Until(() => !IsDeciding);
                _game.Screen.Run(0.3f);
            }
        }
    }

    /// <summary>
    /// After the swap the dialog stays and offers the old piece, so the advice has to turn round:
    /// first the change button is the loud one, then the sell button.
    /// </summary>
    [Fact]
    public void The_dialog_tells_new_from_old_and_its_loud_button_is_the_better_choice()
    {
        OpenForTakenSlot(better: true);
        Assert.Equal((true, "New treasure!", ButtonWeight.Kind.Primary, ButtonWeight.Kind.Danger), Advice());
        Tap(Decision, "Button_change");
        _game.WaitForAnswers();
        _game.Screen.Run(0.6f);
        Assert.Equal((false, "Your old piece", ButtonWeight.Kind.Secondary, ButtonWeight.Kind.Primary), Advice());

        var effects = Game.Layer(LayerType.EFFECT).GameObject;
        Assert.True(effects.GetBelow<FightPowerUITpl>()!.Transform.LocalPosition.Y > 600); // above the dialog
        Assert.NotNull(effects.GetBelow<FloatingNumber>());
        // An alert has to clear the effects layer, or the numbers of the swap would lie over its
        // text.
        CommonAlertUIDialog.ShowAlert("Read me");
        _game.Screen.Run(0.3f);
        Assert.Equal((null, null), (effects.GetBelow<FightPowerUITpl>(), effects.GetBelow<FloatingNumber>()));

        // In this order: the "new" mark, the title, the weight of the change button, the weight of
        // the sell button.
        static (bool, string, ButtonWeight.Kind, ButtonWeight.Kind) Advice() => (
            Game.Element(Game.Element(Decision, "Equipment_candidate"), "new").GameObject.Active, Game.TextOf(Decision, "Text_title"),
            WeightOf(Game.Element(Decision, "Button_change")), WeightOf(Game.Element(Decision, "Button_sell")));

        // Reads the weight from what is drawn: the place of the button's present sprite in Faces
        // is taken as the Kind, so Faces must keep the order of the enum. A sprite that is not
        // among them gives -1.
        static ButtonWeight.Kind WeightOf(Transform button) => (ButtonWeight.Kind)button.Get<ButtonWeight>()!.Faces.IndexOf(button.Get<Image>()!.Sprite!);
    }

    [Fact]
    public void The_first_piece_comes_out_is_put_on_and_flies_to_its_slot()
    {
        // Five taps without waiting between them may ask the server only once and cost one chest.
        for (var i = 0; i < 5; i++) _game.Screen.Tap(Game.Element(Page, "Button_chest").GameObject);
        _game.Until(() => IsDeciding);
        Assert.Equal((99L, 1, "99"), (Boxes, _wire.Asked(OPEN), Game.TextOf(Page, "Text_chest")));
        // One step after the dialog has come up, a tap on it is still caught by a cover; 0.4
        // seconds later it gets through.
        _game.Screen.Step();
        Assert.Contains("cover", Assert.Throws<InvalidOperationException>(() => Tap(Decision, "Button_change")).Message); // the same finger was on the chest just now
        _game.Screen.Run(0.4f);
        var piece = Pieces.GetNowDefaultCandidateEquipment()!;
        Assert.Equal("Put on", Game.TextOf(Decision, "Text_change"));
        // With an empty slot there is no worn piece to compare with or to sell, so these three
        // stay hidden.
        Assert.Equal([false, false, false], new[] { "Button_sell", "Toggle_auto_sell", "Panel_Wearning" }.Select(x => Game.Element(Decision, x).GameObject.Active));
        // A tap beside the dialog must not close it.
        _game.TapDark();
        Assert.True(IsDeciding);

        Tap(Decision, "Button_change");
        // A second tap before the answer; the count of WEAR below must still be 1.
        _game.Screen.Tap(Game.Element(Decision, "Button_change").GameObject);
        _game.Until(() => Pieces.HaveThisTypeEquipment(piece.Equip_Type));
        _game.Until(() => Flying is not null);
        var slot = Game.Element(Page, "EquipmentItem_" + piece.Equip_Type.ToString().ToLowerInvariant());
        var from = Flying!.Position;
        Assert.InRange(Vector3.Distance(from, Game.Element(Page, "image_candidate_equipment").Position), 0, 30);
        var last = from;
        // Once the image is inactive Flying gives null, so the last place has to be noted while it
        // is still on its way.
        while (Flying is { } image)
        {
            last = image.Position;
            _game.Screen.Step();
        }
        // The image has to vanish at its slot, within a twentieth of the whole way: if it set out
        // 400 away, at most 20 may be left.
        Assert.InRange(Vector3.Distance(last, slot.Position), 0, Vector3.Distance(from, slot.Position) / 20);
        Assert.Equal((1, false, true), (_wire.Asked(WEAR), IsDeciding, Lid.IsIn("Idle")));
        Assert.Equal("Lv.1", Game.TextOf(slot, "Text_desc"));

        // the server adds up the same
        var power = User.Instance.Fight_Power;
        // The client's own sum was noted before the restart. The new sign-in brings the server's
        // figure, so the two are reckoned independently and must agree.
        _game.Dispose();
        _game = Start();
        Assert.Equal(power, _signed_in!.fight_power);
        Assert.Equal(User.Instance.Fight_Power_String, Game.TextOf(Page, "Text_fight_power"));
    }

    /// <summary>
    /// The image now on its way to a slot, or null. The "is var" part always matches and only gives
    /// the children a name.
    /// </summary>
    static Transform? Flying => Game.Element(Page, "fly_equip_root").Children is var images && First(images) is { } image ? image : null;

    /// <summary>
    /// Inactive children are passed over, so null means that nothing is flying, even if images are
    /// there.
    /// </summary>
    static Transform? First(ChildWalk images)
    {
        foreach (var image in images)
            if (image.GameObject.Active) return image;
        return null;
    }

    /// <summary>
    /// With the toggle on, one tap on the change button both wears the new piece and sells the old
    /// one. The second tap must add neither a swap nor a sale, for a second sale could hit the
    /// wrong piece.
    /// </summary>
    [Fact]
    public void The_old_piece_is_sold_with_the_swap_and_never_the_new_one()
    {
        var piece = OpenForTakenSlot(better: true);
        // Noted before the swap, to recognise the new piece in the slot afterwards.
        var hp = piece.GetBaseProperty(GameProperty.HP);
        // The arrow must be shown exactly when the new piece has more health than the worn one;
        // the > binds before the ==.
        Assert.True(Game.Element(Decision, "Equipment_candidate").FindDeep("attribute_health")!.FindDeep("Image_up")!.GameObject.Active == hp > Pieces.GetWearingEquipment(piece.Equip_Type)!.GetBaseProperty(GameProperty.HP));
        Tap(Decision, "Toggle_auto_sell");
        _game.Screen.Run(0.2f);
        // OpenForTakenSlot may have worn and sold pieces on its way, so only the difference from
        // here on counts.
        var (wears, sales) = (_wire.Asked(WEAR), _wire.Asked(SELL));
        Tap(Decision, "Button_change");
        _game.Screen.Tap(Game.Element(Decision, "Button_change").GameObject);
        _game.Until(() => !IsDeciding);
        Assert.Equal((hp, wears + 1, sales + 1), (Pieces.GetWearingEquipment(piece.Equip_Type)!.GetBaseProperty(GameProperty.HP), _wire.Asked(WEAR), _wire.Asked(SELL)));
    }

    [Fact]
    public void Something_better_is_sold_only_after_a_question()
    {
        OpenForTakenSlot(better: true);
        Tap(Decision, "Button_sell");
        _game.Screen.Run(0.4f);
        var question = EquipSellConfirmUIDialog.Instance!;
        Assert.True(question.IsShow());
        // Cancel closes the question alone: the decision and its piece are still there.
        Tap(question, "Button_cancel");
        _game.Screen.Run(0.8f);
        Assert.True(IsDeciding && Pieces.HaveCandidateEquipment());

        Tap(Decision, "Button_sell");
        _game.Screen.Run(0.4f);
        // Ticked before the confirmation, this keeps the question away the next time, which the
        // second half of the test checks.
        Tap(question, "Toggle_tip");
        Tap(question, "Button_confirm");
        // Both dialogs are gone right after the tap, while the piece itself goes only when the
        // sale is through, so that is waited for separately.
        Assert.Equal(0, Game.Dialogs.GetPopCount());
        _game.Until(() => !Pieces.HaveCandidateEquipment());
        _game.Screen.Run(0.5f);

        // Again a better piece, since only such a one would bring up the question.
        OpenForTakenSlot(better: true);
        Tap(Decision, "Button_sell");
        _game.Until(() => !IsDeciding);
        Assert.False(question.IsShow());
    }

    /// <summary>Killed after the tap, the game comes back with the open chest.</summary>
    [Fact]
    public void An_opening_survives_everything()
    {
        Tap(Page, "Button_chest");
        _game.Until(Pieces.HaveCandidateEquipment);
        // The page is left as soon as the piece has arrived, and the dialog has to come up all the
        // same.
        Page.ShowPage(FunctionType.ADVENTURE);
        _game.Until(() => IsDeciding);
        _game.Screen.Run(0.4f);
        // Closing is no decision: the piece stays, and the lid keeps showing that one is waiting.
        Tap(Decision, "Button_close");
        Page.ShowPage(FunctionType.HERO);
        _game.Screen.Run(1);
        Assert.True(Lid.IsIn("haveCandidate"));

        _game.Dispose();
        _game = Start();
        Assert.Equal((true, true, 99L, false), (Lid.IsIn("haveCandidate"), Pieces.HaveCandidateEquipment(), Boxes, IsDeciding));
        // The tap shows the waiting piece again, so the count of chests stays at 99.
        Open();
        Assert.Equal(99, Boxes);
    }

    /// <summary>
    /// The client does not trust its own idea of a refused swap. It says so, pulls all pieces, and
    /// ends with the piece worn and the lid at rest.
    /// </summary>
    [Fact]
    public void What_is_refused_is_read_anew()
    {
        var piece = Open();
        _wire.Refuse(WEAR);
        Tap(Decision, "Button_change");
        _game.Until(() => Game.Toast.Length > 0);
        _game.Until(() => _wire.Asked(ServerApi.SERVER_API_EQUIPMENT_PULL_ALL) > 0 && !IsDeciding); // the server had put it on
        _game.Screen.Run(0.2f);
        Assert.Equal((true, true), (Pieces.HaveThisTypeEquipment(piece.Equip_Type), Lid.IsIn("Idle")));
    }

    [Fact]
    public void A_refused_sale_is_read_anew_without_a_word()
    {
        // A piece that is no better is sold without a question, so one tap is enough here.
        OpenForTakenSlot(better: false);
        // The test ends by asking for an empty toast, which an older message would spoil.
        _game.Screen.Run(3); // older messages have gone
        _wire.Refuse(SELL);
        Tap(Decision, "Button_sell");
        _game.Until(() => !IsDeciding); // the server had sold it
        Assert.Equal(("", 1, false), (Game.Toast, _wire.Asked(ServerApi.SERVER_API_EQUIPMENT_PULL_ALL), Pieces.HaveCandidateEquipment()));
    }

    [Fact]
    public void Closed_in_the_middle_of_a_batch_nothing_is_sold_unseen()
    {
        // The first argument is the quality asked for. No piece reaches 44 in these tests, so this
        // one is on its way to being sold when the game is closed.
        Chest.StartDelegate(44, false, false, false, false, false, 0, 0, false, false, 1, false);
        _game.Until(Pieces.HaveCandidateEquipment);
        // Noted before the end: the health identifies the piece, and the server's count of chests
        // is what the client must show after the restart.
        var (piece, boxes) = (Pieces.GetNowDefaultCandidateEquipment()!.Basic_Dictionary[GameProperty.HP], _game.OnServer(x => x.Money(MoneyType.Box)));
        _game.Dispose();
        _game = Start();
        // Long enough for a batch that was still running to sell its piece.
        _game.Screen.Run(5);
        Assert.Equal((false, piece, boxes), (Chest.Is_Auto_Openning, Pieces.GetNowDefaultCandidateEquipment()?.Basic_Dictionary[GameProperty.HP], Boxes));
    }

    /// <summary>Pieces that cannot be read are left out; with none left the chest stays closed.</summary>
    [Fact]
    public void An_unreadable_piece_closes_the_chest_quietly()
    {
        _game.Expect("A piece of equipment cannot be read");
        // The only piece in the answer, so nothing is left to decide once it has been dropped.
        var broken = new MsgUserExtractEquipmentsResult { extract_equipment_result = [new() { candidate_id = 1, equip_type = EquipType.RING, quality = QualityType.QUALITY_1, basic_attribute = "1#5|2#5|3#5" }] };
        // Replaces the server's answer altogether; the client sees only the broken piece.
        _wire.Change(OPEN, _ => ServerReply.Success(broken));
        Tap(Page, "Button_chest");
        _game.Until(() => _game.Said.Exists(x => x.Contains("cannot be read")));
        _game.Screen.Run(1.5f);
        Assert.Equal((0, true), (Game.Dialogs.GetPopCount(), Lid.IsIn("Idle")));
    }

    /// <summary>Full slots: what fails is sold, what passes stops the chest, and after the decision it goes on until the chests are gone.</summary>
    [Fact]
    public void The_chest_opens_by_itself_until_it_is_empty()
    {
        FillSlots();
        Begin(quality: 44);
        var boxes = Boxes;
        // At 44 each piece fails and is sold, so two more chests must go without a dialog, for
        // example from 80 to 78.
        _game.Until(() => Boxes <= boxes - 2, 40, "The second batch");
        Assert.False(IsDeciding);
        // Leaving the page and coming back must neither end the automatic opening nor lose the
        // animation of its button.
        Page.ShowPage(FunctionType.HOME);
        Page.ShowPage(FunctionType.HERO);
        Assert.True(Game.Element(Page, "Button_delegate").Get<Animator>()!.IsIn("Delegate"));
        _game.Screen.Step();
        // While the chest opens by itself, a tap on it means stop and opens nothing.
        Tap(Page, "Button_chest");
        Assert.Equal((false, Lang.Get("CHEST_DELEGATE_STOPPED")), (Chest.Is_Auto_Openning, Game.Toast));
        _game.Screen.Run(5);
        Assert.True(Pieces.HaveCandidateEquipment()); // left to the player
        // Cleared away, so that the second run begins without a waiting piece.
        Pieces.ConfirmSellEquipment();
        _game.Until(() => !Pieces.HaveCandidateEquipment());

        // At 1 a piece passes at once and the chest has to stop for the player.
        Begin(quality: 1);
        _game.Until(() => IsDeciding, 20);
        boxes = Boxes;
        _game.Screen.Run(5);
        // Five seconds without a decision must not cost a chest.
        Assert.Equal(boxes, Boxes);
        // The sale is the decision that sets the next batch going, without another StartDelegate.
        Pieces.ConfirmSellEquipment();
        _game.Until(() => Boxes < boxes && IsDeciding, 20, "The next batch");
        Assert.True(Chest.Is_Auto_Openning);

        static void Begin(int quality) => Chest.StartDelegate(quality, false, false, false, false, false, 0, 0, false, false, 1, false);
    }

    /// <summary>The server may have a piece that the client does not know of.</summary>
    [Fact]
    public void A_refused_chest_shows_what_waits_and_else_ends_the_automatic_opening()
    {
        // The server opens the chest although the client is told no, so a piece is waiting there
        // and the dialog has to show it.
        _wire.Refuse(OPEN);
        Begin();
        _game.Until(() => IsDeciding, 10);

        _game.Dispose();
        // Another folder makes this a new player, and the request is refused without the Wire.
        // Here no piece is waiting, so the automatic opening has to end.
        _game = new Game(Directory.CreateDirectory(Path.Combine(_folder.Path, "second")).FullName, refusing: path => path == OPEN).Enter();
        Begin();
        _game.Until(() => !Chest.Is_Auto_Openning, 10);

        static void Begin() => Chest.StartDelegate(1, false, false, false, false, false, 0, 0, false, false, 1, false);
    }

    [Fact]
    public void What_the_chest_found_behind_another_page_asks_when_he_is_back()
    {
        Page.ShowPage(FunctionType.HOME);
        Chest.StartDelegate(1, false, false, false, false, false, 0, 0, false, false, 1, false);
        _game.Until(Pieces.HaveCandidateEquipment);
        // Time enough for the dialog to come up on the wrong page, if it did not wait for the way
        // back.
        _game.Screen.Run(4);
        Assert.False(IsDeciding);
        Page.ShowPage(FunctionType.HERO);
        _game.Until(() => IsDeciding, 5);
    }

    [Fact]
    public void What_the_chest_found_by_itself_waits_until_nothing_else_is_open()
    {
        var reading = MailUIDialog.Instance!;
        // Any open dialog holds the decision back; it comes by itself soon after this one is
        // closed.
        Game.Dialogs.AddPopUp(reading);
        Chest.StartDelegate(1, false, false, false, false, false, 0, 0, false, false, 1, false);
        _game.Until(Pieces.HaveCandidateEquipment);
        _game.Screen.Run(4);
        Assert.False(IsDeciding);
        reading.CloseDialog();
        _game.Until(() => IsDeciding, 3);
        // Once the player has closed the decision, it must not come up again by itself.
        Decision.CloseDialog();
        _game.Screen.Run(3);
        Assert.False(IsDeciding);
    }

    [Fact]
    public void A_grown_chest_waits_for_its_player_and_is_celebrated_once()
    {
        FillSlots();
        _game.Screen.Run(1);
        _game.Celebrate(); // the last sale may have opened something
        _game.OnServer(x => x.GiveSilently("1#1#1000"));
        for (var stars = 1; stars <= 3; stars++)
        {
            // The gift was made on the server, so each round waits until the client has the coins,
            // and then until the star is counted, before the next one.
            _game.Until(() => UserMoneyManager.Instance.GetMoney(MoneyType.Coin) > 300);
            Chest.ChestStarUp();
            _game.Until(() => Chest.GetChestStar() == stars);
        }
        Chest.ChestLevelUp();
        _game.Screen.Run(1);
        Assert.False(Lid.IsIn("Grow")); // it has only begun
        // The chest reaches its new level while the player is elsewhere, and the opening starts
        // there too. Back on the page, the celebration has to come before the next chest.
        Page.ShowPage(FunctionType.ADVENTURE);
        _game.Until(() => Chest.GetChestLevel() == 2, 40, "The next level");
        Chest.StartDelegate(44, false, false, false, false, false, 0, 0, false, false, 1, false);
        Page.ShowPage(FunctionType.HERO);
        _game.Until(() => Lid.IsIn("Grow"), 20, "The celebration");
        // Counted once the celebration has begun: three seconds later no chest may be gone, and
        // only after that does the count fall.
        var boxes = Boxes;
        _game.Screen.Run(3);
        Assert.Equal(("Chest level 2!", Lang.Get("QUALITY_10"), boxes), (Game.TextOf(Page, "Text_grown"), Game.TextOf(Page, "Text_new_quality"), Boxes));
        _game.Until(() => Boxes < boxes, 10, "The next chest");
        Assert.False(Chest.Has_Grown);
    }

    /// <summary>Fifty taps get through what keeps them off.</summary>
    [Fact]
    public void Who_leaves_the_page_under_a_new_title_finds_it_whole_again()
    {
        ClientEventManager.Instance.Update(ClientEventDef.UPGRADE_TITLE, new List<string> { "1#2#10" });
        // The page is left in the same moment, before the celebration has got anywhere, and must
        // not come back still celebrating.
        Page.ShowPage(FunctionType.GUILD); // somebody has taken him in
        Game.Dialogs.RemoveAllPopUp();
        Page.ShowPage(FunctionType.HERO);
        Assert.False(Page.GetPage<MainPageHeroUITpl>(FunctionType.HERO)!.Is_Celebrating);

        // The second round leaves later, 1.5 seconds in. The title dialog has to be shown then,
        // and the layer that stops taps has to be off.
        ClientEventManager.Instance.Update(ClientEventDef.UPGRADE_TITLE);
        _game.Screen.Run(1.5f);
        Page.ShowPage(FunctionType.ADVENTURE);
        _game.Screen.Run(0.5f);
        Assert.True(Game.Dialogs.IsShow(typeof(TitleSuccessUIDialog)) && !EventStopLayerManager.Instance.IsOn);
        Game.Dialogs.RemoveAllPopUp();
        Page.ShowPage(FunctionType.HERO);
        _game.Screen.Run(1);
        Assert.False(Page.GetPage<MainPageHeroUITpl>(FunctionType.HERO)!.Is_Celebrating);
        // A real tap that opens its dialog proves that nothing covers the page any more.
        Tap(Page, "Button_detail");
        _game.WaitFor<PropertyDetailUIDialog>();
    }

    /// <summary>Rewards first, then the page makes room for the hero, and comes back.</summary>
    [Fact]
    public void A_new_title_has_the_page_to_itself()
    {
        var events = ClientEventManager.Instance;
        events.Update(ClientEventDef.GET_REWARD_FINSH);
        events.Update(ClientEventDef.UPGRADE_TITLE, new List<string> { "1#2#10" });
        Assert.True(Game.Dialogs.IsShow(typeof(CommonAwardItemAutoUIDialog)));
        // While the rewards are open the page keeps its pieces; only the next finished event lets
        // the celebration begin.
        _game.Screen.Run(1.5f);
        var pieces = Game.Element(Page, "canvas_function").GameObject;
        Assert.True(pieces.Active);
        events.Update(ClientEventDef.GET_REWARD_FINSH);
        Assert.Equal(0, Game.Dialogs.GetPopCount());
        _game.Screen.Run(1.5f);
        // The page is cleared for the hero, and within the next seven seconds it is back, with the
        // title dialog over it.
        Assert.False(pieces.Active);
        _game.Screen.Run(7);
        Assert.True(pieces.Active && Game.Dialogs.IsShow(typeof(TitleSuccessUIDialog)));
        // Closes the title dialog, which would otherwise keep the next tap off the page.
        _game.TapDark();
        _game.Screen.Run(0.5f);
        Tap(Page, "Button_detail");
        _game.Screen.Run(0.4f);
        Assert.Equal(Game.TextOf(Page, "Text_fight_power"), User.Instance.Fight_Power_String);
        Assert.Equal(NumberText.Of(User.Instance.Property_Manager!.GetHp()), Game.TextOf(Game.Element(PropertyDetailUIDialog.Instance!, "Property_hp"), "Text_value"));
    }
}

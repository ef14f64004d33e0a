/*
 * Follows what the server gives a player until the client shows it, keeps it and reckons with it.
 * A test makes its own Game, sends requests through GameService as the client does, and lets the
 * screen run with Until until the answer has arrived. The results are read from the client's
 * standing managers and dialogs, so they are valid only while that Game lives. One test opens two
 * games in turn on the same folder, and the first has to be disposed before the second starts.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>What the player owns and is called, from the server's gift to the next sign-in.</summary>
public sealed class PlayerScenes
{
    /// <summary>
    /// Open names the dialogs in this order.
    /// </summary>
    static readonly Type[] Awards = [typeof(CommonAwardItemUIDialog), typeof(CommonAwardItemAutoUIDialog)];

    [Fact]
    public void Gifts_are_shown_as_their_reason_wants_it()
    {
        using var game = new Game().Enter();
        game.Until(() => NotifyService.Instance.IsSignedIn);
        var fish = new List<object?>();
        ClientEventManager.Instance.Attach(ClientEventDef.FISH_SELL_HOOK_FISH_REWARD, fish.Add);
        // The expected text is the dialog's name and its number of cells, or empty for no dialog.
        // The same two stacks, 100 and 50 diamonds, fill two cells for a gift code but only one
        // for mail.
        foreach (var (reason, shown) in new[]
        {
            (ReasonId.GIFT_CODE, "CommonAwardItemUIDialog 2"), (ReasonId.MAIL, "CommonAwardItemUIDialog 1"), (ReasonId.CHEST_RANDOM_ITEM, "CommonAwardItemAutoUIDialog 2"),
            (ReasonId.OPEN_BOX, ""), (ReasonId.NEW_SERVER_ACT_TASK_REWARD_1, "CommonAwardItemUIDialog 2"), ((ReasonId)375, ""), (ReasonId.FISH_SELL_HOOK_FISH, ""),
        })
        {
            var diamonds = UserMoneyManager.Instance.GetMoney(MoneyType.Diamond);
            var given = false;
            // Attached before the request, so a dialog that pops up for this gift finds the 150
            // diamonds counted already.
            ClientEventManager.Instance.Attach(ClientEventDef.ADD_POP_UP_DIALOG, CountsAlready);
            GameService.ServerPost(ServerApi.SERVER_API_DEV_TEST_ADD_THING, new() { ["things"] = "1#2#100|1#2#50", ["reason"] = (int)reason }, () => given = true);
            game.Until(() => given && UserMoneyManager.Instance.GetMoney(MoneyType.Diamond) == diamonds + 150, 5, reason.ToString());
            // Where no dialog is expected, this condition holds at once. The further 0.3 seconds
            // are what would reveal one that comes late.
            game.Screen.RunUntil(() => Open() == shown, 2); // the gift itself comes behind the new totals
            game.Screen.Run(0.3f);
            // The reason stands on both sides only so that a failure tells which one it was.
            Assert.Equal((reason, shown), (reason, Open()));
            foreach (var award in Awards) PopUpManager.Instance.RemovePopUp(award);
            game.Screen.Run(0.5f);
            // Each round has its own handler with its own old sum. Left attached, it would fail in
            // the next round, where the purse already holds 150 more.
            ClientEventManager.Instance.Detach(ClientEventDef.ADD_POP_UP_DIALOG, CountsAlready);

            void CountsAlready(object? _) => Assert.Equal(diamonds + 150, UserMoneyManager.Instance.GetMoney(MoneyType.Diamond));
        }
        // Over all the reasons the event came once, and with both stacks unmerged.
        Assert.Equal([100, 50], Assert.IsType<List<ThingBase>>(Assert.Single(fish)).Select(x => x.Count));

        static string Open() => string.Join(' ', Awards.Where(PopUpManager.Instance.IsShow).Select(x => $"{x.Name} {Cells(UITemplate.Standing(x)!)}"));

        // Cells that are switched off stay among the children, so only active ones are counted.
        static int Cells(UITemplate dialog)
        {
            var count = 0;
            foreach (var cell in Game.Element(dialog, "Panel_award").Children) count += cell.GameObject.Active ? 1 : 0;
            return count;
        }
    }

    [Fact]
    public void A_name_and_a_purse_outlive_client_and_server()
    {
        var folder = Directory.CreateTempSubdirectory("sprigchest-play-").FullName;
        using (var game = new Game(folder).Enter())
        {
            var renamed = 0;
            ClientEventManager.Instance.Attach(ClientEventDef.USER_RENAME, _ => renamed++);
            // Each callback adds its own figure, so the sum tells who was called: 1 from the event
            // and 10 from the first rename make 11. The second tap would add 100, the name of 1000
            // letters another 1000.
            User.Instance.Rename("<b>Bramble", () => renamed += 10);
            User.Instance.Rename("Twice", () => renamed += 100); // a second tap
            game.Until(() => renamed > 0);
            var old = User.Instance.Name;
            User.Instance.Rename(new string('w', 1000), () => renamed += 1000);
            // The refusal may come as a spoken alert or as text drawn on the screen; either one
            // ends the wait.
            game.Until(() => game.Said.Count > 0 && UITemplate.Standing<AutoAlertUIFlow>() is not null || Drawn(game, Lang.Get("NAME_ABOVE_MAX_LENGTH")), 5, "The refusal");
            Assert.Equal((11, "<b>Bramble", old, 1), (renamed, old, User.Instance.Name, User.Instance.Rename_Times));
            // The markup in the name must appear as plain characters and not be taken for a style.
            Assert.Equal("<b>Bramble", Game.TextOf(UITemplate.Standing<MainUIScene>()!.GetPage<MainPageHeroUITpl>(FunctionType.HERO)!, "Text_name"));
            var given = false;
            // Gives 12345 coins and 30 experience. The level is awaited as well because the next
            // client must find it; its purse holds 12445, so 100 coins come from elsewhere than
            // this gift.
            GameService.ServerPost(ServerApi.SERVER_API_DEV_TEST_ADD_THING, new() { ["things"] = "1#1#12345|2#0#30", ["reason"] = (int)ReasonId.OPEN_BOX }, () => given = true);
            game.Until(() => given && User.Instance.Level > 1);
        }
        using (new Game(folder).Enter())
            Assert.Equal(("<b>Bramble", 2, 12445), (User.Instance.Name, User.Instance.Level, UserMoneyManager.Instance.GetMoney(MoneyType.Coin)));
        Directory.Delete(folder, recursive: true);

        static bool Drawn(Game game, string text) => game.Screen.Drawn.Any(x => x.Get<Engine.TextGraphic>()?.Text == text);
    }

    /// <summary>Worn pieces change the sum; so does every level that selling them brings.</summary>
    [Fact]
    public void Client_and_server_find_the_same_fight_power()
    {
        using var game = new Game().Enter();
        var seen = new HashSet<long>();
        for (var i = 0; i < 30; i++)
        {
            // Each round draws a piece, puts it on and tries to sell what is then left under the
            // same candidate id. A refused sale is allowed, as the round only needs the state that
            // results.
            var pieces = Ask<MsgUserExtractEquipmentsResult>(ServerApi.SERVER_API_CHEST_EXTRACT_EQUIPMENT, new() { ["count"] = 1 }).extract_equipment_result;
            Ask<MsgUserCandidateEquipmentChange>(ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_CHANGE, new() { ["candidate_id"] = pieces[0].candidate_id });
            Ask<MsgUserSellEquipmentSuccess>(ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_SELL, new() { ["id_list_str"] = pieces[0].candidate_id }, refused: true);
            // Signing in again is used to fetch the server's whole view of the player: the user,
            // the worn pieces and the fight power.
            var reply = Ask<MsgUserGetResult>(ServerApi.SERVER_API_USER_LOGIN, new() { ["entry_id"] = User.Instance.Entry_Id });

            User.Instance.Initialize(reply.user, false, reply.fight_power, 0);
            // Written by equipment type, so a newly worn piece takes the place of the former one
            // and is not added to it.
            foreach (var worn in reply.equip_result!.equip_list) UserEquipmentManager.Instance._equipment_map[worn.equip_type] = new Equipment().Initialize(worn)!;
            Assert.Equal(reply.fight_power, FightPowerUtil.CalcFightPower(User.Instance.Property_Manager!));
            seen.Add(reply.fight_power);
        }
        // Equal sums would mean little if nothing had changed, so more than 20 different values in
        // 30 rounds and at least one new level are demanded.
        Assert.True(seen.Count > 20 && User.Instance.Level > 1);

        // A failure ends the wait only if the caller allows it, and the result is then null
        // despite the return type. Otherwise failed stays false and the wait runs to its limit of
        // 5 seconds, which names the path.
        T Ask<T>(string path, Dictionary<string, object?> form, bool refused = false) where T : class
        {
            T? answer = null;
            var failed = false;
            GameService.ServerPost<T>(path, form, x => answer = x, (_, _) => failed = refused);
            game.Until(() => answer is not null || failed, 5, path);
            return answer!;
        }
    }
}

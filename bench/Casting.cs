/*
 * Measures fishing on both sides: what the client's hub allocates while the needle runs, and what
 * an automatic cast with its sale costs the server. The scene or the guest is prepared before the
 * delegates are returned, so only the frames and requests inside them are measured.
 */
using System;
using Corvel;
using Engine;
using ProtobufLibrary;
using Server;
using ServerCommon;
using Vantrel;

namespace Bench;

static class Casting
{
    /// <summary>A run holds one refresh of the badges. The needle begins anew before its time is over.</summary>
    [Measured("fishing: twenty frames of the hub with the needle running", Bytes = 0)]
    static Action Needle()
    {
        HeroPage.Frame();
        FishManager.Instance.Hook_Info.Unpack(new MsgUserFishHook { pool_id = 1, state = FishHookState.FISH_START });
        FishManager.Instance.Fish_Tank.Unpack(new MsgUserFishTank { level = 1, hangup_reward_rate = 1000, hangup_give_time = TimeUtil.Now - 600, hangup_reward_time = TimeUtil.Now - 600 });
        PopUpManager.Instance.AddPopUp(FishingMainUIDialog.Instance);
        var runs = 0;
        return () =>
        {
            // Twenty frames are a third of a second, so ten runs put about 3.3 seconds between two
            // starts of the needle. The counter begins at 0, so the first run starts it too.
            if (runs++ % 10 == 0) FishOprManager.Instance.GetOprController(FishSceneType.FishMain)!.SwitchState(FishingState.FISHING_LOOK_HOOK);
            for (var frame = 0; frame < 20; frame++)
            {
                FishOprManager.Instance.Update();
                App.Step(1 / 60f);
            }
        };
    }

    [Measured("server: fishing: an automatic cast and its sale, against one chest and its sale", Ratio = 2)]
    static (Action, Action) FishAlone()
    {
        var me = Balance.Rich().Result;
        // The feature, the goods and the card are handed over in one step and waited for, so that
        // the first cast finds them in place.
        me.Act(player =>
        {
            player.Open(FunctionType.FISH);
            player.GiveSilently("19#0#1000000");
            player.GiveSilently([new Thing(ThingType.CARD_COMMON, (int)UserCardType.FISH_MONTHLY, 1)]);
        }).Wait();
        return (() =>
        {
            me.Ask<MsgUserAutoFishResult>(ServerApi.SERVER_API_AUTO_FISH, ("pool_id", 1)).Wait();
            me.Do(ServerApi.SERVER_API_FISH_SELL_HOOK_FISH).Wait();
        }, () => Balance.OpenAndSell(me, 1).Wait());
    }
}

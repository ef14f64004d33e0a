using System;
using System.Linq;
using Corvel;
using Engine;
using ProtobufLibrary;
using Server;
using Server.Tests;
using ServerCommon;

namespace Bench;

/// <summary>Merging, the bag of gems, and what the looks add to a chest.</summary>
static class Gems
{
    [Measured("server: 1,000 merges of gems in one request, against one", Ratio = 1.2)]
    static (Action, Action) Merge()
    {
        var me = Town.Open(grown: 7).Result.Enter().Result;
        me.Act(player => player.GiveSilently("6#101#3000000000|1#1#400000000000")).Wait();
        return (() => Ask(1000), () => Ask(1));

        void Ask(int merges) => me.Ask<MsgUserGemCompound>(ServerApi.SERVER_API_GEM_COMPOUND, ("gem_id", 101), ("compound_count", merges)).Wait();
    }

    /// <summary>The looks can't be switched off: both sides take the steps of an opening by hand.</summary>
    [Measured("server: ten chests with their looks, against without", Ratio = 1.1)]
    static (Action, Action) Chests()
    {
        var me = Town.Open(grown: 30).Result.Enter().Result;
        return (() => Open(true), () => Open(false));

        void Open(bool with_looks) => me.Act(player =>
        {
            var pieces = Enumerable.Range(0, 10).Select(_ => Rolls.Piece(ChestRow.Get(30), player.Level)).ToList();
            player.TopUp(Vantrel.MoneyType.Box, 20);
            player.Spend(Vantrel.MoneyType.Box, 10);
            player.Did(Deed.OpenChest, 10);
            Server.Equipment.Candidates(player);
            if (with_looks) Wardrobe.Discover(player, pieces, false);
        }).Wait();
    }

    [Measured("a bag of sixty gems drawn again, against the first time", Ratio = 0.33)]
    static (Action, Action) Bag()
    {
        Dialogs.Start();
        UserGemManager.Instance.SyncGems([.. GemConfig.ConfigMap.Keys.Select(x => new MsgUserGem { gem_id = x, count = 2 })]);
        PopUpManager.Instance.AddPopUp(GemUIDialog.Instance);
        var tab = GemUIDialog.Instance!.GameObject.GetBelow<GemInsetUITpl>()!;
        return (Again, First);

        void Again()
        {
            tab.UpdateView();
            App.Step(1 / 60f);
        }

        void First()
        {
            tab.SetVisible(false);
            GemUITplPool.Instance.DestroyPool();
            tab.SetVisible(true);
            App.Step(1 / 60f);
        }
    }
}

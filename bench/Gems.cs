/*
 * Measures gem merging and chest opening on the server, and the gem tab in the client. Each method
 * prepares its town or dialog once and returns the measured work beside its yardstick. Both work
 * on the same state, so what is given at the start has to last for all runs.
 */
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
        // The entry for gem 101 is what Ask merges; three billion of them keep the stock from
        // running dry under repeated calls.
        me.Act(player => player.GiveSilently("6#101#3000000000|1#1#400000000000")).Wait();
        return (() => Ask(1000), () => Ask(1));

        void Ask(int merges) => me.Ask<MsgUserGemCompound>(ServerApi.SERVER_API_GEM_COMPOUND, ("gem_id", 101), ("compound_count", merges)).Wait();
    }

    /// <summary>The looks can't be switched off: one side does their work a second time.</summary>
    [Measured("server: ten chests and their looks twice, against once", Ratio = 1.1)]
    static (Action, Action) Chests()
    {
        var me = Town.Open(grown: 30).Result.Enter().Result;
        me.Act(player => player.GiveSilently("1#3#100000000")).Wait();
        var pieces = Enumerable.Range(101, 10).Select(x => new Piece { Type = EquipType.MAIN_WEAPON, Icon = x }).ToList();
        return (() => Open(true), () => Open(false));

        void Open(bool once_more)
        {
            me.Ask<MsgUserExtractEquipmentsResult>(ServerApi.SERVER_API_CHEST_EXTRACT_EQUIPMENT, ("count", 10), ("auto_change", false)).Wait();
            // Ids 1 to 10 are sold at once, so that candidates don't pile up from one call to the
            // next.
            me.Do(ServerApi.SERVER_API_EQUIPMENT_CANDIDATE_SELL, ("id_list_str", "1|2|3|4|5|6|7|8|9|10")).Wait();
            // Both sides pay for this Act, so the extra Discover is the whole difference between
            // them.
            me.Act(player =>
            {
                if (once_more) Wardrobe.Discover(player, pieces, false);
            }).Wait();
        }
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
            // Hiding the tab and destroying the pool makes the gem cells be built again when it is
            // shown.
            tab.SetVisible(false);
            GemUITplPool.Instance.DestroyPool();
            tab.SetVisible(true);
            App.Step(1 / 60f);
        }
    }
}

/*
 * Spends what the player has earned on partners, wings, mounts, gems, relics, the goddess, clothes
 * and shop wares. GrowAll runs the tracks in order, called by GoRound and, for some tasks, by
 * Help; SpendDiamonds comes before it in a round. Has and IsDue rest on the functions that
 * LookAround last found open. Prices are mostly not checked here: Do ignores a refusal and Repeat
 * goes on until one comes. Only _team is remembered here between calls.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using static ServerCommon.FunctionType;

namespace Server.Tests;

// What makes his hero stronger beside the chest: he spends all that he has earned for it.
sealed partial class Regular
{
    /// <summary>
    /// TEN is the size of a large call; DRAWS is the least number of diamonds he must hold before
    /// he spends them on calls.
    /// </summary>
    const int TEN = 10, DRAWS = 1000;

    /// <summary>
    /// The team last sent, as leader and helpers joined by bars; empty until SendTeam has run.
    /// </summary>
    string _team = "";

    /// <summary>
    /// The shop comes last, so what it brings is used when the tracks run again.
    /// </summary>
    async Task GrowAll()
    {
        if (Has(PARTNER)) await GrowPartners();
        if (Has(WINGS)) await GrowWings();
        if (Has(MOUNT)) await GrowMounts();
        if (Has(GEM)) await GrowGems();
        if (Has(RELICS)) await GrowRelics();
        if (Has(GODDESS)) await GrowGoddess();
        await Sew();
        await BuyMaterials();
    }

    /// <summary>Some chests every day, every pair of wings and every mount; the rest goes into calls for partners.</summary>
    async Task SpendDiamonds()
    {
        const int CHESTS = 1001;
        // IsDue marks the day as used when it is asked, whether or not the purchase then succeeds.
        if (IsDue(SHOP)) await me.Do(ServerApi.SERVER_API_SHOP_BUY_PRODUCT, ("product_id", CHESTS), ("amount", 2));
        if (Has(WINGS))
            foreach (var pair in WingsTypeRow.All.Select(x => (int)x.main_ignore_attribute)) await me.Do(ServerApi.SERVER_API_WINGS_BUY, ("wings_type", pair));
        if (Has(MOUNT))
            foreach (var mount in MountRow.All) await me.Do(ServerApi.SERVER_API_MOUNT_UNLOCK, ("mount_id", mount.id));
    }

    async Task GrowPartners()
    {
        // On empties the purse log after its work, so these costs are booked under their own names
        // and not under the "growing" around them. Moving this track behind others in GrowAll
        // would book their costs as "partners".
        await On("partners", CallPartners);
        await On("footprints", TradeIn);
        await Repeat(ServerApi.SERVER_API_PARTNER_UP_LEVEL);
        await SendTeam();
    }

    async Task CallPartners()
    {
        const int FINE = 2, PLAIN = 1;
        foreach (var pool in new[] { FINE, PLAIN })
        {
            // The kind of letter must match the pool. 23 letters go as 10, 10, 1, 1 and 1, with
            // the number left asked anew before each call.
            var letters = pool == FINE ? MoneyType.AdvancePartnerContract : MoneyType.NormalPartnerContract;
            while (await me.Act(x => x.Money(letters)) is > 0 and var left) await me.Do(ServerApi.SERVER_API_EXTRACT, ("extract_id", pool), ("count", left >= TEN ? TEN : 1));
        }
        if (await me.Act(x => x.Money(MoneyType.Diamond)) >= DRAWS) await me.Do(ServerApi.SERVER_API_EXTRACT, ("extract_id", PLAIN), ("count", TEN));
        // Joining comes before the stars, so a partner won just now can rise in the same pass.
        // Those who cannot join or rise are simply refused.
        foreach (var partner in PartnerRow.All)
        {
            await me.Do(ServerApi.SERVER_API_PARTNER_COMBINE, ("partner_id", partner.part_id));
            await Repeat(ServerApi.SERVER_API_PARTNER_UP_STAR, ("partner_id", partner.part_id));
        }
    }

    async Task TradeIn()
    {
        // Picks the partners that stand at the top star for their quality. It runs after
        // CallPartners, so those who got there just now are included.
        var grown = await me.Act(player => player.State<PartnerState>().Joined().Where(x => x.Stars >= PartnerStarRow.TopOf(x.Row.quality)).Select(x => x.Row.part_id).ToList());
        if (grown.Count > 0) await me.Do(ServerApi.SERVER_API_PARTNER_RECYCLE_FRAGMENT, ("id_list", string.Join('|', grown)));
    }

    /// <summary>The best one leads, the next ones help.</summary>
    async Task SendTeam()
    {
        // Sorted by quality, then stars. At least one partner must have joined, since best[0] is
        // read without a check.
        var (best, places) = await me.Act(player =>
            (player.State<PartnerState>().Joined().OrderByDescending(x => x.Row.quality).ThenByDescending(x => x.Stars).Select(x => x.Row.part_id).ToList(), PartnerPlaces.OpenPlaces(player)));
        // The list has PLACES entries whatever is open, with 0 for a closed place or a missing
        // partner. With four places, two of them open, and best = 7, 5, 9, 3, it reads "5|9|0|0".
        var helpers = string.Join('|', Enumerable.Range(1, PartnerState.PLACES).Select(x => x <= places ? best.ElementAtOrDefault(x) : 0));
        if (_team == $"{best[0]}|{helpers}") return;
        _team = $"{best[0]}|{helpers}";
        // All helpers step down before the leader changes, so nobody is asked to lead and help at
        // once.
        await me.Do(ServerApi.SERVER_API_PARTNER_SLAVE_BANTCH_UP_DOWN, ("partner_ids", "0|0|0|0"));
        await me.Do(ServerApi.SERVER_API_PARTNER_MAIN_BATTLE_UP, ("partner_id", best[0]));
        await me.Do(ServerApi.SERVER_API_PARTNER_SLAVE_BANTCH_UP_DOWN, ("partner_ids", helpers));
    }

    /// <summary>A step of the wrong kind succeeds and changes nothing.</summary>
    async Task GrowWings()
    {
        // Success says nothing here, so the end is found by comparing stage and level before and
        // after both calls. The two different start values let the first pass run.
        for (var (step, last) = ("", "-"); step != last;)
        {
            last = step;
            foreach (var path in new[] { ServerApi.SERVER_API_WINGS_LEVEL_UP, ServerApi.SERVER_API_WINGS_STAGE_UP }) await me.Do(path);
            var wings = await me.Ask<MsgUserWings>(ServerApi.SERVER_API_WINGS_PULL_DATA);
            step = $"{wings.stage} {wings.level}";
        }
    }

    async Task GrowMounts()
    {
        // The single bar runs both calls in each pass. An advance that succeeds sends him back to
        // training; the loop ends when neither achieves anything.
        while (await Repeat(ServerApi.SERVER_API_MOUNT_ONE_KEY_TRAIN) > 0 | await Try(ServerApi.SERVER_API_MOUNT_ADVANCE))
        {
        }
    }

    async Task GrowGems()
    {
        // The advanced hammer and the largest stones come first; each pair is used until it is
        // refused.
        foreach (var hammer in new[] { GamPolishType.ADVANCED, GamPolishType.NORMAL })
            for (var size = (int)GemStoneType.GEM_STONE_MASS; size > 0; size--) await Repeat(ServerApi.SERVER_API_GEM_POLISH, ("stone_type", size), ("polish_type", (int)hammer));
        // Lowest level first, so what one level yields can go into the next in the same pass.
        foreach (var gem in GemRow.All.OrderBy(x => x.level)) await Repeat(ServerApi.SERVER_API_GEM_COMPOUND, ("gem_id", gem.id), ("compound_count", 1));
        // one of a kind in each place
        var gems = await me.Ask<MsgUserGemInfo>(ServerApi.SERVER_API_GEM_PULL_GEM_DATA);
        // Takes the highest gem he has of each property, then the highest of those for the open
        // places. With levels 3 and 5 of one property, 4 of another and two places, 5 and 4 are
        // chosen.
        var best = gems.gems!.User_Gems.Where(x => x.count > 0).Select(x => GemRow.Get(x.gem_id)).GroupBy(x => x.Property)
            .Select(x => x.MaxBy(y => y.level)!).OrderByDescending(x => x.level).Take(gems.base_info!.unlock_slot_num).Select(x => x.id).ToList();
        List<int> free = [];
        // place[0] is the position and place[1] the gem in it, 0 for none. A wanted gem stays and
        // leaves the list; any other is taken out. If 7 and 9 are wanted and place 1 holds 7, only
        // 9 is left to set.
        foreach (var place in Cells.Entries(gems.base_info.wear_gems).Take(gems.base_info.unlock_slot_num))
        {
            if (best.Remove(place[1])) continue;
            free.Add(place[0]);
            if (place[1] != 0) await me.Do(ServerApi.SERVER_API_GEM_CHANGE, ("is_wear", 0), ("gem_id", place[1]), ("pos", place[0]));
        }
        // Runs after all unwanted gems are out, so two of one property do not meet. Zip stops at
        // the shorter list, so spare places stay empty.
        foreach (var (place, gem) in free.Zip(best)) await me.Do(ServerApi.SERVER_API_GEM_CHANGE, ("is_wear", 1), ("gem_id", gem), ("pos", place));
    }

    async Task GrowRelics()
    {
        await Repeat(ServerApi.SERVER_API_RELIC_SUMMON, ("count", 1), ("cost_holy_water", false), ("is_advertise", true));
        await Repeat(ServerApi.SERVER_API_RELIC_SUMMON, ("count", 1), ("cost_holy_water", true), ("is_advertise", false));
        // The first pass uses no universal fragments; only when all relics have had their turn
        // does the second allow them, best quality first.
        foreach (var may_fill in new[] { false, true })
            foreach (var relic in RelicRow.All.OrderByDescending(x => x.quality)) await Repeat(ServerApi.SERVER_API_RELIC_LEVEL_UP, ("relic_id", relic.relic_id), ("use_universal_fragment", may_fill));
        var best = await me.Act(player =>
        {
            var relics = player.State<RelicState>();
            // Ranks by quality plus level: quality 3 at level 4 counts 7 and beats quality 5 at
            // level 1 with 6. Relics already placed drop out after the cut, so they still count
            // against the open places.
            return relics.Levels.OrderByDescending(x => RelicRow.Get(x.Key).quality + x.Value).Take(relics.OpenPlaces()).Select(x => x.Key).Except(relics.Placed).ToList();
        });
        for (var place = 0; place < best.Count; place++) await me.Do(ServerApi.SERVER_API_RELIC_EQUIP, ("relic_id", best[place]), ("pos", place));
    }

    async Task GrowGoddess()
    {
        foreach (var task in Cells.Entries((await me.Ask<MsgGoddessChapter>(ServerApi.SERVER_API_GODDESS_CHAPTER_PULL_DATA, ("pull_cfg", 0))).chapter_task_datas).Where(IsFinished))
            await me.Do(ServerApi.SERVER_API_GODDESS_CHAPTER_GET_TASK_REWARD, ("task_id", task[0]));
        // Time passes only for a fight that the server accepted.
        if (await Try(ServerApi.SERVER_API_GODDESS_CHAPTER_FIGHT)) Pass(FIGHT);
        await me.Do(ServerApi.SERVER_API_GODDESS_CHAPTER_GET_ALL_REWARD);
        await me.Do(ServerApi.SERVER_API_GODDESS_UNSEAL);
        // Both calls run in each pass, as in GrowMounts, because an awakening may allow more
        // godpower.
        while (await Repeat(ServerApi.SERVER_API_GODDESS_ACTIVE_GODPOWER) > 0 | await Try(ServerApi.SERVER_API_GODDESS_AWAKING_GODDESSHOOD))
        {
        }
        // the skills that he does not use can wait for her last rank
        var (worn, is_at_top) = await me.Act(player => (GoddessState.Present(player).Worn, GoddessState.Present(player).Godhood == GodhoodRow.All.Count));
        foreach (var skill in ChainRow.All.Select(x => x.get_skill).Where(x => x == worn || is_at_top)) await Repeat(ServerApi.SERVER_API_GODDESS_SKILL_UPGRADE, ("skill_id", skill));
    }

    /// <summary>
    /// Tries to unlock each piece and raises it by one level if that is refused, so a piece gets at
    /// most one step a call.
    /// </summary>
    async Task Sew()
    {
        foreach (var (rail, unlock, raise) in new (Func<Player, FashionRail>, string, string)[]
        {
            (x => x.State<AttireState>(), ServerApi.SERVER_API_FASHION_ATTIRE_UNLOCK, ServerApi.SERVER_API_FASHION_ATTIRE_LEVLE_UP),
            (x => x.State<SceneState>(), ServerApi.SERVER_API_FASHION_SCENE_UNLOCK, ServerApi.SERVER_API_FASHION_SCENE_LEVLE_UP),
        })
            foreach (var id in await me.Act(player => rail(player).Pieces.Keys.ToList()))
                if (!await Try(unlock, ("id", id))) await me.Do(raise, ("id", id));
    }

    /// <summary>For the proofs of the tower, the dust of his calls, and the coins that the chest leaves him.</summary>
    async Task BuyMaterials()
    {
        // The word "shop" gives IsDue a key of its own, such as "GEMshop", so the daily purchase
        // does not use up another daily errand of that function. Wares are bought singly in list
        // order, 5002 twice, and a refusal does not stop the rest.
        List<int> wares = [];
        if (IsDue(SKY_TOWER, "shop")) wares.AddRange(5002, 5003, 5002, 5004, 5008, 5007);
        if (IsDue(PARTNER, "shop")) wares.AddRange(3007, 3006, 3005, 3004);
        if (IsDue(GEM, "shop")) wares.AddRange(1017, 1016, 1015, 1014);
        foreach (var ware in wares) await me.Do(ServerApi.SERVER_API_SHOP_BUY_PRODUCT, ("product_id", ware), ("amount", 1));
    }
}

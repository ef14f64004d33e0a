/*
 * Plays 87 days of fishing through server requests and prints, on chosen days, the angler's
 * strength beside that of a second guest who is simply raised to the same age. Play drives the
 * days. A day has two visits, and a visit collects the tank's reward, unlocks pools, casts, claims
 * tasks and then spends. The clock is moved forward in Spend, after the casts, and both guests
 * share it because they live in one town.
 */
using System;
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using Server;
using Server.Tests;
using ServerCommon;
using Vantrel;

namespace Bench;

/// <summary>"Bench fishing": an angler casts fifty times a day by the real paths, and is held against the grown one of his age.</summary>
sealed class Angling(Town town, Guest me)
{
    const int VISITS_A_DAY = 2, LOOKS_A_VISIT = AnglerGrowth.STEPS_A_DAY / VISITS_A_DAY, DAY = 86400;

    static readonly int[] _told_days = [1, 3, 8, 15, 30, 60, 87];
    /// <summary>
    /// Twenty equally likely stops: red has 5 of them, blue and green 6 each, and the value 1 the
    /// other 3. So red comes up in about a quarter of the casts.
    /// </summary>
    static readonly CursorColorType[] _stops =
        [.. Enumerable.Repeat(CursorColorType.Red, 5), .. Enumerable.Repeat(CursorColorType.Blue, 6), .. Enumerable.Repeat(CursorColorType.Green, 6), .. Enumerable.Repeat((CursorColorType)1, 3)];

    internal static async Task Play()
    {
        await using var town = await Town.Open();
        var (played, grown) = (await town.Enter("played"), await town.Enter("grown"));
        foreach (var guest in new[] { played, grown }) await guest.Act(player => player.Open(FunctionType.FISH));
        var angler = new Angling(town, played);
        Console.WriteLine("days of fishing; then played and grown: attack of fish + lore, places, steps of lore, rod, pools");
        for (var day = 1; day <= _told_days[^1]; day++)
        {
            // Days count on from the age that belongs to the opening level, so day 1 is one day
            // older than that.
            var age = new Age(Age.Of(AnglerGrowth.OPENING_LEVEL).Days + day);
            await played.Act(player => Growing.To(player, age, FunctionType.FISH));
            for (var visit = 0; visit < VISITS_A_DAY; visit++) await angler.Visit();
            if (!_told_days.Contains(day)) continue;
            // The grown guest is raised only on days that get a row, straight to the age of that
            // day.
            await grown.Act(player => Growing.To(player, age));
            Console.WriteLine($"{day,3}   {await played.Act(Summary)}   |   {await grown.Act(Summary)}");
        }
    }

    static string Summary(Player player)
    {
        // The share of lore is found by taking it away: attack is read with the levels, the levels
        // are swapped for an empty set, and attack is read again. 1000 with and 940 without give
        // 60. The old set must be put back, or the player would go on without his lore.
        var (lore, attack) = (player.State<LoreState>(), Attack(player));
        var (levels, steps) = (lore.Levels, lore.Steps.Values.Sum());
        lore.Levels = [];
        var of_lore = attack - Attack(player);
        lore.Levels = levels;
        var of_fish = Strength.Of(player).ShareOf(PropertyAddSystem.Fish)[GameProperty.ATTACK];
        return $"{of_fish,5} + {of_lore,4} {Aquarium.Places(player),4} {steps,4} {Gear.Of(player, FishEquipType.ROD).level,4} {player.State<AnglerState>().Open_Pools.Count,3}";
    }

    static long Attack(Player player) => Fighting.SideOf(player).Fighters.First(x => x.Kind == FightUnitType.HERO).Attributes[GameProperty.ATTACK];

    static double Worth(int fish, float percent) => FishGiftRow.Get(fish).Attributes[GameProperty.ATTACK] * percent;

    async Task Visit()
    {
        await me.Do(ServerApi.SERVER_API_FISH_GET_TANK_HANGUP_REWARD);
        foreach (var pool in FishPoolRow.Ordinary) await me.Do(ServerApi.SERVER_API_FISH_UNLOCK_POOL, ("pool_id", pool.id));
        // Read after the unlock requests, so a pool gained by them can already be the one fished.
        var newest = await me.Act(player => player.State<AnglerState>().Pool);
        for (var cast = 0; cast < AnglerGrowth.CASTS_A_DAY / VISITS_A_DAY; cast++) await Cast(newest);
        await Claim(newest);
        await Spend();
    }

    async Task Cast(int pool)
    {
        await me.Do(ServerApi.SERVER_API_FISH_START, ("pool_id", pool));
        var result = await me.Ask<MsgUserFishOverResult>(ServerApi.SERVER_API_FISH_OVER, ("cursor_id", (int)_stops[Random.Shared.Next(_stops.Length)]));
        // No hook, or one in a state other than FISH_FINISH, ends the cast with nothing to keep or
        // sell.
        if (result.fish_hook is not { state: FishHookState.FISH_FINISH } hook) return;
        if (result.is_new_fish) await me.Do(ServerApi.SERVER_API_FISH_GET_UNLOCK_FISH_REWARD, ("fish_id", hook.fish_id));
        if (await MakeRoom(hook)) await me.Do(ServerApi.SERVER_API_FISH_BREED_HOOK_FISH);
        else await me.Do(hook.task_commit ? ServerApi.SERVER_API_FISH_COMMIT_HOOK_FISH : ServerApi.SERVER_API_FISH_SELL_HOOK_FISH);
    }

    /// <summary>Sells the kept one of its kind, or the weakest, if the catch is better. False when it is not worth a place.</summary>
    async Task<bool> MakeRoom(MsgUserFishHook hook)
    {
        var (kept, places) = await me.Act(player => (Aquarium.DescribeFish(player), Aquarium.Places(player)));
        // A kept fish of the same kind is the rival even when places are free. Otherwise a free
        // place means no rival, and a full tank puts up its weakest. With three places holding
        // worths 10, 20 and 30, a new kind worth 15 meets the 10 and wins, but a catch of the kind
        // worth 20 is refused.
        if ((kept.Find(x => x.id == hook.fish_id) ?? (kept.Count < places ? null : kept.MinBy(x => Worth(x.id, x.percent)))) is not { } rival) return true;
        // An equal catch is refused too, and so is a better one if the sale of the rival returns
        // anything but the default code.
        return Worth(hook.fish_id, hook.percent) > Worth(rival.id, rival.percent) && await me.Do(ServerApi.SERVER_API_FISH_SELL, ("fish_id", rival.id)) == default;
    }

    async Task Claim(int pool)
    {
        await me.Do(ServerApi.SERVER_API_FISH_UPGRADE_FISH_OPR, ("pool_id", pool));
        // The first cell of an entry is the task's id. The reward is asked for without looking at
        // whether the task is done.
        foreach (var task in Server.Cells.Entries((await me.Ask<MsgUserFishTask>(ServerApi.SERVER_API_FISH_PULL_TASK_DATA)).task_list))
            await me.Do(ServerApi.SERVER_API_FISH_GET_TASK_REWARD, ("task_id", task[0]));
    }

    /// <summary>He also looks in on his lore between his visits.</summary>
    async Task Spend()
    {
        // The piece with the lowest level is raised first, which keeps the levels close together.
        // Among equals the first in Gear.Pieces goes.
        while (await me.Act(Gear.CanRise))
            await me.Do(ServerApi.SERVER_API_FISH_UPGRADE_EQUIP, ("equip_id", await me.Act(player => (int)Gear.Pieces.MinBy(x => Gear.Of(player, x).level))));
        for (var look = 0; look < LOOKS_A_VISIT; look++)
        {
            await me.Do(ServerApi.SERVER_API_FISH_TECH_FETCH_DATA);
            if (await me.Act(player => AnglerGrowth.NextToLearn(player.State<LoreState>())) is { } unit) await me.Do(ServerApi.SERVER_API_FISH_TECH_UPGRADE, ("unit_id", unit.id));
            // These are integer divisions. With 12 looks a visit, each look moves the clock by
            // 43200 / 12 = 3600 seconds, and two visits make a full day. A count that does not
            // divide evenly would make the day shorter.
            town.Clock.Advance(DAY / VISITS_A_DAY / LOOKS_A_VISIT);
        }
    }
}

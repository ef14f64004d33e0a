/*
 * Plays the angler's part against the server: ordinary fishing, the daily match, and the growth of
 * gear and lore. Fish repeats Cast until a start is refused, then upgrades and claims. Cast lands
 * one fish and asks MakeRoom whether to breed it, which weighs it by Worth against those in the
 * aquarium. Both Cast and Compete draw their needle stops from the same weighted table.
 */
using System;
using System.Linq;
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server.Tests;

/// <summary>What an ordinary angler does at the jetty. He stops the needle as <see cref="AnglerGrowth"/> has it.</summary>
static class Fisher
{
    /// <summary>
    /// One entry is one chance in 20: red 5 (25%), blue 6 (30%), green 6 (30%), under-green 3
    /// (15%).
    /// </summary>
    static readonly CursorColorType[] _stops =
        [.. Enumerable.Repeat(CursorColorType.Red, 5), .. Enumerable.Repeat(CursorColorType.Blue, 6), .. Enumerable.Repeat(CursorColorType.Green, 6), .. Enumerable.Repeat(CursorColorType.Under_Green, 3)];

    extension(Guest me)
    {
        /// <summary>At his newest water, until his power is gone. Answers how often.</summary>
        public async Task<int> Fish()
        {
            // Asks for each pool and ignores the answers; the state read next tells which are
            // open.
            foreach (var pool in FishPoolRow.Ordinary) await me.Do(ServerApi.SERVER_API_FISH_UNLOCK_POOL, ("pool_id", pool.id));
            var newest = await me.Act(player => player.State<AnglerState>().Open_Pools.Max());
            var casts = 0;
            while (await me.Cast(newest)) casts++;
            await me.Do(ServerApi.SERVER_API_FISH_UPGRADE_FISH_OPR, ("pool_id", newest));
            // The first cell of an entry is the task's id. Rewards are asked for before the reset
            // below replaces the list they were read from.
            foreach (var task in Server.Cells.Entries((await me.Ask<MsgUserFishTask>(ServerApi.SERVER_API_FISH_PULL_TASK_DATA)).task_list))
                await me.Do(ServerApi.SERVER_API_FISH_GET_TASK_REWARD, ("task_id", task[0]));
            await me.Do(ServerApi.SERVER_API_FISH_RESET_TASK);
            return casts;
        }

        /// <summary>The daily match, with all its casts.</summary>
        public async Task Compete()
        {
            await me.Do(ServerApi.SERVER_API_FISH_MATCH_GIVE_REWARD);
            // The count is tested before the request, so no start is sent beyond the last cast,
            // and a refused start ends the match early.
            for (var i = 0; i < MatchSeason.CASTS && await me.Do(ServerApi.SERVER_API_FISH_MATCH_FISH_START) == ResultCode.Success; i++)
            {
                await me.Do(ServerApi.SERVER_API_FISH_MATCH_FISH_OVER, ("cursor_id", (int)AnyStop()));
                await me.Do(ServerApi.SERVER_API_MATCH_FISH_COMMIT);
            }
        }

        /// <summary>His gear, and the next step of his lore.</summary>
        public async Task Improve(int speed_ups)
        {
            await me.Do(ServerApi.SERVER_API_FISH_GET_TANK_HANGUP_REWARD);
            // Raises the piece whose next step is cheapest. One without a next step counts as
            // int.MaxValue and so comes last; CanRise is asked anew before each upgrade, which is
            // what ends the loop.
            while (await me.Act(Gear.CanRise))
                await me.Do(ServerApi.SERVER_API_FISH_UPGRADE_EQUIP, ("equip_id", await me.Act(player => (int)Gear.Pieces.MinBy(x => Gear.Next(player, x)?.cost ?? int.MaxValue))));
            await me.Do(ServerApi.SERVER_API_FISH_TECH_FETCH_DATA);
            if (await me.Act(player => AnglerGrowth.NextToLearn(player.State<LoreState>())) is { } unit) await me.Do(ServerApi.SERVER_API_FISH_TECH_UPGRADE, ("unit_id", unit.id));
            // The unit is read after the upgrade request, so a study begun just above gets the
            // speed-ups.
            await me.Do(ServerApi.SERVER_API_FISH_TECH_UPGRADE_ACC_BY_ITEM, ("unit_id", await me.Act(player => player.State<LoreState>().Unit)), ("count", speed_ups));
        }

        async Task<bool> Cast(int pool)
        {
            // Only a refused start answers false and ends Fish's loop.
            if ((await me.Ask<MsgUserFishStartResult>(ServerApi.SERVER_API_FISH_START, ("pool_id", pool))).state != FishStartState.SUCC) return false;
            var result = await me.Ask<MsgUserFishOverResult>(ServerApi.SERVER_API_FISH_OVER, ("cursor_id", (int)AnyStop()));
            // A lost fish still answers true: the cast was made and counts.
            if (result.fish_hook is not { state: FishHookState.FISH_FINISH } hook) return true;
            if (result.is_new_fish) await me.Do(ServerApi.SERVER_API_FISH_GET_UNLOCK_FISH_REWARD, ("fish_id", hook.fish_id));
            if (await me.MakeRoom(hook)) await me.Do(ServerApi.SERVER_API_FISH_BREED_HOOK_FISH);
            else await me.Do(hook.task_commit ? ServerApi.SERVER_API_FISH_COMMIT_HOOK_FISH : ServerApi.SERVER_API_FISH_SELL_HOOK_FISH);
            return true;
        }

        /// <summary>Sells the kept one of its kind, or the weakest, if the catch is better. False when it is not worth a place.</summary>
        async Task<bool> MakeRoom(MsgUserFishHook hook)
        {
            var (kept, places) = await me.Act(player => (Aquarium.DescribeFish(player), Aquarium.Places(player)));
            // The rival is the kept fish of the same kind; failing that nobody while a place is
            // free, else the weakest. With 4 kept in 5 places and a new kind, there is no rival
            // and nothing is sold.
            if ((kept.Find(x => x.id == hook.fish_id) ?? (kept.Count < places ? null : kept.MinBy(x => Worth(x.id, x.percent)))) is not { } rival) return true;
            // An equal fish is not better, so the old one stays. The sale is only tried for a
            // better catch, and must succeed.
            return Worth(hook.fish_id, hook.percent) > Worth(rival.id, rival.percent) && await me.Do(ServerApi.SERVER_API_FISH_SELL, ("fish_id", rival.id)) == default;
        }
    }

    /// <summary>
    /// Attack 40 at 50 percent gives 2000 and beats attack 60 at 30, which gives 1800.
    /// </summary>
    static double Worth(int fish, float percent) => FishGiftRow.Get(fish).Attributes[GameProperty.ATTACK] * percent;

    static CursorColorType AnyStop() => _stops[Random.Shared.Next(_stops.Length)];
}

using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Linq;
using System.Threading.Tasks;
using Corvel;
using Engine;
using ProtobufLibrary;
using Server.Fights;
using Server.Tests;
using ServerCommon;

namespace Bench;

/// <summary>The treasure board in motion, and "Bench excursions": how the trip, the burrows and the nest fit grown heroes, and what they bring.</summary>
static class Excursions
{
    internal static async Task Weigh()
    {
        Console.WriteLine("wins, the factor on the monsters at which he would win two of three, and the turns of a fight");
        foreach (var level in Traveller.Levels)
        {
            var sides = await Traveller.GrownTo(level, 16);
            Console.Write($"{level,4}");
            foreach (var (name, waves) in Traveller.MadeFor(level))
            {
                var factor = Teams.Even(0.2, 5, x => Traveller.Chance(sides, waves.ConvertAll(wave => Scaled(wave, x))) < 2 / 3.0);
                var turns = Traveller.Fights(sides, waves).Average(x => x.wave_list.Sum(wave => wave.round_list.Sum(round => round.action_list.Count)));
                Console.Write($"   {name} {Traveller.Chance(sides, waves),5:P0} x{factor:0.00} {turns,3:0}");
            }
            Console.WriteLine();
        }
        foreach (var (type, count) in (await Traveller.Income()).Where(x => x.Value != 0)) Console.WriteLine($"{type,-28}{count,10:N1} a day");
    }

    [Measured("treasure board: a frame of three lights, against the pawn's", Most = 3)]
    static Func<double> Lights() => () =>
    {
        OpenBoard();
        return Enumerable.Range(0, 8).Min(_ => LandOnStart() is var (walk, lights) ? lights / walk : 0);
    };

    [Measured("treasure board: objects made by a start landing, pools warm", Most = 0)]
    static Func<double> NewObjects() => () =>
    {
        OpenBoard();
        LandOnStart();
        var before = new GameObject("before").Id;
        LandOnStart();
        var after = new GameObject("after").Id;
        return after - before - (new GameObject("alone").Id - after);
    };

    [Measured("one poll of the adventure tab's badge, all modes open", Bytes = 0)]
    static Action Badge()
    {
        Dialogs.Start();
        foreach (var function in Enum.GetValues<FunctionType>().Where(x => x != FunctionType.ADVENTURE)) FuncUnlockManager.Instance.SetState(function, FuncOpenState.UnlockAndShow);
        var badge = new RedDotAdventure();
        return () => badge.IsLogicActive();
    }

    static MsgUserTreasureExploration BoardAt(int stone) => new()
    {
        current_location = stone,
        stamina = TreasureRules.FULL_BREAD,
        item_list = string.Join('|', Enumerable.Range(0, TreasureRules.STONES).Select(x => $"{x}#{(int)TreasureRules.TypeOf(x)}#{1 + x % 15}")),
    };

    static void OpenBoard()
    {
        Dialogs.Start();
        UserTreasureExplorationManager.Instance.PullUserMsgSuccess(BoardAt(0), true, false);
        PopUpManager.Instance.AddPopUp(TreasureExplorationMainUIDialog.Instance);
    }

    /// <summary>Rolls a six, and stops before the award. The usual frame while the pawn walks, and while all lights run.</summary>
    static (double Walk, double Lights) LandOnStart()
    {
        UserTreasureExplorationManager.Instance.PullUserMsgSuccess(BoardAt(14), false, false);
        UserTreasureExplorationManager.Instance.RollDiceSuccess(new() { user_msg = BoardAt(0), reward_list = [3, 8, 17] });
        var frames = Enumerable.Range(0, 440).Select(_ =>
        {
            var begun = Stopwatch.GetTimestamp();
            App.Step(1 / 60f);
            return Stopwatch.GetElapsedTime(begun).TotalMilliseconds;
        }).ToList();
        return (frames[95..130].Order().ElementAt(17), frames[300..350].Order().ElementAt(25));
    }

    static Team Scaled(Team wave, double factor) => wave with
    {
        Fighters = [.. wave.Fighters.Select(x => x with { Attributes = x.Attributes.ToDictionary(y => y.Key, y => Scaled(y, factor)) })],
    };

    static int Scaled(KeyValuePair<GameProperty, int> attribute, double factor) => attribute.Key <= GameProperty.DEFENSE ? (int)(factor * attribute.Value) : attribute.Value;
}

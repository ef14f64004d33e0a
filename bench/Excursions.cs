/*
 * Balances trips, burrows and nests against grown heroes, and times the treasure board in the
 * client. Weigh reads the factor table, lets Fit search a correction for each outing on Scaled
 * copies of its waves, and writes the table back. The board's measurements call OpenBoard, which
 * puts the dialog up on client singletons, and then LandOnStart, which replays one fixed roll.
 * That order matters, since LandOnStart only feeds data and steps frames.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using Corvel;
using Engine;
using ProtobufLibrary;
using Server;
using Server.Fights;
using Server.Tests;
using ServerCommon;

namespace Bench;

/// <summary>The treasure board in motion, and "Bench excursions": fits the trip and the burrows to grown heroes, and shows what they bring.</summary>
static class Excursions
{
    const string FILE = "build/Balance/excursions.csv";

    /// <summary>Corrects the factors that the tables were made with, so build/Balance must run before it is called again.</summary>
    internal static async Task Weigh()
    {
        const int HEROES = 16;
        // The header is skipped, and a mode and id that stand twice make ToDictionary throw. The
        // invariant culture keeps the comma a separator only.
        var fits = File.ReadLines(FILE).Skip(1).Select(x => x.Split(',')).ToDictionary(x => (Mode: x[0], Id: int.Parse(x[1])), x => double.Parse(x[2], CultureInfo.InvariantCulture));
        Console.WriteLine("wins, the factor on the monsters at which he would win two of three, in a nest nine of ten, and the turns of a fight");
        foreach (var level in Traveller.Outings.GroupBy(x => x.Level).OrderBy(x => x.Key))
        {
            var sides = await Traveller.GrownTo(level.Key, HEROES);
            Console.Write($"{level.Key,4}");
            // the gold burrow is a race against the last round
            foreach (var (mode, id, _, waves) in level) Fit(mode, id, waves, mode == "burrow 1" ? GameProperty.HP : GameProperty.ATTACK, 2 / 3.0);
            Fit("nest", level.Key, [WaveMonsterRow.InNest(level.Key)], GameProperty.ATTACK, 0.9);
            Console.WriteLine();

            void Fit(string mode, int id, List<Team> waves, GameProperty test, double wanted)
            {
                // The factor is sought between 0.25 and 4, where the chance drops below the wanted
                // share. The chance and turns printed below come from the waves unscaled.
                var factor = Teams.Even(0.25, 4, x => Traveller.Chance(sides, waves.ConvertAll(wave => Scaled(wave, test, x))) < wanted);
                var turns = Traveller.Fights(sides, waves).Average(x => x.wave_list.Sum(wave => wave.round_list.Sum(round => round.action_list.Count)));
                Console.Write($"   {mode} {Traveller.Chance(sides, waves),5:P0} x{factor:0.00} {turns,3:0}");
                // The waves already carry the old factor, so the correction multiplies it: 1.2 in
                // the table and 0.9 found give 1.08. A new pair starts from 1.
                fits[(mode, id)] = fits.GetValueOrDefault((mode, id), 1) * factor;
            }
        }
        File.WriteAllLines(FILE, fits.OrderBy(x => x.Key.Mode, StringComparer.Ordinal).ThenBy(x => x.Key.Id).Select(x => FormattableString.Invariant($"{x.Key.Mode},{x.Key.Id},{x.Value:0.000}")).Prepend("mode,id,factor"));
        foreach (var (type, count) in (await Traveller.Income()).Where(x => x.Value != 0)) Console.WriteLine($"{type,-28}{count,10:N1} a day");
    }

    [Measured("treasure board: a frame of three lights, against the pawn's", Most = 3)]
    static Func<double> Lights() => () =>
    {
        OpenBoard();
        // The lowest of eight ratios is the one least disturbed by other work.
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
        // Ids serve as a counter. With before at 100 and two objects made, after is 103 and alone
        // 104: 3 less the 1 that a single object takes leaves 2.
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

    /// <summary>
    /// Each stone is written as index#type#number, the last running from 1 to 15 and round again:
    /// stone 14 has 15, stone 15 has 1.
    /// </summary>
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
        // Medians of two windows: 35 frames from about 1.6 s on for the walk, 50 frames from 5 s
        // on for the lights. If the animation's timing changes, the windows must move with it.
        return (frames[95..130].Order().ElementAt(17), frames[300..350].Order().ElementAt(25));
    }

    /// <summary>
    /// Returns a copy with new dictionaries, so the same wave can be scaled again by another
    /// factor. The cast cuts off the fraction: 7 times 0.5 becomes 3.
    /// </summary>
    static Team Scaled(Team wave, GameProperty property, double factor) => wave with
    {
        Fighters = [.. wave.Fighters.Select(x => x with { Attributes = x.Attributes.ToDictionary(y => y.Key, y => y.Key == property ? (int)(factor * y.Value) : y.Value) })],
    };
}

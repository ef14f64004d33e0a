using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using Server.Fights;
using ServerCommon;

namespace Server;

/// <summary>What a track brings into a fight besides attributes: a look, a partner, a skill. Takes a side and returns it with that.</summary>
public sealed class ArmsAttribute : HookAttribute<Func<Player, Team, Team>>;

/// <summary>The door between the game and the fight library, for every mode.</summary>
public static class Fighting
{
    const int LONGEST_REPORT = 1 << 20;

    static readonly GameProperty[] _attributes = [.. Enum.GetValues<GameProperty>().Where(x => x is > GameProperty.NONE and < GameProperty.GAME_PROPERTY_MAX)];

    /// <summary>A character's side as his client shows it, whether he attacks or defends.</summary>
    public static Team SideOf(Player player)
    {
        var strength = Strength.Of(player);
        var side = new Team(player.Name, new Fighter(FightUnitType.HERO, 0, _attributes.ToDictionary(x => x, strength.Whole)));
        return Hooks.Of<ArmsAttribute>().Aggregate(side, (armed, hook) => hook.Call(player, armed));
    }

    /// <summary>Fights with the request's dice. The log keeps the seed, with which the same sides fight the same fight again.</summary>
    public static MsgFightReport Fight(ModuleType mode, Team attackers, params IReadOnlyList<Team> waves) => Decide(mode, attackers, waves).Report;

    /// <summary>How many of a hundred such fights the attackers win. Two askers with the same sides hear the same.</summary>
    public static int WinsOfHundred(ModuleType mode, Team attackers, Team defenders)
    {
        const int FIGHTS = 200, ENOUGH = 50;
        var (wins, seeds) = (0, new Random(1)); // neighbouring seeds would fight alike
        for (var fight = 0; fight < FIGHTS; fight++)
        {
            if (fight == ENOUGH && wins is 0 or ENOUGH) return wins * 100 / ENOUGH; // it is clear already
            if (Battle.Fight(mode, attackers, [defenders], seeds.Next()).Report.result == FightResult.WIN) wins++;
        }
        return wins * 100 / FIGHTS;
    }

    /// <summary>The same, for a mode that asks more than who has won.</summary>
    public static Outcome Decide(ModuleType mode, Team attackers, params IReadOnlyList<Team> waves)
    {
        var seed = Dice.Roll(0, int.MaxValue - 1);
        var outcome = Battle.Fight(mode, attackers, waves, seed);
        var report = outcome.Report;
        var fight = $"{mode} fight of {Running.Now.Asker?.Uid} against {waves[0].Name}, seed {seed}";
        Running.Now.Server.Note($"{fight}: {report.result}");
        foreach (var fault in ReportChecker.Check(report, FightTables.Shipped).Faults) Running.Now.Server.Log($"{fight}: {fault}");
        return outcome;
    }

    /// <summary>A replay has waited too long for something. The player can skip it by now; this only leaves word of it.</summary>
    [Answers(ServerApi.SERVER_API_USER_SAVE_STUCK_FIGHT)]
    static void Stuck(Player player, Form form) => Running.Now.Server.Log($"A replay of {player.Uid} is stuck: {Examine(form.Text("report", LONGEST_REPORT))}");

    static string Examine(string text)
    {
        const int MOST_FAULTS = 10;
        try
        {
            var report = ProtobufHelper.FromBase64String<MsgFightReport>(text);
            var faults = ReportChecker.Check(report, FightTables.Shipped).Faults;
            return $"{report.module_type}, " + (faults.Count == 0 ? "its report is sound" : string.Join("; ", faults.Take(MOST_FAULTS)));
        }
        catch (Exception e) when (e is FormatException or ProtoBuf.ProtoException or System.IO.IOException or InvalidOperationException or OverflowException)
        {
            return "its report cannot be read";
        }
    }
}

using System;
using System.Linq;
using ProtobufLibrary;
using Server.Fights;
using ServerCommon;

namespace Server;

/// <summary>The one fight between two characters: arena, hero board and friendly match.</summary>
public static class Duel
{
    /// <summary>Old heroes dodge and heal so much that too many of their fights would run out of rounds.</summary>
    const double HARDER_BLOWS = 1.3;

    /// <summary>
    /// In the best form one hits this many times harder, and the other as much softer. The luck of single blows evens out within a
    /// fight: without form most pairs would end the same way every time, and a second try would never be worth a ticket.
    /// </summary>
    const double BEST_FORM = 1.35;

    /// <summary>Both come as they are now. Nothing is paid, stored or counted, and the defender hears nothing.</summary>
    public static MsgFightReport Fight(ModuleType mode, Player attacker, Player defender)
    {
        var form = Dice.Between(-1, 1);
        return Fighting.Fight(mode, InForm(Fighting.SideOf(attacker), form), InForm(Fighting.SideOf(defender), -form));
    }

    /// <param name="form">From -1, the worst, to 1.</param>
    public static Team InForm(Team side, double form)
    {
        var force = HARDER_BLOWS * Math.Pow(BEST_FORM, form);
        return side with { Fighters = [.. side.Fighters.Select(Forced)], Helpers = [.. side.Helpers.Select(x => x is null ? null : Forced(x))] };

        Fighter Forced(Fighter fighter) => fighter with { Force = force };
    }
}

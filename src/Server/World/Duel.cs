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

    /// <summary>Both come as they are now. Nothing is paid, stored or counted, and the defender hears nothing.</summary>
    public static MsgFightReport Fight(ModuleType mode, Player attacker, Player defender) => Fighting.Fight(mode, SideOf(attacker), SideOf(defender));

    public static Team SideOf(Player player)
    {
        var side = Fighting.SideOf(player);
        return side with { Fighters = [.. side.Fighters.Select(Harder)], Helpers = [.. side.Helpers.Select(x => x is null ? null : Harder(x))] };

        static Fighter Harder(Fighter fighter) => fighter with { Force = HARDER_BLOWS };
    }
}

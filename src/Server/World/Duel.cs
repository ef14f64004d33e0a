using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>The one fight between two characters: arena, hero board and friendly match.</summary>
public static class Duel
{
    /// <summary>Both come as they are now. Nothing is paid, stored or counted, and the defender hears nothing.</summary>
    public static MsgFightReport Fight(ModuleType mode, Player attacker, Player defender) =>
        Fighting.Fight(mode, Fighting.SideOf(attacker), Fighting.SideOf(defender));
}

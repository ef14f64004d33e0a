using ServerCommon;
using Vantrel;

/// <summary>Shows another player.</summary>
public sealed class CheckUserManager : GameSingleton<CheckUserManager>, IGameSingleton
{
    // AWAITS(rankings): the request and the dialog; the player's own uid opens nothing
    public void OpenCheckUserDataDialog(string uid, int level, NpcType npc_type) { }

    public void Clear() { }
}

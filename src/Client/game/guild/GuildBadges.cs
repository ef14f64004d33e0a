/*
 * Lights the guild's red dot when the guild function is open and GuildManager or BountyManager has
 * something waiting.
 */
using ServerCommon;

public sealed class RedDotGuild : RedDotAuto
{
    public override RedDotType Type => RedDotType.GUILD;

    public override bool IsLogicActive() =>
        FuncUnlockManager.Instance.IsOpen(FunctionType.GUILD) && (GuildManager.Instance.GuildTogglerRedDot() || BountyManager.Instance.ShowRedDot());
}

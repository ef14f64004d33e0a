/*
 * Passes three server pushes on to BountyManager without reading the packet: one sets the flag
 * that ShowRedDot looks at, the others let the manager decide whether a prize or an exit is due.
 */
using Corvel;
using ServerCommon;
using Vantrel;

[ProcHandler(ProcDefination.Bounty_Boss_Unlock)]
public sealed class BountyPushHandler : IProcHandler
{
    public void Handle(NetData packet) => BountyManager.Instance.Have_Unlock_Boss = true;
}

[ProcHandler(ProcDefination.Bounty_Boss_Can_Get_Reward)]
public sealed class BountyRewardHandler : IProcHandler
{
    public void Handle(NetData packet) => BountyManager.Instance.ShowReward();
}

[ProcHandler(ProcDefination.Bounty_Boss_Quit_Fight)]
public sealed class BountyQuitFightHandler : IProcHandler
{
    public void Handle(NetData packet) => BountyManager.Instance.QuitFight();
}

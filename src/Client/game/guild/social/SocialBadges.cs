public sealed class RedDotSocial : RedDotAuto
{
    public override RedDotType Type => RedDotType.SOCIAL;
    public override bool IsLogicActive() => SocialManager.Instance.ShowReddot();
}

using Corvel;
using Engine;

/// <summary>Fills the layout "Bounty/BossWindowUITpl": a boss in his own land.</summary>
static class BossWindow
{
    public static void Show(Transform window, BountyBossConfig boss)
    {
        window.FindDeep("land")?.Get<Image>().SetImage(IconManager.Instance.GetBountyBossIcon(boss.scene_name));
        window.FindDeep("boss")?.Get<Image>().SetImage(IconManager.Instance.GetBountyBossIcon(boss.icon));
    }
}

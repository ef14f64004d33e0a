using Corvel;
using Engine;

/// <summary>Fills the layout "Bounty/BossWindowUITpl": a boss in his own land.</summary>
static class BossWindow
{
    /// <summary>A boss's scene is called this and the name of its landscape.</summary>
    const string SCENES = "Bounty";

    public static void Show(Transform window, BountyBossConfig boss, bool asleep = false)
    {
        window.FindDeep("land")?.Get<Image>().SetImage(IconManager.Instance.GetAdventureIcon("land/" + boss.scene_name[SCENES.Length..].ToLowerInvariant()));
        window.FindDeep("boss")?.Get<Image>().SetImage(IconManager.Instance.GetBountyBossIcon(boss.icon, asleep));
    }
}

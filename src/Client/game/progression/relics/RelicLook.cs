/*
 * Turns relic rows, levels and counts into the icons, texts and colours that the relic screens put
 * on their widgets. The two methods about the summon gift read its terms from row 0 of the summon
 * table, and leave the widgets as they were when that row is missing.
 */
using Corvel;
using Engine;
using Vantrel;

/// <summary>How a relic reads, the same on every screen.</summary>
static class RelicLook
{
    public static Sprite? Icon(RelicInfoConfig row) => IconManager.Instance.GetRelicIcon(row.icon);

    public static string Level(int level) => $"Lv.{level}";

    /// <summary>
    /// A skill with no row for this level reads as an empty text.
    /// </summary>
    public static string Skill(RelicInfoConfig row, int level) =>
        RelicSkillLevelConfigManager.Instance.GetFightSkillConfigByRelicSkillAndLevel(row.skill, level)?.skill_desc ?? "";

    public static void ShowShards(TextGraphic label, int held, int cost) =>
        (label.Text, label.Color) = ($"{NumberText.Of(held)}/{NumberText.Of(cost)}", held < cost ? CommonColor.COLOR_RELIC_NOT_ENOUGH : CommonColor.COLOR_RELIC_GREEN);

    /// <summary>A relic has no colour until it is restored.</summary>
    public static void Tint(Image image, int level) => image.Material = level < 1 ? UIGray.GetGrayMat() : null;

    /// <summary>How near the gift for many summons is.</summary>
    public static void ShowProgress(Image bar, TextGraphic label)
    {
        if (RelicSummonConfig.Get(0) is not { guarantee_count: var need }) return;
        // A count of 30 with 120 needed reads 30/120 and fills the bar to 0.25; without the cast
        // the integer division would give 0.
        var count = RelicManager.Instance.Summon_Count;
        (label.Text, bar.FillAmount) = ($"{count}/{need}", (float)count / need);
    }

    public static void ShowGift(CommonItemUITpl cell)
    {
        if (RelicSummonConfig.Get(0) is { } terms && ThingFactory.Parse(terms.guarantee_reward) is { } gift) cell.UpdateView(gift);
    }
}

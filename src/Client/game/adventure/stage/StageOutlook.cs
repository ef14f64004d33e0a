using System;
using Corvel;
using Engine;

/// <summary>What the challenge dialog tells beside the stage itself: the monster's name, who is stronger, and whether the basket waits.</summary>
public sealed class StageOutlook : Component
{
    /// <summary>Of the bar: the numbers at its ends need their room.</summary>
    const float LEAST_SHARE = 0.34f;

    /// <summary>How many times the power leaves no doubt about nine fights in ten: a boss is worth more than his numbers, others less.</summary>
    const float CLEAR_LEAD = 1.2f;

    [Stored] public Label Foe_Name = null!, Own_Power = null!;
    [Stored] public Image Own_Share = null!, Border = null!;
    [Stored] public GameObject Stronger = null!, Close = null!, Weaker = null!, Basket_Dot = null!;

    public void Show(AdventureMonsterConfig? monster)
    {
        Basket_Dot.SetActiveIfNeeded(AdventureManager.Instance.Is_Afk_Reward_Ripe);
        if (monster is null) return;
        var (mine, its) = (User.Instance.Fight_Power, FightPowerUtil.CalcFightPower(monster));
        Foe_Name.Text = Lang.Get(AvatarConfig.Get(monster.monster_avatar)?.name);
        Own_Power.Text = User.Instance.Fight_Power_String;
        var (is_stronger, is_weaker) = (mine >= CLEAR_LEAD * its, its > CLEAR_LEAD * mine);
        Stronger.SetActiveIfNeeded(is_stronger);
        Close.SetActiveIfNeeded(!is_stronger && !is_weaker);
        Weaker.SetActiveIfNeeded(is_weaker);
        Own_Share.FillAmount = Math.Clamp(mine / (float)Math.Max(1, mine + its), LEAST_SHARE, 1 - LEAST_SHARE);
        Border.RectTransform.AnchoredPosition = new((Own_Share.FillAmount - 0.5f) * Own_Share.RectTransform.Width, 0);
    }
}

using Corvel;
using Engine;

/// <summary>What the challenge dialog tells beside the stage itself: the monster's name, who is stronger, and whether the basket waits.</summary>
public sealed class StageOutlook : Component
{
    /// <summary>Of the bar: the numbers at its ends need their room.</summary>
    const float LEAST_SHARE = 0.34f;

    /// <summary>Of a hundred fights: who is called stronger wins so many, who is called weaker fewer than those.</summary>
    const int SURE = 90, FAIR = 40;

    [Stored] public Label Foe_Name = null!, Own_Power = null!, Prize = null!;
    [Stored] public Image Own_Share = null!, Border = null!;
    [Stored] public GameObject Stronger = null!, Close = null!, Weaker = null!, Basket_Dot = null!;

    public void Show(AdventureMonsterConfig? monster)
    {
        Basket_Dot.SetActiveIfNeeded(AdventureManager.Instance.Is_Afk_Reward_Ripe);
        Prize.Text = Lang.Get(AdventureManager.Instance.AlreadyPassedAllAdventure() ? "UI_CLAIMED" : "UI_YOU_WIN");
        if (monster is null) return;
        Foe_Name.Text = Lang.Get(AvatarConfig.Get(monster.monster_avatar)?.name);
        Own_Power.Text = User.Instance.Fight_Power_String;
        var chance = AdventureManager.Instance.Win_Chance;
        Stronger.SetActiveIfNeeded(chance >= SURE);
        Close.SetActiveIfNeeded(chance is >= FAIR and < SURE);
        Weaker.SetActiveIfNeeded(chance is > 0 and < FAIR);
        Own_Share.FillAmount = chance == 0 ? 0.5f : float.Lerp(LEAST_SHARE, 1 - LEAST_SHARE, chance / 100f);
        Border.RectTransform.AnchoredPosition = new((Own_Share.FillAmount - 0.5f) * Own_Share.RectTransform.Width, 0);
    }
}

using Vantrel;

/// <summary>A piece of a chapter's prize. Once the chapter is won it swings, and a tap takes the whole prize.</summary>
public sealed class AdventureRewardItemUITpl : CommonItemUITpl
{
    bool _have_reward;

    public override void UpdateView(ThingBase thing)
    {
        base.UpdateView(thing);
        _have_reward = AdventureManager.Instance.CanGetAdventureChapterReward();
        SetReddot(_have_reward);
    }

    protected override void _OnClickButton_bg()
    {
        if (!_have_reward)
        {
            base._OnClickButton_bg();
            return;
        }
        PlayClick();
        AdventureManager.Instance.GetAdventureChapterReward();
    }
}

public sealed class AdventureRewardItemUITplPool : CellPool<AdventureRewardItemUITpl, AdventureRewardItemUITplPool>;

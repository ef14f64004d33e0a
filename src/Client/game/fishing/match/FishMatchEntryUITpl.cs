/*
 * Chooses what the pond shows of the match: the way in, the waiting prize, or nothing. UpdateView
 * first lets the manager ask for a prize that is due, then draws from what is known now, so the
 * answer shows only at a later call.
 */
using Corvel;
using UIBinderGenerator;

/// <summary>The way from the pond to the match; while a prize waits, to that.</summary>
public sealed class FishMatchEntryUITpl : FishMatchEntryUITplGen
{
    static FishMatchManager Match => FishMatchManager.Instance;

    public void UpdateView()
    {
        if (Match.Is_Match_Open) Match.CheckReward();
        // ShowEntry is false while a prize waits, so the two buttons exclude each other.
        var (entry, reward) = (Match.ShowEntry(), Match.ShowEntryReward());
        _SetActive(Match.Is_Match_Open && (entry || reward));
        c_button_entry.GameObject.SetActiveIfNeeded(entry);
        c_button_reward.GameObject.SetActiveIfNeeded(reward);
        c_ui_reddot.GameObject.SetActiveIfNeeded(reward);
    }

    protected override void _OnClickButton_entry()
    {
        PlayClick();
        Match.OpenEntryUIDialog();
    }

    protected override void _OnClickButton_reward()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(FishMatchRewardUIDialog.Instance);
    }

    void _SetActive(bool active)
    {
        GameObject.SetActiveIfNeeded(active);
        if (IsShow() != active) SetVisible(active);
    }
}

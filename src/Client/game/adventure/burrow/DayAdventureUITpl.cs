/*
 * Draws one burrow from its config and the current numbers of DayAdventureManager. UpdateView
 * remembers the config, which a later click needs to open the challenge dialog for the right
 * burrow. It may be called again at any time to refresh the card.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The card of a burrow: what it pays, and the tries that are left or the level that opens it.</summary>
public sealed class DayAdventureUITpl : DayAdventureUITplGen
{
    DayAdventureTypeConfig? _cfg;
    /// <summary>
    /// Bound in OnAwake, which must have run before the first UpdateView.
    /// </summary>
    CommonItemUITpl _reward1 = null!, _reward2 = null!;

    static DayAdventureManager Burrows => DayAdventureManager.Instance;

    public void UpdateView(DayAdventureTypeConfig cfg)
    {
        _cfg = cfg;
        var is_open = FuncUnlockManager.Instance.IsOpen((FunctionType)cfg.func_type);
        var needs_video = Burrows.CanAd(cfg.id);
        c_panel_lock.GameObject.SetActiveIfNeeded(!is_open);
        c_button_challenge.GameObject.SetActiveIfNeeded(is_open);
        // A spent burrow needs no video either, so it falls to this panel, where DrawTries writes
        // DAY_ADVENTURE_MAX in place of the tries.
        c_panel_fight_free.GameObject.SetActiveIfNeeded(is_open && !needs_video);
        c_panel_fight_ad.GameObject.SetActiveIfNeeded(is_open && needs_video);
        if (is_open) DrawTries(cfg.id);
        else c_text_unlock_condition.Text = FuncUnlockManager.Instance.GetFunctionOpenCondition((FunctionType)cfg.func_type);
        c_text_name.Text = cfg.name;
        c_image_fuben.SetImage(IconManager.Instance.GetDayAdventureIcon(cfg.icon));
        _UpdateReward(_reward1, 0);
        _UpdateReward(_reward2, 1);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _reward1 = t_commonitemuitpl;
        _reward2 = t_commonitemuitpl1;
    }

    protected override void _OnClickButton_challenge()
    {
        PlayClick();
        if (_cfg is not null) PopUpManager.Instance.AddPopUp(DayAdventureChallengeUIDialog.Instance, _cfg.id);
    }

    void DrawTries(int type)
    {
        var is_done = Burrows.IsDone(type);
        UIGray.SetUsable(c_button_challenge, !is_done);
        c_obj_reddot.GameObject.SetActiveIfNeeded(!is_done);
        c_text_ad_num.Text = Burrows.VideosText(type);
        c_text_fight_num.Text = is_done ? Lang.Get("DAY_ADVENTURE_MAX") : Burrows.TriesText(type);
    }

    void _UpdateReward(CommonItemUITpl reward, int index)
    {
        // Hides the slots a short list cannot fill: with one reward, index 1 is not below 1 and
        // the second slot disappears.
        var is_there = index < _cfg!.Show_Rewards.Count;
        reward.GameObject.SetActiveIfNeeded(is_there);
        if (is_there) reward.UpdateView(_cfg.Show_Rewards[index]);
    }
}

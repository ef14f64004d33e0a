/*
 * Shows the outcome carried by a MsgBountyFightFinishData while the fight screen is still open.
 * Hiding it starts BountyManager.PullData, and either callback of that pull takes the fight screen
 * down. The first then refreshes the boss view, while the second removes the main bounty screen
 * too.
 */
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using UIBinderGenerator;
using Vantrel;

/// <summary>Ends a hunt: the victory with its prize and the ranking, or the defeat. Closing it collects the prize.</summary>
public sealed partial class BountyFightResultUIDialog : BountyFightResultUIDialogGen
{
    readonly List<CommonItemUITpl> _common_item_list = [];

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (param is not MsgBountyFightFinishData result) return;
        var is_win = result.finish_state == (int)BountyBossFinishState.Win;
        PlaceTune.Resume();
        SoundManager.Instance.PlaySound(is_win ? SoundNameConfig.Instance.FIGHT_WIN : SoundNameConfig.Instance.FIGHT_LOSE, false, 1, 0);
        (c_panel_win.GameObject.Active, c_panel_rank.GameObject.Active, c_panel_fail.GameObject.Active) = (is_win, is_win, !is_win);
        if (!is_win) return;
        // A boss and rank without a reward row leave the grid empty, because OnHideDialog has
        // cleared what an earlier showing filled.
        if (BountyBossRewardConfigManager.Instance.GetBountyBossRewardConfig(result.boss_id, result.rank) is { } prize)
            AwardGrid.Fill(c_panel_reward, _common_item_list, ThingUtils.Merge(prize.Reward_List));
        if (result.msg_bounty_boss_fight_data is { } last) t_fightbountyhunterrankinguitpl.UpdateView(last.guild_damage_list, last.bounty_guild_data);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        AwardGrid.Clear(_common_item_list);
        var dialogs = PopUpManager.Instance;
        // The fight screen is removed in the callbacks and not here, so it stays until the pull
        // has answered one way or the other.
        BountyManager.Instance.PullData(() =>
        {
            dialogs.RemovePopUp(typeof(BountyFightUIDialog));
            ClientEventManager.Instance.Update(ClientEventDef.REFRESH_BOSS_MAIN_VIEW);
        }, () =>
        {
            dialogs.RemovePopUp(typeof(BountyFightUIDialog));
            dialogs.RemovePopUp(typeof(BountyMainUIDialog));
        });
    }
}

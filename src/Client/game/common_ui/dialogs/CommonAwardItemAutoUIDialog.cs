using System.Collections.Generic;
using Corvel;
using UIBinderGenerator;

/// <summary>What the player has just got, for three seconds. Opened with a list of items.</summary>
public sealed partial class CommonAwardItemAutoUIDialog : CommonAwardItemAutoUIDialogGen
{
    const int SHOW_TIME = 3;
    const string ITEM_AUTO_CLOSE_UI_UPDATE_TIME = "ITEM_AUTO_CLOSE_UI_UPDATE_TIME";

    readonly List<CommonItemUITpl> _common_item_list = [];
    int time;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        AwardGrid.Fill(c_panel_award, _common_item_list, param as List<ThingBase>);
        SoundManager.Instance.PlaySound(SoundNameConfig.Instance.GIVE_REWARD_DIALOG, false, 1, 0);
        // anew each time: the last one may have been closed early
        time = SHOW_TIME;
        ShowTime();
        Scheduler.Instance?.CreateScheduler(ITEM_AUTO_CLOSE_UI_UPDATE_TIME, CountDown, 1, 0, 1);
    }

    public override void OnHideDialog()
    {
        Scheduler.Instance?.Remove(ITEM_AUTO_CLOSE_UI_UPDATE_TIME);
        AwardGrid.Clear(_common_item_list);
        base.OnHideDialog();
        ClientEventManager.Instance.Update(ClientEventDef.GET_REWARD_FINSH);
    }

    void CountDown()
    {
        if (--time <= 0)
        {
            Scheduler.Instance?.Remove(ITEM_AUTO_CLOSE_UI_UPDATE_TIME);
            CloseDialog();
        }
        ShowTime();
    }

    void ShowTime() => c_text_timer.Text = Lang.Get("AWARD_ITEM_AUTO_CLOSE", "{n}", time);
}

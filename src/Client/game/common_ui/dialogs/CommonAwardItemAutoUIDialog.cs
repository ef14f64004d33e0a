using Corvel;
using UIBinderGenerator;

/// <summary>What the player has just got, for three seconds. Opened with a list of items, or with <see cref="Bought"/>.</summary>
public sealed partial class CommonAwardItemAutoUIDialog : CommonAwardItemAutoUIDialogGen
{
    const int SHOW_TIME = 3;
    const string ITEM_AUTO_CLOSE_UI_UPDATE_TIME = "ITEM_AUTO_CLOSE_UI_UPDATE_TIME";

    PrizeStrip _prizes = null!;
    int time;

    protected override void OnAwake()
    {
        base.OnAwake();
        _prizes = new(this, c_image_bg, c_panel_award, c_panel_ceremony, c_baodian_lizi);
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        c_text_heading.Text = Bought.Heading(param);
        _prizes.Show(Bought.Things(param));
        SoundManager.Instance.PlaySound(SoundNameConfig.Instance.GIVE_REWARD_DIALOG, false, 1, 0);
        // anew each time: the last one may have been closed early
        time = SHOW_TIME;
        ShowTime();
        Scheduler.Instance?.CreateScheduler(ITEM_AUTO_CLOSE_UI_UPDATE_TIME, CountDown, 1, 0, 1);
    }

    public override void OnHideDialog()
    {
        Scheduler.Instance?.Remove(ITEM_AUTO_CLOSE_UI_UPDATE_TIME);
        _prizes.Hide();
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

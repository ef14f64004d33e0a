/*
 * Shows the seven daily gifts: six single parcels that draw themselves, and a seventh day of three
 * things drawn here. It redraws whenever SevenDaysGiftManager has unpacked a reply, and shows the
 * award when a pick succeeds.
 */
using Corvel;
using UIBinderGenerator;

/// <summary>Six parcels on a picnic cloth, and Cloudlamb on the seventh day.</summary>
public sealed partial class SevenDaysGiftUIDialog : SevenDaysGiftUIDialogGen
{
    const int LAST = SevenDaysGiftManager.DAYS;

    SevenDaysGiftUITpl[] _gifts = [];
    CommonItemUITpl[] _day_seven_gifts = [];

    static SevenDaysGiftManager Gifts => SevenDaysGiftManager.Instance;

    protected override void OnAwake()
    {
        base.OnAwake();
        _gifts = [t_day1_gift, t_day2_gift, t_day3_gift, t_day4_gift, t_day5_gift, t_day6_gift];
        _day_seven_gifts = [t_day7_gift_1, t_day7_gift_2, t_day7_gift_3];
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.SEVEN_DAYS_GIFT_PULL_INFO_SUCCESS, _ => Draw());
        ListenWhileShown(ClientEventDef.SEVEN_DAYS_GIFT_PICK_SUCCESS, ShowAward);
        Draw();
    }

    protected override void _OnClickButton_Day7()
    {
        PlayClick();
        Gifts.Tap(LAST);
    }

    static void ShowAward(object? day)
    {
        // The event carries the day id as its payload; anything else, or a day without a config
        // row, shows nothing.
        if (day is int id && SevenDaysGiftConfig.Get(id) is { } row) PopUpManager.Instance.AddPopUp(CommonAwardItemUIDialog.Instance, row.GetThingList());
    }

    void Draw()
    {
        // Days run from 1 and the array from 0, so days 1 to 6 fill places 0 to 5.
        for (var day = 1; day < LAST; day++) _gifts[day - 1].InitView(day);
        var is_picked = Gifts.IsAlreadyPicked(LAST);
        var waits = SevenDaysGiftUITpl.Offer(LAST, c_button_day7, c_panel_day7_unpick);
        // The three cells are fixed, so day seven is drawn just when its row holds exactly three
        // things.
        if (SevenDaysGiftConfig.Get(LAST)?.GetThingList() is not { Count: 3 } things) return;
        for (var i = 0; i < things.Count; i++) SevenDaysGiftUITpl.Show(_day_seven_gifts[i], things[i], is_picked, waits, gray: true);
    }
}

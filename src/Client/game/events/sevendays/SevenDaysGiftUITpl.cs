/*
 * Draws the gift of one day and passes a tap on to SevenDaysGiftManager. Offer and Show are static
 * because the dialog uses them for day seven, which has its own button and three cells.
 */
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>The parcel of one day. It swings while it can be opened.</summary>
public sealed class SevenDaysGiftUITpl : SevenDaysGiftUITplGen
{
    int _day_id;

    /// <summary>A day that has not come takes no taps. Answers whether its gift waits.</summary>
    public static bool Offer(int day, Button button, Component call)
    {
        var gifts = SevenDaysGiftManager.Instance;
        var waits = gifts.CanBePicked(day) && !gifts.IsAlreadyPicked(day);
        // A picked day stays tappable, so that Tap can answer that it was taken. With 3 days open
        // and day 2 picked, day 2 takes taps but does not wait, day 3 waits, and day 4 does
        // neither.
        button.Interactable = button.Get<Image>()!.TakesTouches = gifts.CanBePicked(day);
        call.GameObject.SetActiveIfNeeded(waits);
        return waits;
    }

    public static void Show(CommonItemUITpl cell, ThingBase thing, bool is_picked, bool waits, bool gray)
    {
        cell.UpdateView(thing);
        cell.SetRewardedState(is_picked, gray);
        if (waits) cell.StartSwing();
        else cell.StopSwing();
    }

    public void InitView(int day)
    {
        _day_id = day;
        // A parcel has one cell, so a row with no thing or several is not drawn.
        if (SevenDaysGiftConfig.Get(day)?.GetThingList() is not [var thing]) return;
        var (is_picked, waits) = (SevenDaysGiftManager.Instance.IsAlreadyPicked(day), Offer(day, c_button_pick, c_panel_unpick));
        Show(t_item_gift, thing, is_picked, waits, gray: false);
        c_image_parcel.Get<Animator>()!.Play(waits ? "swing" : "idle");
        c_image_parcel.Color = Color.White with { A = is_picked ? 0.45f : 1 };
    }

    protected override void _OnClickButton_pick()
    {
        PlayClick();
        SevenDaysGiftManager.Instance.Tap(_day_id);
    }
}

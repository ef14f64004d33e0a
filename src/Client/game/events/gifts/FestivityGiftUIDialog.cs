/*
 * Lists the packs of one gift stall with its title, picture and remaining time. It reads what
 * FestivityGiftManager already holds and redraws on FESTIVITY_GIFT_UPDATE_VIEW; the countdown
 * closes the dialog when the stall's time is up.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using UIBinderGenerator;

/// <summary>The packs of a festival, below their stall.</summary>
public sealed partial class FestivityGiftUIDialog : FestivityGiftUIDialogGen
{
    const string FESTIVITY_GIFT_LEFT_TIME_SCHEDULE = "FESTIVITY_GIFT_LEFT_TIME_SCHEDULE";

    readonly List<FestivityGiftUITpl> _festivity_gift_ui_tpls = [];
    int _sub_festivity_id;

    /// <summary>
    /// Made at first use, since a field initializer cannot reach c_text_cooldown.
    /// </summary>
    Countdown Time_Left => field ??= new(FESTIVITY_GIFT_LEFT_TIME_SCHEDULE, c_text_cooldown, Countdown.DaysOrClock);

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // A missing or foreign param gives stall 0.
        _sub_festivity_id = (param as FestivityParam)?.id ?? 0;
        if (SubFestivityConfig.Get(_sub_festivity_id) is { } stall)
        {
            c_text_title.Text = stall.name;
            c_img_stall.SetImage(IconManager.Instance.GetFestivityIcon(stall.icon));
        }
        ListenWhileShown(ClientEventDef.FESTIVITY_GIFT_UPDATE_VIEW, _ => _UpdateView());
        _UpdateView();
        Time_Left.CloseAtEnd(_sub_festivity_id, this);
    }

    public override void OnHideDialog()
    {
        FestivityGiftUITplPool.Instance.Despawn(_festivity_gift_ui_tpls);
        base.OnHideDialog();
        Time_Left.Stop();
    }

    void _UpdateView()
    {
        var gifts = FestivityGiftManager.Instance.GetMsgUserFestivityGift(_sub_festivity_id)?.festivity_gifts ?? [];
        // Packs go by the sort of their config row. The ordering is stable, so equal ones keep the
        // server's order, and a pack without a row has a null key and comes first.
        FestivityGiftUITplPool.Instance.Fill(_festivity_gift_ui_tpls, c_content_festivity_gift.Transform,
            gifts.OrderBy(x => FestivityGiftConfig.Get(x.Id)?.sort), (cell, gift) => cell.UpdateView(_sub_festivity_id, gift));
    }
}

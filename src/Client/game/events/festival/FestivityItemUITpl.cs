/*
 * Draws a stall's card with name, picture, time left and badge, and opens the stall on a tap.
 * UpdateView first resets the card and then fills it; the stall is stored only once its config row
 * is found, and Open does nothing without it. A stall above the player's level is greyed, and a
 * tap on it tells the level needed.
 */
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The card of a stall.</summary>
public class FestivityItemUITpl : FestivityItemUITplGen
{
    MsgSubFestivity? _sub_festivity;
    Countdown? _time_left;

    public int Sub_Festivity_Id { get; private set; }
    public FestivityParentType Parent_Type { get; private set; }

    public void UpdateView(MsgSubFestivity? sub_festivity, FestivityParentType parent_type)
    {
        (Parent_Type, _sub_festivity) = (parent_type, null);
        c_image_red_dot.GameObject.SetActiveIfNeeded(false);
        UIGray.RecoveryAll(Transform);
        if (sub_festivity is null) return;
        // The id is stored inside the string: stall 12 sets Sub_Festivity_Id to 12 and names the
        // object Stall_12. The lines below rely on it.
        GameObject.Name = $"Stall_{Sub_Festivity_Id = sub_festivity.id}";
        // The countdown's key contains the stall id, so a reused card must stop the old one before
        // making another.
        _time_left?.Stop();
        _time_left = new($"FESTIVITY_ITEM_TIME_SCHEDULE{Sub_Festivity_Id}", c_text_lefttime, TimeUtil.FormatTimeToLocalDDHHMMSS);
        _time_left.Start(sub_festivity.finish_time);
        // The time already runs here, but _sub_festivity is still null, so the card can't be
        // opened.
        if (SubFestivityConfig.Get(Sub_Festivity_Id) is not { } row) return;
        (_sub_festivity, c_text_name.Text) = (sub_festivity, row.name);
        if (User.Instance.Level < sub_festivity.limit_level) UIGray.SetUIGrayAll(Transform);
        c_img_bg.SetImage(IconManager.Instance.GetFestivityIcon(row.icon));
        c_image_red_dot.GameObject.SetActiveIfNeeded(FestivalStall.HasRedDot(Sub_Festivity_Id));
    }

    public void Open()
    {
        if (_sub_festivity is null) return;
        // Checked again at the tap, because the player may have gained levels since the card was
        // drawn.
        if (User.Instance.Level < _sub_festivity.limit_level) Prompt.AutoAlert(Lang.Format("FESTIVITY_OPEN_LIMIT_LEVEL", _sub_festivity.limit_level));
        else FestivalStall.Of(Sub_Festivity_Id)?.OpenDialog(Sub_Festivity_Id, Parent_Type);
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        // Without this a card back in its pool would go on counting for a stall it no longer
        // shows.
        _time_left?.Stop();
    }

    protected override void _OnClickbtn_go()
    {
        PlayClick();
        Open();
    }
}

public sealed class FestivityItemUITplPool : CellPool<FestivityItemUITpl, FestivityItemUITplPool>;

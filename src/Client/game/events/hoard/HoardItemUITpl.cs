/*
 * Draws one prize and turns a tap into a claim or a look at the thing. InitView sets what the
 * prize is and UpdateState how it stands; the tap depends on both, so a row calls them one after
 * the other.
 */
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>A prize of a hoard. It swings while it is due, and a tap on it takes all that are.</summary>
public sealed class HoardItemUITpl : HoardItemUITplGen
{
    ThingBase? _thing;
    HoardState _state;
    int _sub_festivity_id;

    public void InitView(ThingBase? thing, int sub_festivity_id)
    {
        (_thing, _sub_festivity_id) = (thing, sub_festivity_id);
        c_button_bg.Get<Image>()!.SetImage(thing?.GetQualityBg());
        c_image_icon.SetImage(thing?.GetIcon());
        c_text_desc.Text = NumberText.Of(thing?.Count);
    }

    public void UpdateState(HoardState state)
    {
        _state = state;
        c_image_locked.GameObject.SetActiveIfNeeded(state == HoardState.Lock);
        c_image_rewarded.GameObject.SetActiveIfNeeded(state == HoardState.Got);
        c_image_red_dot.GameObject.SetActiveIfNeeded(state == HoardState.CanGet);
        // The animator must have states of both names.
        c_button_bg.Get<Animator>()!.Play(state == HoardState.CanGet ? "swing" : "idle");
        // A cell is drawn again as days pass, so the grey has to be lifted as well as set.
        if (state == HoardState.CanNotGet) UIGray.SetUIGrayAll(Transform);
        else UIGray.RecoveryAll(Transform);
    }

    protected override void _OnClickButton_bg()
    {
        PlayClick();
        // The claim names the stall and no day.
        if (_state == HoardState.CanGet) HoardManager.Instance.GetReward(_sub_festivity_id);
        else if (_thing is not null) CommonItemInfoUITpl.Instance?.ShowInfoTips(_thing, null, true);
    }
}

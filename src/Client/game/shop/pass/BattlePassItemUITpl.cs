/*
 * Draws one prize in the state that its caller works out, and answers a tap on it. A prize can be
 * claimed only if its step is cleared, its track is unlocked and it has not been picked;
 * UpdateView stores this in _can_pick for the tap. Any other tap shows the details of the item.
 */
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>One prize of the pass. While it waits it swings, and a tap on it claims all that waits.</summary>
public sealed class BattlePassItemUITpl : BattlePassItemUITplGen
{
    ThingBase? _thing;
    bool _can_pick;

    public void UpdateView(ThingBase? thing, bool cleared, bool locked, bool picked)
    {
        (_thing, _can_pick) = (thing, cleared && !picked && !locked);
        c_button_bg.GameObject.SetActiveIfNeeded(thing is not null);
        if (thing is null) return;
        c_button_bg.Get<Image>()!.SetImage(thing.GetQualityBg());
        c_image_icon.SetImage(thing.GetIcon());
        c_text_desc.Text = NumberText.Of(thing.Count);
        c_image_locked.GameObject.SetActiveIfNeeded(locked);
        c_image_rewarded.GameObject.SetActiveIfNeeded(picked);
        c_image_red_dot.GameObject.SetActiveIfNeeded(_can_pick);
        if (cleared) UIGray.RecoveryAll(Transform);
        else UIGray.SetUIGrayAll(Transform);
        // Has to come after the whole cell is greyed, so that the lock keeps its colours on a step
        // not yet cleared.
        UIGray.Recovery(c_image_locked);
        // Idle is played explicitly, since a reused cell may still be swinging for its last prize.
        c_button_bg.Get<Animator>()!.Play(_can_pick ? "swing" : "idle");
    }

    protected override void _OnClickButton_bg()
    {
        PlayClick();
        if (_can_pick) BattlePassManager.Instance.PickAward();
        else if (_thing is not null) CommonItemInfoUITpl.Instance?.ShowInfoTips(_thing, null, true);
    }
}

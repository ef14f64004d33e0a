/*
 * Draws one activation chest and answers taps on it. UpdateView works out a state from the chest's
 * config row, the opened list and today's points in DailyTaskManager, then switches the images,
 * glow and badge by it. The click handler acts on that stored state, so it is only as fresh as the
 * last UpdateView.
 */
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>A chest on the vine. It wobbles once it is reached; before that a tap shows what is in it.</summary>
public sealed class DailyTaskAwardUITpl : DailyTaskAwardUITplGen
{
    public enum DailyTaskActivationState { None, CanNotGet, CanGet, Got }

    int _activation_id;
    DailyTaskActivationState _state;
    Animator _animator = null!;

    protected override void OnAwake()
    {
        base.OnAwake();
        _animator = c_img_awardclose.Get<Animator>()!;
    }

    public void UpdateView(int activation_id)
    {
        (_activation_id, GameObject.Name) = (activation_id, $"Chest_{activation_id}");
        var (row, tasks) = (DailyActivationChestConfig.Get(activation_id), DailyTaskManager.Instance);
        // Opened is tested before the points, because an opened chest has its points too. With 60
        // needed: 80 points give CanGet, 40 give CanNotGet, and an id in the opened list gives Got
        // whatever the points.
        _state = row is null ? DailyTaskActivationState.None
            : tasks.Acitivation_Chest_Info_List.Contains(activation_id) ? DailyTaskActivationState.Got
            : tasks.Activation >= row.need_activation ? DailyTaskActivationState.CanGet : DailyTaskActivationState.CanNotGet;
        c_text_activation.Text = row is null ? "" : NumberText.Of(row.need_activation);
        // Each object is set both on and off, since a pooled cell still carries the look of its
        // last chest.
        c_fx_ui_awardactive.GameObject.SetActiveIfNeeded(_state == DailyTaskActivationState.CanGet);
        c_ui_reddot.GameObject.SetActiveIfNeeded(_state == DailyTaskActivationState.CanGet);
        c_img_awaropen.GameObject.SetActiveIfNeeded(_state == DailyTaskActivationState.Got);
        c_img_awardclose.GameObject.SetActiveIfNeeded(_state is DailyTaskActivationState.CanGet or DailyTaskActivationState.CanNotGet);
        // The switches above have already hidden both chest images for state None.
        if (row is null) return;
        c_img_awaropen.SetImage(IconManager.Instance.GetWeeklyTaskIcon($"errand/chest-{activation_id}-open"));
        c_img_awardclose.Get<Image>().SetImage(IconManager.Instance.GetWeeklyTaskIcon($"errand/chest-{activation_id}"));
        _animator.Play(_state == DailyTaskActivationState.CanGet ? "swing" : "idle");
    }

    protected override void _OnClickbtn_click()
    {
        PlayClick();
        // The lid sound goes along as the request's callback instead of playing at the tap. The
        // lookup in the other branch can't be null, as CanNotGet is set only when the row exists.
        if (_state == DailyTaskActivationState.CanGet) DailyTaskManager.Instance.GetActivationReward(() => SoundManager.Instance.PlaySound("chest_lid.opus", false, 1, 0));
        else if (_state == DailyTaskActivationState.CanNotGet) DailyTaskAwardInfoUIDialog.Show(DailyActivationChestConfig.Get(_activation_id)!.award_thing);
    }
}

public sealed class DailyTaskAwardUITplPool : CellPool<DailyTaskAwardUITpl, DailyTaskAwardUITplPool>;

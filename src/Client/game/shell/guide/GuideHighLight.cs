using Corvel;
using Engine;

/// <summary>
/// Shows a record while its control stands free, and steps aside for whatever comes between. So a lesson needs no steps that wait
/// for dialogs. When the control does not come it gives up.
/// </summary>
public sealed class GuideHighLight : GuideStepTask
{
    const float ASKS_EVERY = 0.25f, PATIENCE = 5;

    public int id;
    /// <summary>It shows although the step was taken before.</summary>
    public bool uncheckedCompleted = true;
    public bool isDotSaveGuideStep, isDonsShowSkip;
    public string ConcreteDesc = "";

    GuideHighlightConfig? _record;
    Transform? _control;
    float _since_asked = ASKS_EVERY, _missed;
    bool _was_free, _shown;

    internal override string info => $"步骤：{step_id},播放高亮：{id}" + (ConcreteDesc.Length == 0 ? "" : $"\n({ConcreteDesc})");

    internal override void OnExecute()
    {
        _record = GuideConfigAssetManager.Instance?.GetHighlightConfig(id);
        if (!uncheckedCompleted && IsRecorded) EndAction();
        else if (_record is null) Show();
    }

    internal override void OnUpdate()
    {
        if (!_was_free && !EventStopLayerManager.Instance.IsOn && !PopUpManager.Instance.IsAnyDialogDisplaying()) _missed += Clock.Delta;
        if ((_since_asked += Clock.Delta) >= ASKS_EVERY) Ask();
        if (_missed > PATIENCE) EndAction(false);
    }

    internal override void OnStop() => StepAside();

    /// <summary>It shows at the second yes in a row: by then the control's dialog or page has come to rest.</summary>
    void Ask()
    {
        _since_asked = 0;
        if (!_shown) _control = GuideUtils.FindControl(_record!);
        var is_free = GuideUtils.StandsFree(_control);
        if (!is_free) StepAside();
        else if (_was_free && !_shown) Show();
        _was_free = is_free;
    }

    void Show()
    {
        (_shown, _missed) = (true, 0);
        Guide.StartGuideHighlight(id, OnTaken, null, isDonsShowSkip);
    }

    void StepAside()
    {
        if (_shown) UITemplate.Standing<GuideHighlightUIDialog>()?.StepAside();
        _shown = false;
    }

    void OnTaken(GuideHighlightConfig? _)
    {
        _shown = false;
        if (!isDotSaveGuideStep) Guide.AddCompletedGuide(Step, false);
        EndAction();
    }
}

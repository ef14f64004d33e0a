/*
 * Holds a guide lesson until time has passed, a dialog or event has come, or a talk is over. A
 * step is set up in OnExecute, counts or looks in OnUpdate, and reports through EndAction; OnStop
 * takes back the set-up, be it blocked touches, a listener or an effect. The steps built on
 * GuideWaitTask share its clock and touch block, so an override of OnExecute or OnStop must call
 * the base, or touches are not blocked or not released.
 */
using Corvel;
using Engine;

/// <summary>A step that waits, and may keep touches off the screen meanwhile.</summary>
public abstract class GuideWaitTask(bool blocks) : GuideTask
{
    public bool Block_Event = blocks;

    protected float _elapsed;

    internal override void OnExecute() => Block(true);

    internal override void OnStop() => Block(false);

    protected void Block(bool is_on)
    {
        // Asked at the start and at the stop alike, so Block_Event must not change between: turned
        // off midway, the layer would stay switched on.
        if (Block_Event) EventStopLayerManager.Instance.SwitchState(is_on);
    }
}

public sealed class WaitScaleTime() : GuideWaitTask(true)
{
    public float Wait_Time;

    internal override string info => $"等待{NumberText.Of(Wait_Time)}秒";

    internal override void OnUpdate()
    {
        if ((_elapsed += Clock.Delta) > Wait_Time) EndAction();
    }
}

[Spare]
public sealed class WaitDialogShowTask() : GuideWaitTask(false)
{
    public string dialogName = "";
    /// <summary>The lesson ends when the dialog has not come by the deadline.</summary>
    public bool Over_Date_Kill_Self = true;
    public float _deadline = 5;

    internal override string info => $"等待{dialogName}界面弹出";

    internal override void OnUpdate()
    {
        // With a deadline of 5 and updates of 0.5, the tenth makes 5.0 and still looks for the
        // dialog; the eleventh makes 5.5 and fails the step. Without Over_Date_Kill_Self the clock
        // stands still.
        if (Over_Date_Kill_Self && (_elapsed += Clock.Delta) > _deadline) EndAction(false);
        else if (PopUpManager.Instance.IsShow(dialogName)) EndAction();
    }
}

public sealed class WaitDialogShowOnTopTask : GuideTask
{
    public string dialogName = "";

    /// <summary>Seconds after which the lesson goes on without it, for a dialog whose answer may get lost; 0: never.</summary>
    public float patience;

    float _waited;

    internal override string info => $"等待{dialogName}界面在最上层显示";

    internal override void OnUpdate()
    {
        // With patience at 0 no time is added up. Running out of patience ends the step just as
        // the dialog does.
        if (PopUpManager.Instance.GetTopPopDialogName() == dialogName || patience > 0 && (_waited += Clock.Delta) > patience) EndAction();
    }
}

public sealed class WaitTriggerGameEventTask() : GuideWaitTask(false)
{
    public string Event_Name = "";
    /// <summary>After that touches pass again, and it waits on.</summary>
    public float Max_Block_Event_Time = 5;

    internal override string info => $"等待{Event_Name}事件触发";

    internal override void OnExecute()
    {
        // Without a name no event could end it, so it ends before it listens or blocks.
        if (Event_Name.Length == 0)
        {
            EndAction();
            return;
        }
        ClientEventManager.Instance.Attach(Event_Name, OnEvent);
        base.OnExecute();
    }

    internal override void OnUpdate()
    {
        // The first test fails once the limit is passed, so the release comes once: 4.9 and 0.2
        // make 5.1, and later updates do nothing.
        if (_elapsed <= Max_Block_Event_Time && (_elapsed += Clock.Delta) > Max_Block_Event_Time) Block(false);
    }

    internal override void OnStop()
    {
        ClientEventManager.Instance.Detach(Event_Name, OnEvent);
        base.OnStop();
    }

    void OnEvent(object? _) => EndAction();
}

/// <summary>The hero opens his eyes.</summary>
[Spare]
public sealed class GuideFirstEnterGame : GuideStepTask
{
    const string EFFECT = "Assets/Res/BundleRes/Prefabs/EffectPrefabs3D/fx_UI_OpenEyes.prefab";
    const float SECONDS = 8;

    public string ConcreteDesc = "";

    GameObject? _effect;
    float _elapsed;

    internal override string info => $"步骤：{step_id},{(ConcreteDesc.Length == 0 ? "播放开场动画" : ConcreteDesc)}";

    internal override void OnExecute()
    {
        if (IsRecorded) EndAction();
        else _effect = PrefabLoadManager.Instance.LoadSync(EFFECT, LayerManager.Instance.GetLayer(LayerType.EFFECT));
    }

    internal override void OnUpdate()
    {
        if ((_elapsed += Clock.Delta) >= SECONDS) EndAction();
    }

    internal override void OnStop() => _effect?.Destroy();
}

/// <summary>Shows nothing itself: it waits for a talk to be over.</summary>
[Spare]
public sealed class GuideTalk : GuideStepTask
{
    public int talk_id;
    public bool isDotSaveGuideStep, IsTalkFinish, isDonsShowSkip;
    public string ConcreteDesc = "";

    internal override string info => ConcreteDesc.Length == 0 ? $"步骤：{step_id},播放对话：{talk_id}" : $"步骤：{step_id},{ConcreteDesc}:{talk_id}";

    internal override void OnExecute()
    {
        if (IsRecorded || IsTalkFinish) EndAction();
    }

    internal override void OnUpdate()
    {
        // Once the step runs, a finished talk ends it only together with isDotSaveGuideStep; in
        // OnExecute it is enough alone.
        if (IsTalkFinish && isDotSaveGuideStep) EndAction();
    }
}

/*
 * Brings a lesson from its type to a running list of steps. StartGuide goes to SyncStartGuide,
 * which asks Prepare and then lets Begin load the file, start the runner and register the lesson;
 * AsyncStartGuide does the same after a wait. The state lies in GuideManager, and its IsGuiding
 * also keeps ScreenGate and the greetings back, so a path that gives up must not leave it set.
 * Subclasses change Prepare or the pair of level hooks, and the factory chooses the class.
 */
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;

/// <summary>Starts one lesson: reads its file and hands the steps to a <see cref="GuideRunner"/>.</summary>
public class GuideExecuteBase
{
    public GuideType guideType { get; set; }
    /// <summary>
    /// Null until Begin has read the steps.
    /// </summary>
    public GuideRunner? bind_tree { get; private set; }

    protected static GuideManager Guide => GuideManager.Instance;

    public virtual void AttachEnterLevelBeforeInit() { }

    public virtual void DetchEnterLevelBeforeInit() { }

    /// <summary>False: not now.</summary>
    public virtual bool Prepare() => true;

    public virtual void StartGuide() => SyncStartGuide();

    public virtual void SyncStartGuide()
    {
        // AsyncStartGuide has already set IsGuiding by now; left on after a refusal, it would keep
        // the screen taken with no lesson running.
        if (!Prepare()) Guide.IsGuiding = false;
        else if (Guide.IsRegistered(guideType)) Guide.RemoveGameObject(guideType, false);
        else Begin();
    }

    /// <summary>Starts once all counted conditions are taken back.</summary>
    public virtual IEnumerator AsyncStartGuide()
    {
        // Checked before the flags are touched, so a running lesson keeps its own. The flags then
        // go up before the wait, which keeps other things from showing themselves meanwhile.
        if (Guide.IsRegistered(guideType)) yield break;
        (Guide.IsGuiding, Guide.CurrentGuideType) = (true, guideType);
        while (Guide.ExcuteGuideConditionCount >= 1) yield return null;
        SyncStartGuide();
        // Clears what is left of the count, so that it cannot delay the next lesson.
        Guide.ResetGuideCondition();
    }

    public virtual void OnBeforeBeginGuide() => ClientEventManager.Instance.Update(ClientEventDef.BEGIN_GUIDE);

    public virtual void OnGuideEnd() => DetchEnterLevelBeforeInit();

    /// <summary>
    /// Both calls put up with a lesson whose runner was never made.
    /// </summary>
    public void Destroy()
    {
        guideType = GuideType.None;
        bind_tree?.Stop();
        bind_tree.OrNull()?.GameObject.Destroy();
    }

    void Begin()
    {
        // Listeners hear this before the file is read, so also when reading it fails.
        OnBeforeBeginGuide();
        (Guide.IsGuiding, Guide.CurrentGuideType) = (true, guideType);
        // The type needs an entry in GuideLessons.All; the lookup throws otherwise.
        var file = GuideExecuteFactory.type_2_asset_path_dic[guideType];
        if (GuideFiles.Load<GuideTask>(file) is not { } steps)
        {
            // Null means a missing or damaged file. The flags are already up, so returning alone
            // would leave IsGuiding on.
            Guide.ForceKillGuide();
            return;
        }
        bind_tree = GuideRunner.Begin(guideType, System.IO.Path.GetFileName(file), steps);
        // Only now, when bind_tree is in place for whoever looks the lesson up.
        Guide.Register(this);
        Guide.TriggerGuideRecord(guideType);
        AttachEnterLevelBeforeInit();
    }
}

/// <summary>A piece that waits for a decision would stand in the way of the automatic opening.</summary>
public sealed class GuideExcuteBoxDelegate : GuideExecuteBase
{
    public override bool Prepare() => !UserEquipmentManager.Instance.HaveCandidateEquipment();
}

[Spare]
public sealed class GuideExecuteEnterLevelBeforeInit : GuideExecuteBase
{
    public override void AttachEnterLevelBeforeInit() => Guide.IsEnterLevelBeforeInitGuiding = true;

    public override void DetchEnterLevelBeforeInit() => Guide.IsEnterLevelBeforeInitGuiding = false;
}

public sealed class GuideExecuteFactory : Singleton<GuideExecuteFactory>
{
    /// <summary>
    /// Built once. Two lessons of the same type would make ToDictionary throw. A File of "Abc"
    /// gives a path ending in Guide/Abc.json.
    /// </summary>
    public static readonly IReadOnlyDictionary<GuideType, string> type_2_asset_path_dic =
        GuideLessons.All.ToDictionary(x => x.Type, x => $"Assets/Res/BundleRes/Prefabs/Guide/{x.File}.json");

    /// <summary>
    /// A lesson with its own start rule has to be named here; all others get the base class.
    /// </summary>
    public GuideExecuteBase Create(GuideType type) =>
        type == GuideType.Guide_BoxDelegate ? new GuideExcuteBoxDelegate { guideType = type } : new GuideExecuteBase { guideType = type };
}

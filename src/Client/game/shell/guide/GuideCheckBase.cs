/*
 * Turns client events into the start of a lesson. Bind attaches one shared listener per event, and
 * CheckParam lets an event through when its data, the manager's check for that event and the
 * wanted parameters agree; GuideManager has the last word. Start is the direct way, without an
 * event. The event manager refers to this object through its listeners, so Dispose has to be
 * called when the trigger is no longer wanted.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;

/// <summary>The trigger of one lesson: it listens for its events and compares their parameters.</summary>
public class GuideCheckBase(GuideType guideType) : IDisposable
{
    /// <summary>
    /// The parameters wanted for each event; an empty array accepts whatever comes. The keys also
    /// tell Dispose which listeners to detach.
    /// </summary>
    readonly Dictionary<GuideEvent, int[]> event_2_param_dic = [];

    public static GuideCheckBase For(GuideType type) => type switch
    {
        GuideType.Guide_Title => new GuideCheckTitle(type),
        GuideType.Guide_FightFail => new GuideCheckFightFail(type),
        _ => new GuideCheckBase(type),
    };

    /// <summary>
    /// Asked in Passes for EnterGame only: true lets the lesson through although the event's check
    /// said no.
    /// </summary>
    public virtual bool CanRecover() => false;

    /// <summary>Whether the game is as the lesson needs it.</summary>
    public virtual bool CheckState() => true;

    public bool ShowInLobby() => event_2_param_dic.ContainsKey(GuideEvent.EnterGame) && Passes(GuideEvent.EnterGame);

    public void Bind(GuideEvent guide_event, int[] parameters)
    {
        // The first binding of an event stays. A second one changes no parameters and attaches no
        // second listener, which would run the check twice.
        if (event_2_param_dic.TryAdd(guide_event, parameters)) ClientEventManager.Instance.Attach(guide_event.ToString(), CheckParam);
    }

    public void Dispose()
    {
        foreach (var guide_event in event_2_param_dic.Keys) ClientEventManager.Instance.Detach(guide_event.ToString(), CheckParam);
        event_2_param_dic.Clear();
        GC.SuppressFinalize(this);
    }

    /// <summary>In its turn. If he is elsewhere by then, the hero page takes the lesson up again.</summary>
    public void Start()
    {
        // A main scene that does not stand counts as being elsewhere too. The empty parameters let
        // any EnterGame event that passes its check start the lesson.
        if (UITemplate.Standing<MainUIScene>()?.IsShowPage(FunctionType.HERO) != true) Bind(GuideEvent.EnterGame, []);
        else if (GuideManager.Instance.CanStartGuide(guideType)) GuideManager.Instance.StartGuide(guideType, GuideEvent.EnterGame);
    }

    void CheckParam(object? data)
    {
        // The first number names the event, since all events share this listener; null, other data
        // and an empty list are ignored.
        if (data is not IReadOnlyList<int> { Count: > 0 } numbers) return;
        var guide_event = (GuideEvent)numbers[0];
        if (!Passes(guide_event)) return;
        // With [3] wanted for PassLevelReady, the data [2, 3] fits, while [2, 4] and [2, 3, 1] do
        // not: length and order count as well.
        if (event_2_param_dic.GetValueOrDefault(guide_event) is { Length: > 0 } wanted && !wanted.SequenceEqual(numbers.Skip(1))) return;
        if (GuideManager.Instance.CanStartGuide(guideType)) GuideManager.Instance.StartGuideIfNeeded(guideType, guide_event);
    }

    /// <summary>
    /// An event without an entry in the map passes, because null is not false.
    /// </summary>
    bool Passes(GuideEvent guide_event) =>
        GuideManager.EventCheckMap.GetValueOrDefault(guide_event)?.Invoke(guideType) != false || guide_event == GuideEvent.EnterGame && CanRecover();
}

public sealed class GuideCheckFightFail(GuideType guideType) : GuideCheckBase(guideType)
{
    const int KNOWS_THE_WAY = 10;

    /// <summary>
    /// True up to level 9, false from level 10.
    /// </summary>
    public override bool CheckState() => User.Instance.Level < KNOWS_THE_WAY;
}

public sealed class GuideCheckTitle(GuideType guideType) : GuideCheckBase(guideType)
{
    public override bool CheckState() => UITemplate.Standing<MainUIScene>()?.IsShowPage(FunctionType.HERO) == true;
}

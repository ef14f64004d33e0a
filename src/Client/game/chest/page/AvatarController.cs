/*
 * Watches the touch area each frame: a drag turns the standing hero, a tap can start an action,
 * and a countdown starts a random one when nothing else has. Each action goes through Play, which
 * restarts the countdown, so a tap or an outside call also puts off the next idle action. Without
 * a standing hero the calls to him are skipped.
 */
using System;
using Corvel;
using Engine;

/// <summary>Lets the player turn his hero by dragging and wake him by a tap. Left alone, the hero finds something to do once a minute.</summary>
public sealed class AvatarController : Component
{
    const string IDLE_STATE_NAME = "zhujue_idle2";
    const float IDLE_DELAY = 60;

    static readonly string[] _idle_states = ["zhujue_idle3", "zhujue_idle4", "zhujue_idle5"];
    /// <summary>
    /// The idle states come first, so index 0 is "zhujue_idle3" and index 3 the attack.
    /// </summary>
    static readonly string[] _attack_states = [.. _idle_states, "zhujue_attack"];

    readonly FigureDrag _drag = new(only_free: true);
    float _idle_left_time = IDLE_DELAY;

    /// <summary>
    /// A negative index picks one of the four at random; others must lie between 0 and 3, or the
    /// array access throws.
    /// </summary>
    public void PlayAction(int idx) => Play(_attack_states[idx < 0 ? Rng.Dice.Next(_attack_states.Length) : idx]);

    public void RotateToForward() => AvatarFieldManager.Standing?.Role_Base?.RotateToForward();

    protected override void EachFrame()
    {
        _idle_left_time -= Clock.Delta;
        if (_idle_left_time <= 0) Play(_idle_states[Rng.Dice.Next(_idle_states.Length)]);
        var way = _drag.Follow(RectTransform, LayerManager.Instance.GetCamera(LayerType.SCENE));
        // A turn goes before a tap. The tap counts only while the hero stands in his resting
        // state, so it cannot break off a running action.
        if (way != 0) AvatarFieldManager.Standing?.RotateAvatar(way);
        else if (_drag.IsTap && AvatarFieldManager.Standing?.IsPlaying(IDLE_STATE_NAME) == true) PlayAction(0);
    }

    void Play(string state)
    {
        AvatarFieldManager.Standing?.Play(state);
        _idle_left_time = IDLE_DELAY;
    }
}

/*
 * Plays what happens after the pawn has stopped: flashes, running lights and flying sparks that
 * lead to the stones the manager lists as paid. Roll in the other half of the class picks a
 * routine through Landing, while the nest waits for OnFightLeft. The routines share _slot_dic, the
 * marks and one sound clock. They only show a result that is already settled, and the gate they
 * work with is _can_roll, which stays shut until the award has been seen or EndWithoutAward opens
 * it.
 */
using System.Collections;
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;
using static UserTreasureExplorationManager;

// What the board shows where the pawn comes to rest. Each landing ends with the prize, or opens the gate by itself.
public sealed partial class TreasureExplorationMainUIDialog
{
    /// <summary>A light runs three laps, and slows down on its last steps.</summary>
    const int LAPS = 3 * TREASURE_EXPLORATION_SLOT_COUNT, SLOW_STEPS = 5, START_FLASHES = 3;
    const float NEST_FLIGHT_TIME = 0.5f, SECONDS_BETWEEN_TICKS = 0.09f;
    const string LIGHT_SOUND = "treasure_light.opus", LIT_SOUND = "treasure_lit.opus";

    static readonly Wait _start_point_wait = Wait.Seconds(0.5f), _reward_effect_wait = Wait.Seconds(0.5f), _monster_nest_wait = Wait.Seconds(0.5f);
    static readonly Wait _move_forward_flash_seconds = Wait.Seconds(0.033f);

    Transform[] _nest_particles = [];
    /// <summary>
    /// The earliest time at which Light may sound again, shared by all running lights.
    /// </summary>
    double _next_tick;

    /// <summary>None for the nest.</summary>
    IEnumerator? Landing(int slot_id) => slot_id switch
    {
        STARTING_POINT => StartPoint(),
        QUESTION_MASK_1 or QUESTION_MASK_2 => QuestionMask(slot_id),
        MONSTER_NEST => null,
        _ => NormalSlot(slot_id),
    };

    IEnumerator NormalSlot(int slot_id)
    {
        _slot_dic[slot_id].ShowRewardEffect();
        _slot_dic[slot_id].SetArrived(true);
        yield return _reward_effect_wait;
        ShowAward();
    }

    IEnumerator StartPoint()
    {
        for (var i = 0; i < START_FLASHES; i++)
        {
            foreach (var cell in _slot_dic.Values) cell.ShowSpecialRewardEffect();
            Play(LIGHT_SOUND);
            yield return _start_point_wait;
        }
        // The show needs exactly three stones that are on the board. Any other list ends the turn
        // here, since the routine would otherwise leave the gate shut.
        if (Hunt.GetRewardList() is not [var first, var second, var third] targets || !targets.TrueForAll(_slot_dic.ContainsKey))
        {
            EndWithoutAward();
            yield break;
        }
        // The lights start half a second apart and run side by side. Only the third is waited for,
        // as the others have a head start. The first one uncovers because RollDiceSuccess left the
        // old prizes standing.
        StartRoutine(StartPointLight(first, uncovers: true));
        yield return _start_point_wait;
        StartRoutine(StartPointLight(second, uncovers: false));
        yield return _start_point_wait;
        yield return StartRoutine(StartPointLight(third, uncovers: false));
        yield return _start_point_wait;
        foreach (var target in targets) _slot_dic[target].ShowSpecialRewardEffect();
        yield return _reward_effect_wait;
        ShowAward();
    }

    /// <summary>It stops one stone short, and its target turns to gold. The first one shows the new prizes on its first lap.</summary>
    IEnumerator StartPointLight(int target, bool uncovers)
    {
        // The last step is target + LAPS - 1, the stone before the target.
        for (var step = 0; step < target + LAPS; step++)
        {
            if (uncovers && step < TREASURE_EXPLORATION_SLOT_COUNT) _slot_dic[step].UpdateView();
            Light(step);
            // The light rests one flash per step until five steps are left, then 2, 3, 4 and, on
            // its last step, 5.
            for (var i = FlashesWith(target + LAPS - step); i > 0; i--) yield return _move_forward_flash_seconds;
        }
        Gild(target);
    }

    IEnumerator QuestionMask(int location)
    {
        _slot_dic[location].SetArrived(true);
        _slot_dic[location].ShowSpecialRewardEffect();
        yield return _reward_effect_wait;
        // Only the first paid stone counts here. Without it, or if the board does not know it, the
        // turn ends without a show.
        if (Hunt.GetRewardList() is not [var target, ..] || !_slot_dic.TryGetValue(target, out var cell))
        {
            EndWithoutAward();
            yield break;
        }
        // This light starts on the stone after the pawn and, unlike those of the start stone, ends
        // on the target itself, where it rests for six flashes. If the target is the pawn's own
        // stone it runs exactly three laps; a target with a lower number makes it a little
        // shorter.
        for (var step = location + 1; step <= target + LAPS; step++)
        {
            Light(step);
            for (var i = FlashesWith(target + LAPS - step); i > 0; i--) yield return _move_forward_flash_seconds;
        }
        cell.ShowSpecialRewardEffect();
        Gild(target);
        // The badge stays on the stone until ClearMarks hides it, when the award is done or the
        // next roll comes in.
        c_image_double.GameObject.SetActiveIfNeeded(true);
        c_image_double.Transform.LocalPosition = PlaceOf(target);
        _double_anim.Play("anim_double");
        yield return _reward_effect_wait;
        ShowAward();
        cell.ShowSpecialRewardEffect();
    }

    void OnFightLeft(object? obj) => StartRoutine(MonsterNestReward());

    IEnumerator MonsterNestReward()
    {
        var targets = Hunt.GetRewardList();
        // Without a full set of known stones nothing is shown and the gate stays as it was.
        // _OnClickbutton_dice lets the player roll from the nest all the same.
        if (targets.Count != TreasureRules.LIT_STONES || !targets.TrueForAll(_slot_dic.ContainsKey)) yield break;
        for (float elapsed = 0; elapsed < NEST_FLIGHT_TIME; elapsed += Clock.Delta)
        {
            // Each target has its own particle, so LIT_STONES must not exceed the three that
            // OnAwake collects.
            for (var i = 0; i < targets.Count; i++) _nest_particles[i].LocalPosition = Vector3.Lerp(PlaceOf(MONSTER_NEST), PlaceOf(targets[i]), elapsed / NEST_FLIGHT_TIME);
            // The trail is switched on only after the particles have been placed, so it does not
            // flash up where the last flight ended.
            SetTrailActive(true);
            yield return null;
        }
        SetTrailActive(false);
        foreach (var target in targets)
        {
            _slot_dic[target].SetGold(true);
            _slot_dic[target].ShowSpecialRewardEffect();
        }
        Play(LIT_SOUND);
        yield return _reward_effect_wait;
        yield return _monster_nest_wait;
        ShowAward();
    }

    /// <summary>How long a light rests on a stone, by the steps that are still to come.</summary>
    static int FlashesWith(int remaining) => 1 + int.Max(0, SLOW_STEPS - remaining);

    /// <summary>Three lights share one ticking.</summary>
    void Light(int step)
    {
        var cell = _slot_dic[OnRing(step)];
        cell.ShowSpecialPassEffect();
        cell.PlayAnim();
        // The glow is shown on every step, but a step comes each 0.033 seconds and three lights
        // may run at once. The sound is therefore held to one in 0.09 seconds.
        if (Clock.Time < _next_tick) return;
        _next_tick = Clock.Time + SECONDS_BETWEEN_TICKS;
        Play(LIGHT_SOUND);
    }

    void Gild(int slot_id)
    {
        _slot_dic[slot_id].SetGold(true);
        Play(LIT_SOUND);
    }

    void SetTrailActive(bool active)
    {
        foreach (var particle in _nest_particles) particle.GameObject.SetActiveIfNeeded(active);
    }

    void ShowAward()
    {
        // The pop-up leaves the gate shut; GET_REWARD_FINSH opens it. With no prize to show there
        // would be no such event, so the turn is ended directly.
        if (Hunt.GetRewardThings() is { Count: > 0 } things) PopUpManager.Instance.AddPopUp(CommonAwardItemUIDialog.Instance, things);
        else EndWithoutAward();
    }

    void EndWithoutAward()
    {
        // The gate must open first, because UpdateView leaves the stones and the pawn alone while
        // it is shut.
        MakeRollButtonActive(null);
        UpdateView(null);
    }
}

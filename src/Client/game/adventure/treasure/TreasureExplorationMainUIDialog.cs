/*
 * Runs the board: it sends the roll, walks the pawn to the stone the manager names and then hands
 * over to the landing. A click on the die goes to the manager, whose success event starts
 * RollDiceSuccess, and from there the routines Roll, MoveForward and Landing follow one another.
 * Meanwhile _current_slot_id trails the manager's location and _can_roll keeps other updates from
 * moving stones or pawn. Opening the dialog resets both, and hiding it stops every routine, so a
 * walk cut short is not resumed.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using UIBinderGenerator;
using static UserTreasureExplorationManager;

/// <summary>The board of the treasure hunt. The server has rolled and paid before the die begins to tumble.</summary>
public sealed partial class TreasureExplorationMainUIDialog : TreasureExplorationMainUIDialogGen
{
    const float MOVE_FORWARD_TIME = 0.1f, HOP_HEIGHT = 30;
    const int FACES = 6;
    static readonly Wait _dice_wait = Wait.Seconds(1.5f);

    /// <summary>
    /// Holds one view for each stone from 0 to the slot count less one, so any step passed through
    /// OnRing finds its key.
    /// </summary>
    readonly Dictionary<int, TreasureExplorationSlotUITpl> _slot_dic = [];
    Animator _dice_anim = null!, _double_anim = null!;

    /// <summary>Where the pawn is seen. The manager is ahead of it while it walks.</summary>
    int _current_slot_id;

    /// <summary>False from a roll until its prize has been seen.</summary>
    bool _can_roll = true;

    static UserTreasureExplorationManager Hunt => UserTreasureExplorationManager.Instance;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        PlaceTune.Enter(this, PlaceTune.TRAIL);
        ListenWhileShown(ClientEventDef.TREASURE_EXPLORATION_ROLL_DICE_SUCCESS, RollDiceSuccess);
        ListenWhileShown(ClientEventDef.TREASURE_EXPLORATION_PULL_INFO_SUCCESS, UpdateView);
        ListenWhileShown(ClientEventDef.GET_REWARD_FINSH, MakeRollButtonActive);
        ListenWhileShown(ClientEventDef.EXIT_FIGHT_FIELD, OnFightLeft);
        PlayDiceAnim(0);
        SetTrailActive(false);
        // A walk cut short by closing leaves the gate shut, so it is opened before UpdateView,
        // which would otherwise skip the stones and the pawn.
        MakeRollButtonActive(null);
        UpdateView(null);
        // Without a start stone the board has never been read, for example because the first pull
        // failed, so it is asked for now.
        if (Hunt.GetSpecificSlotMessage(STARTING_POINT) is null) Hunt.PullTreasureExplorationMsg();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        PlaceTune.Leave(this);
        // The routines stop before the trail is hidden, since a nest flight still running would
        // switch it on again.
        StopRoutines();
        foreach (var cell in _slot_dic.Values) cell.DespawanParticle();
        SetTrailActive(false);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        c_title_top.Enabled = false;
        for (var i = 0; i < TREASURE_EXPLORATION_SLOT_COUNT; i++) _slot_dic[i] = Transform.FindDeep($"slot_{i}")!.GameObject.AddComponentIfNeeded<TreasureExplorationSlotUITpl>();
        (_dice_anim, _double_anim) = (c_anim_dice.Get<Animator>()!, c_anim_double.Get<Animator>()!);
        _nest_particles = [c_particle_nest_1, c_particle_nest_2, c_particle_nest_3];
    }

    /// <summary>A lost fight at the nest shows no prize that would open the gate.</summary>
    protected override void _OnClickbutton_dice()
    {
        PlayClick();
        // RollDice in the manager still refuses while a fight is owed, so this exception for the
        // nest only matters once the fight is over.
        if (!_can_roll && Hunt.GetLocation() != MONSTER_NEST) return;
        if (Hunt.CheckStaminaEnough()) Hunt.RollDice();
        else PopUpManager.Instance.AddPopUp(TreasureExplorationRecoverUIDialog.Instance);
    }

    /// <summary>The nest opens by itself when the pawn arrives.</summary>
    protected override void _OnClickbutton_challenge()
    {
        PlayClick();
        // The manager already names the new stone when the walk begins. The two agree only after
        // MoveForward has finished, so the nest cannot be opened ahead of the pawn.
        if (_current_slot_id == Hunt.GetLocation()) PopUpManager.Instance.AddPopUp(TreasureExplorationMonsterNestUIDialog.Instance);
    }

    protected override void _OnClickbutton_add_stamina()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(TreasureExplorationRecoverUIDialog.Instance);
    }

    protected override void _OnClickbutton_info()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(TreasureExplorationHelpInfoUIDialog.Instance);
    }

    static void Play(string sound) => SoundManager.Instance.PlaySound(sound, false, 1, 0);

    /// <summary>A board at rest follows the manager, which may know of a roll whose answer was lost.</summary>
    void UpdateView(object? obj)
    {
        // Buttons and stamina follow the manager even during a walk; only what comes after the
        // gate has to wait.
        UpdateButton();
        UpdateStamina();
        if (!_can_roll) return;
        _current_slot_id = Hunt.GetLocation();
        foreach (var (slot_id, cell) in _slot_dic)
        {
            cell.InitView(slot_id);
            cell.SetArrived(slot_id == _current_slot_id);
        }
        PlacePawn(_current_slot_id, _current_slot_id, 0);
    }

    void UpdateButton()
    {
        c_button_challenge.GameObject.SetActiveIfNeeded(Hunt.IsMonsterNest());
        c_button_dice.GameObject.SetActiveIfNeeded(!Hunt.IsMonsterNest());
    }

    void UpdateStamina()
    {
        c_text_progress.Text = $"{Hunt.GetStamina()}/{MAX_STAMINA}";
        // The cast keeps the fraction: divided as integers, the bar would stay empty until it is
        // full.
        c_image_progress.FillAmount = (float)Hunt.GetStamina() / MAX_STAMINA;
        c_image_red_dot.GameObject.SetActiveIfNeeded(Hunt.CheckStaminaEnough());
        CountDown();
        if (!Hunt.IsMaxStamina()) TickWhileShown(CountDown);
    }

    void CountDown()
    {
        // Zero stands for full stamina and hides the text, as does a time that has run out while
        // the answer is still awaited.
        var left = Hunt.IsMaxStamina() ? 0 : Hunt.GetRecoverLeftTime();
        c_text_recover_time.GameObject.SetActiveIfNeeded(left >= 1);
        if (left >= 1) c_text_recover_time.Text = Lang.Get("RELIC_RECOVER_TIME", "{time}", TimeUtil.FormatLeftTime(left, true));
    }

    /// <summary>
    /// The animator's states are named after the faces, "1" to "6". Any other result, such as the 0
    /// on opening, shows the idle die.
    /// </summary>
    void PlayDiceAnim(int result) => _dice_anim.Play(result is >= 1 and <= FACES ? $"{result}" : "Idle");

    /// <summary>
    /// It serves both as a listener and as a direct call with null; the argument is not used.
    /// </summary>
    void MakeRollButtonActive(object? obj)
    {
        _can_roll = true;
        ClearMarks();
    }

    void ClearMarks()
    {
        foreach (var cell in _slot_dic.Values) cell.SetGold(false);
        c_image_double.GameObject.SetActiveIfNeeded(false);
    }

    void RollDiceSuccess(object? obj)
    {
        _can_roll = false;
        // A landing from the turn before may still be running, and would set marks or open the
        // gate in the middle of this walk.
        StopRoutines();
        SetTrailActive(false);
        ClearMarks();
        foreach (var (slot_id, cell) in _slot_dic)
        {
            // The stone under the pawn keeps its mark while the die tumbles; MoveForward clears it
            // when the pawn sets off.
            if (slot_id != _current_slot_id) cell.SetArrived(false);
            // at the start the first light uncovers the new prizes; elsewhere they differ only after a lost answer
            if (Hunt.GetLocation() != STARTING_POINT) cell.UpdateView();
        }
        // Pips and goal are handed over as values, so a later answer from the server does not bend
        // a walk that has begun.
        StartRoutine(Roll(Hunt.GetDiceRes(), Hunt.GetLocation()));
        UpdateButton();
        UpdateStamina();
    }

    IEnumerator Roll(int pips, int final)
    {
        PlayDiceAnim(pips);
        Play(SoundNameConfig.Instance.TREASURE_EXPLORATION_TROWN);
        yield return _dice_wait;
        yield return StartRoutine(MoveForward(pips, final));
        // Landing gives null only for the nest. The dialog opens there only if the manager still
        // owes the fight.
        if (Landing(final) is { } landing) StartRoutine(landing);
        else if (Hunt.IsMonsterNest()) PopUpManager.Instance.AddPopUp(TreasureExplorationMonsterNestUIDialog.Instance);
    }

    IEnumerator MoveForward(int pips, int final)
    {
        _slot_dic[_current_slot_id].SetArrived(false);
        for (var left = pips; left > 0; left--)
        {
            // The path is counted back from the goal, not on from _current_slot_id, so it always
            // ends there. With 5 pips and goal 2, the first hop starts at -3, which OnRing turns
            // into the third stone from the end. With 0 pips there is no hop and the pawn is set
            // on the goal.
            var (start_pos, end_pos) = (OnRing(final - left), OnRing(final - left + 1));
            for (float elapsed = 0; elapsed < MOVE_FORWARD_TIME; elapsed += Clock.Delta)
            {
                PlacePawn(start_pos, end_pos, elapsed / MOVE_FORWARD_TIME);
                yield return null;
            }
            // The timed loop ends before part reaches 1, so the pawn is set exactly on the stone.
            PlacePawn(end_pos, end_pos, 0);
            yield return null;
            Play(SoundNameConfig.Instance.TREASURE_EXPLORATION_MOVE);
            _slot_dic[end_pos].ShowPassEffect();
            _slot_dic[end_pos].PlayAnim();
        }
        PlacePawn(final, final, 0);
        _current_slot_id = final;
    }

    /// <summary>
    /// The count is added first because % keeps the sign in C#. That covers steps down to minus one
    /// full lap, and any number of laps forward.
    /// </summary>
    static int OnRing(int step) => (step + TREASURE_EXPLORATION_SLOT_COUNT) % TREASURE_EXPLORATION_SLOT_COUNT;

    /// <summary>All that moves over the stones has the same parent as they, so the opening dialog's scale does not matter.</summary>
    Vector3 PlaceOf(int slot_id) => _slot_dic[slot_id].Transform.LocalPosition;

    void PlacePawn(int start_pos, int end_pos, float part)
    {
        c_player_pos.Transform.LocalPosition = Vector3.Lerp(PlaceOf(start_pos), PlaceOf(end_pos), part);
        // Half a sine wave makes the hop: 0 at both ends and 30 at part 0.5. The figure rises
        // inside c_player_pos, which itself moves straight from stone to stone.
        c_anim_player.LocalPosition = new(0, HOP_HEIGHT * MathF.Sin(part * MathF.PI), 0);
    }
}

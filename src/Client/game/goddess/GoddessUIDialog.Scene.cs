/*
 * Plays the two scenes of the goddess screen. For chains, _UpdateChainView draws those still whole
 * and starts _ChainsEffect, which either lets the next one glow or bursts the newest. For an
 * awakening, _OnAwakingSuccess sets _if_awake_goddess, and the routine starts at once or, if the
 * dialog is paused, when it resumes. The flag falls in _UpdateGodhoodView, which then opens the
 * rewards. TakeScene must run before the rest, and ResetScene stops both routines on hiding.
 */
using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;

// What happens in the hollow: a chain glows and bursts, and she wakes.
public sealed partial class GoddessUIDialog
{
    /// <summary>The last two end in the number of their chain.</summary>
    const string AT_REST = "fx_god_default_state", _normal_lock_anim_name = "fx_UI_panelGod_lock",
        _unlock_anim_name = "fx_UI_panelGod_Unlock0", _chain_anim_name = "fx_UI_panelGod_Unlockglow0";
    const string DAWN = "dawn", RISE = "rise";
    /// <summary>The chains that take a lock with them.</summary>
    const int _hide_lock1_progress = 1, _hide_lock2_progress = 3;
    /// <summary>Seconds. The flash of an awakening hides the change of the picture.</summary>
    const float OPENING = 0.5f, LOCK_BREAKS = 1, FLASH = 1.2f;

    /// <summary>
    /// Chain number n sits at index n - 1.
    /// </summary>
    readonly List<GameObject> _chains = [];
    Animator _unseal_animator = null!, _chain_effect_animator = null!;
    Routine? _chains_effect, _awaking_resume;
    /// <summary>
    /// An awakening was answered but its rewards are not open yet. While it is set, each resume
    /// starts the scene anew.
    /// </summary>
    bool _if_awake_goddess;

    void TakeScene()
    {
        for (var i = 0; i < c_chains_root.ChildCount; i++) _chains.Add(c_chains_root.Child(i).GameObject);
        _unseal_animator = c_panel_goddess.Get<Animator>()!;
        _chain_effect_animator = c_chains_root.Get<Animator>()!;
    }

    void ResetScene()
    {
        _chains_effect?.Stop();
        _awaking_resume?.Stop();
        _if_awake_goddess = false;
        // Brings the animator back to its start, so the next showing does not begin in the middle
        // of a clip.
        _unseal_animator.Restart();
        c_fx_ui_lock_01.GameObject.Active = c_fx_ui_lock_02.GameObject.Active = false;
    }

    /// <summary>The newest chain stays until it was seen to burst.</summary>
    void _UpdateChainView(bool is_show)
    {
        _unseal_animator.Play(AT_REST);
        _chains_effect?.Stop();
        // With 3 chains burst and the third unseen, gone is 2: the third chain and the second lock
        // are still drawn, ready to break.
        var gone = Goddess.Unseal_Progress - (Goddess.Show_Unseal_Effect ? 1 : 0);
        for (var i = 0; i < _chains.Count; i++) _chains[i].Active = i >= gone;
        c_lock_1.GameObject.Active = gone < _hide_lock1_progress;
        c_lock_2.GameObject.Active = gone < _hide_lock2_progress;
        // Started last, as the routine animates the chains and locks set just above.
        _chains_effect = StartRoutine(_ChainsEffect(is_show));
    }

    IEnumerator _ChainsEffect(bool is_show)
    {
        StopGlow();
        if (is_show) yield return Wait.Seconds(OPENING);
        var chain = Goddess.Unseal_Progress;
        if (!Goddess.Show_Unseal_Effect)
        {
            // No chain is being worked, so nothing glows.
            if (Goddess.Unseal_Finish_Time < 1) yield break;
            _unseal_animator.Play(_normal_lock_anim_name);
            Glow(chain + 1);
            yield break;
        }
        // Cleared before the burst plays, so a redraw during it does not start it a second time;
        // such a redraw shows the chain as gone.
        Goddess.ResetShowUnsealEffect();
        if (chain is _hide_lock1_progress or _hide_lock2_progress)
        {
            BreakLock(chain);
            yield return Wait.Seconds(LOCK_BREAKS);
        }
        Burst(chain);
        // Waits for the length of the clip, then switches the chain off so that it does not hang
        // there once the animator is back at rest.
        yield return Wait.Seconds(_unseal_animator.GetClipLength(_unlock_anim_name + chain));
        if (chain >= 1 && chain <= _chains.Count) _chains[chain - 1].Active = false;
    }

    /// <summary>
    /// Moves the one shared glow to the chain; a number beyond the chains, as after the last has
    /// burst, lights nothing.
    /// </summary>
    void Glow(int chain)
    {
        if (chain < 1 || chain > _chains.Count) return;
        c_chain_glow.Position = _chains[chain - 1].Transform.Position;
        c_chain_glow.GameObject.Active = _chain_effect_animator.Enabled = true;
        _chain_effect_animator.Play(_chain_anim_name + chain);
    }

    void StopGlow()
    {
        _chain_effect_animator.Restart();
        c_chain_glow.GameObject.Active = _chain_effect_animator.Enabled = false;
    }

    /// <summary>Its splinters fly as soon as they are switched on.</summary>
    void BreakLock(int chain)
    {
        var (padlock, splinters) = chain == _hide_lock1_progress ? (c_lock_1, c_fx_ui_lock_01) : (c_lock_2, c_fx_ui_lock_02);
        (padlock.GameObject.Active, splinters.GameObject.Active) = (false, true);
        SoundManager.Instance.PlaySound("goddess_lock.opus", false, 1, 0);
        Glow(chain);
    }

    void Burst(int chain)
    {
        StopGlow();
        _unseal_animator.Play(_unlock_anim_name + chain);
        SoundManager.Instance.PlaySound("goddess_chain.opus", false, 1, 0);
        // The skill at the same place as the chain gets the effect, so skill icons and chains have
        // to stay in the same order.
        if (chain >= 1 && chain <= _skills.Count) ParticleEffectManager.Instance.PlayEffect(ParticleEffectName.PartnerSkill, _skills[chain - 1].Halo_Place, Vector3.Zero);
    }

    /// <summary>The rest waits until nothing covers her.</summary>
    void _OnAwakingSuccess()
    {
        _if_awake_goddess = true;
        c_button_wake.GameObject.Active = false;
        if (!IsPause()) BeginAwakening();
    }

    void BeginAwakening()
    {
        if (!_if_awake_goddess) return;
        // A resume can come while the scene is running; stopping the old routine keeps two from
        // playing over each other.
        _awaking_resume?.Stop();
        _awaking_resume = StartRoutine(_OnAwakingResume());
    }

    IEnumerator _OnAwakingResume()
    {
        yield return Wait.Seconds(OPENING);
        // Redraws everything but the picture of her rank, which PlayAwakening leaves to the steps
        // after it.
        _UpdateView(is_awake: true);
        c_panel_controls.Get<Animator>()!.Play(RISE);
        yield return Wait.Seconds(FLASH);
        // The picture changes here, 1.2 seconds after the effect began, without touching the flag;
        // the rewards wait for the effect's callback.
        DrawGodhood();
        _unseal_animator.Play(Goddess.Godhood == GoddessGodhoodType.HALF_GOD ? DAWN : RISE);
    }

    void PlayAwakening()
    {
        var effects = ParticleEffectManager.Instance;
        SoundManager.Instance.PlaySound("goddess_wake.opus", false, 1, 0);
        if (Goddess.Godhood == GoddessGodhoodType.HALF_GOD) effects.PlayEffect(ParticleEffectName.Goddess_Unseal, c_panel_goddess, Vector3.Zero);
        effects.PlayEffect(ParticleEffectName.Goddess_Wake, c_godhood_root, Vector3.Zero, _UpdateGodhoodView);
    }

    void _UpdateGodhoodView()
    {
        DrawGodhood();
        // Ordinary redraws end here. Clearing the flag before the popup opens keeps the rewards
        // from being shown twice.
        if (!_if_awake_goddess) return;
        _if_awake_goddess = false;
        if (Goddess.Rank is { } rank) PopUpManager.Instance.AddPopUp(CommonAwardItemUIDialog.Instance, rank.Rewards);
    }

    void DrawGodhood()
    {
        c_goddess_lock.GameObject.Active = c_bg_lock.GameObject.Active = !Goddess.Is_Awake;
        c_goddess_wake.GameObject.Active = c_bg_wakeup.GameObject.Active = c_godhood_stage_root.GameObject.Active = Goddess.Is_Awake;
        // Without a rank row, icon and name keep their last content.
        if (Goddess.Rank is not { } rank) return;
        c_ige_unseal.SetImage(IconManager.Instance.GetGoddessIcon(rank.icon));
        c_txt_godhood.ShowName(GoddessDialogs.NameOf(Goddess.Godhood), rank.quality);
    }
}

/*
 * Draws one wing type as a cell that can be selected, locked or worn. Init gives it the type and
 * the callback, and its owner then sets each state through the Set methods. OnAwake must have
 * fetched the animator before SetLocked or Unlock plays on it.
 */
using System;
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>One of the six pairs, to be chosen.</summary>
public sealed class WingsUITpl : WingsUITplGen
{
    Action<GameProperty>? _toggle_action;
    Animator _anim = null!;

    public GameProperty Wings_Type { get; private set; }

    public void Init(GameProperty type, Action<GameProperty> toggle_action)
    {
        (Wings_Type, _toggle_action) = (type, toggle_action);
        c_text_effect.Text = Lang.Get(type.ToString());
    }

    public void SetSelect(bool select)
    {
        // SetSelect also runs from the toggle's own click handler, so the state goes in through
        // SetQuietly.
        c_toggle_select.SetQuietly(select);
        // A selected toggle takes no more clicks, so only a SetSelect(false) from outside releases
        // it.
        c_toggle_select.Interactable = !select;
        c_image_select_di.GameObject.Active = select;
    }

    public void SetLocked(bool locked)
    {
        _anim.Play(locked ? "Lock" : "Unlock");
        c_ige_wingbg.Material = c_image_wing.Material = locked ? UIGray.GetGrayMat() : null;
    }

    public void SetWorn(bool worn) => c_text_equipped.GameObject.Active = worn;

    public void Unlock()
    {
        _anim.Play("StartUnlock");
        ParticleEffectManager.Instance.PlayEffect(ParticleEffectName.WingsUnlock, Transform, Vector3.Zero);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _anim = Get<Animator>()!;
    }

    protected override void _OnClicktoggle_select(bool state)
    {
        PlayClick();
        SetSelect(state);
        // Only switching on is reported, with the type given to Init.
        if (state) _toggle_action?.Invoke(Wings_Type);
    }
}

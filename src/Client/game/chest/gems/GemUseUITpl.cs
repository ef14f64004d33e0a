/*
 * Shows one wearing place with its gem, lock, plus sign and attribute text. For the player's own
 * place the gem and the lock state come from UserGemManager; for somebody else's they come from
 * the arguments, and taps do nothing. Tapping a worn gem asks the manager to take it off, and the
 * place redraws when GEM_CHANGE_SUCCESS names its position. GEM_SAME_KIND replays the effect on
 * the own place that wears the named property.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>One of the six places, the player's own or somebody else's.</summary>
public sealed class GemUseUITpl : GemUseUITplGen
{
    /// <summary>
    /// Counts from 1, like the positions in UserGemManager.
    /// </summary>
    int _pos;
    bool _is_other;
    GemConfig? _config;

    static UserGemManager Gems => UserGemManager.Instance;

    protected override void OnAwake()
    {
        base.OnAwake();
        GemLook.Listen(c_button_bg, TakeOff, () => _config);
    }

    /// <summary>The player's own place takes the last two from the manager.</summary>
    public void UpdateView(int pos, bool is_other, int wear_id, bool other_unlock)
    {
        SetVisible(true);
        (_pos, _is_other, _config) = (pos, is_other, GemConfig.Get(is_other ? wear_id : Gems.GetWearGemByPos(pos)));
        var is_open = is_other ? other_unlock : Gems.IsGemSlotUnlock(pos);
        c_btn_lock.GameObject.SetActiveIfNeeded(!is_open);
        // Only an own, open and empty place invites a gem.
        c_btn_plus.GameObject.SetActiveIfNeeded(!is_other && is_open && _config is null);
        c_image_ready.GameObject.SetActiveIfNeeded(Gems.HasGemToWear);
        c_btn_plus.Interactable = c_btn_lock.Interactable = !is_other;
        GemLook.Show(_config, c_button_bg, c_image_icon, c_text_level);
        c_plate.GameObject.SetActiveIfNeeded(_config is not null);
        // Name on the first line, value on the second. An empty place gets an empty text, so that
        // nothing stays behind from the gem taken off.
        c_txt_attrname.Text = _config is not { Addition_Property: var property } ? ""
            : $"{Lang.Get(property.ToString())}\n{UserPropertyManager.GetPropertyValueString(property, _config.addition_num)}";
    }

    /// <summary>
    /// With 4 slots unlocked, place 4 is open and place 5 is locked.
    /// </summary>
    public void UpdateOtherView(int pos, int wear_id, int unlock_slot_num) => UpdateView(pos, true, wear_id, unlock_slot_num >= pos);

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        ListenWhileEnabled(ClientEventDef.GEM_CHANGE_SUCCESS, OnChange);
        ListenWhileEnabled(ClientEventDef.GEM_SAME_KIND, kind =>
        {
            if (!_is_other && kind is GameProperty property && _config?.Addition_Property == property) GemLook.Replay(c_fx_ui_gemuse);
        });
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        // Otherwise an effect cut short would still be switched on when the place is enabled
        // again.
        c_fx_ui_gemuse.GameObject.Active = false;
    }

    protected override void _OnClickbtn_plus()
    {
        PlayClick();
        Prompt.AutoAlert(Lang.Get("GEM_SLOT_CLICK_TIPS"));
    }

    protected override void _OnClickbtn_lock()
    {
        PlayClick();
        // The text gets the position less one: place 4 names level 3.
        Prompt.AutoAlert(Lang.Get("GEM_SLOT_LOCK_TIPS", "{level}", _pos - 1));
    }

    void OnChange(object? data)
    {
        // Each place hears the event, but only the one at the changed position redraws.
        if (_is_other || data is not int pos || pos != _pos) return;
        UpdateView(_pos, false, 0, false);
        // The gem was taken off, so there is no effect and no sound.
        if (_config is null) return;
        GemLook.Replay(c_fx_ui_gemuse);
        GemLook.Play(GemLook.GEM_SOUND);
    }

    void TakeOff()
    {
        if (_is_other || _config is null) return;
        PlayClick();
        // 0 takes the gem off, where GemUITpl sends 1 to put it on. The picture stays until the
        // answer comes.
        Gems.ChangeGem(_config.id, _pos, 0);
    }
}

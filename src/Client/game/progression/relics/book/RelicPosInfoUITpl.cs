/*
 * Draws one place of the relic ring with its lock, icon, level and background. UpdateView reads
 * the player's own place from the manager, while UpdateOtherUserView is handed its values; both
 * draw through _UpdateView. The stored ids steer the taps: the relic id opens the info dialog, and
 * the place id opens the selection.
 */
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>What stands on one plinth, the player's own or somebody else's.</summary>
public sealed class RelicPosInfoUITpl : RelicPosInfoUITplGen
{
    int _pos_id = -1, _relic_id;

    public void UpdateView(int pos_id)
    {
        var relics = RelicManager.Instance;
        (_pos_id, _relic_id) = (pos_id, relics.GetPosRelic(pos_id));
        // Places count from 0, so with 2 unlocked, places 0 and 1 are open and 2 is locked.
        var is_open = pos_id < relics.Unlock_Pos_Count;
        var is_free = is_open && _relic_id < 1;
        _UpdateView(_relic_id, is_open, relics.GetRelicLevel(_relic_id));
        // On a free place the dot says that an owned relic is still unplaced. Elsewhere it says
        // that the relic here can be raised.
        c_image_red_dot.GameObject.SetActiveIfNeeded(is_free ? relics.IfHasNotEquippedRelic() : relics.IfRelicCanLevelUp(_relic_id));
        c_btn_plus.GameObject.SetActiveIfNeeded(is_free);
    }

    /// <summary>Only to be looked at.</summary>
    public void UpdateOtherUserView(int relic_id, bool pos_unlock, int level)
    {
        _UpdateView(relic_id, pos_unlock, level);
        // Without a place id, _OnClickbtn_plus returns at once.
        _pos_id = -1;
        c_image_red_dot.GameObject.SetActiveIfNeeded(false);
        c_btn_plus.GameObject.SetActiveIfNeeded(false);
    }

    /// <summary>A relic has just been put here.</summary>
    public void Celebrate()
    {
        // Switched off first, so that the effect starts anew even if it is still active from the
        // last time.
        c_fx_placed.GameObject.Active = false;
        c_fx_placed.GameObject.Active = true;
        SoundManager.Instance.PlaySound(SoundNameConfig.Instance.EQUIP_CHANGE, false, 1, 0);
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        // Left active, the effect would come back when the plinth is next enabled, with no relic
        // newly placed.
        c_fx_placed.GameObject.Active = false;
    }

    protected override void _OnClickbtn_bg()
    {
        if (_relic_id < 1) return;
        PlayClick();
        PopUpManager.Instance.AddPopUp(RelicInfoUIDialog.Instance, _relic_id);
    }

    protected override void _OnClickbtn_plus()
    {
        if (_pos_id < 0) return;
        PlayClick();
        PopUpManager.Instance.AddPopUp(RelicSelectUIDialog.Instance, _pos_id);
    }

    void _UpdateView(int relic_id, bool pos_unlock, int level)
    {
        var row = RelicInfoConfig.Get(relic_id);
        c_ige_lock.GameObject.SetActiveIfNeeded(!pos_unlock);
        c_text_level.Text = relic_id < 1 ? "" : RelicLook.Level(level);
        c_ige_icon.GameObject.SetActiveIfNeeded(row is not null);
        if (row is not null) c_ige_icon.SetImage(RelicLook.Icon(row));
        c_btn_bg.Get<Image>()!.SetImage(IconManager.Instance.GetRelicQualityBg(row?.quality ?? 0));
    }
}

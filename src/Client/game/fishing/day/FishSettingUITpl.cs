/*
 * Binds one toggle to one flag of the stop or the replace settings. UpdateView picks the setter
 * and the event for the flag and draws its state; a click then flips the picture, stores the new
 * state and tells the dialog.
 */
using System;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>One choice of automatic fishing.</summary>
public sealed class FishSettingUITpl : FishSettingUITplGen
{
    Action<bool>? _set;
    /// <summary>
    /// Set only for Task and Commit, the two that exclude each other; null raises no event.
    /// </summary>
    string? _event_key;

    static FishInfo Info => FishManager.Instance.Fish_Info;

    public void UpdateView(FishStopSettingType type)
    {
        (_set, _event_key) = (on => Info.UpdateStopSetting(type, on), type == FishStopSettingType.Task ? ClientEventDef.FISH_SETTING_UPDATE_TASK : null);
        c_image_select.GameObject.Active = (Info.Setting_Stop & (int)type) != 0;
    }

    public void UpdateView(FishReplaceSettingType type)
    {
        (_set, _event_key) = (on => Info.UpdateReplaceSetting(type, on), type == FishReplaceSettingType.Commit ? ClientEventDef.FISH_SETTING_UPDATE_COMMIT : null);
        c_image_select.GameObject.Active = (Info.Setting_Replace & (int)type) != 0;
    }

    protected override void _OnClickButton_click()
    {
        PlayClick();
        // The assignment yields the flipped state, which goes to the setter. The event must come
        // after it, since the dialog reads the stored setting.
        _set?.Invoke(c_image_select.GameObject.Active = !c_image_select.GameObject.Active);
        if (_event_key is not null) ClientEventManager.Instance.Update(_event_key);
    }
}

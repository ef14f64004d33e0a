/*
 * Shows five choices of automatic fishing and starts it. A tap on a choice writes to Fish_Info and
 * may raise an event; the dialog answers by switching off the choice that excludes it and drawing
 * all five from Fish_Info again. The choices are handed to the manager when the dialog hides,
 * however it was closed.
 */
using System;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>What the rod does when it fishes by itself, and the button that lets it.</summary>
public sealed partial class FishSettingUIDialog : FishSettingUIDialogGen
{
    static FishInfo Info => FishManager.Instance.Fish_Info;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // handing a fish in and waiting at it exclude each other
        ListenWhileShown(ClientEventDef.FISH_SETTING_UPDATE_COMMIT, _ => Exclude(Info.Is_Auto_Commit, () => Info.UpdateStopSetting(FishStopSettingType.Task, false)));
        // The mirror of the listener above: whichever of the two was turned on last wins.
        ListenWhileShown(ClientEventDef.FISH_SETTING_UPDATE_TASK, _ => Exclude(Info.Is_Task_Stop, () => Info.UpdateReplaceSetting(FishReplaceSettingType.Commit, false)));
        UpdateView();
    }

    /// <summary>Also a tap on the dark keeps the choices.</summary>
    public override void OnHideDialog()
    {
        base.OnHideDialog();
        FishManager.Instance.RefreshFishSetting(null, null);
    }

    protected override void _OnClickBtn_Start()
    {
        PlayClick();
        var controller = FishOprManager.Instance.GetOprController(FishSceneType.FishMain);
        if (!FishManager.Instance.IsAutoFishOpen()) Prompt.AutoAlert(Lang.Get("MONTH_CARD_INVALID"));
        else if (controller?.Setting_Auto != true && !Info.CheckFishPower()) Prompt.AutoAlert(Lang.Get("FISH_POWER_NOT_ENOUGH"));
        else
        {
            controller?.SetSettingAuto();
            CloseDialog();
        }
    }

    /// <summary>
    /// UpdateView runs after each change, so the component is added the first time and reused
    /// later.
    /// </summary>
    static FishSettingUITpl Toggle(UIBinder node) => node.GameObject.AddComponentIfNeeded<FishSettingUITpl>();

    void Exclude(bool is_on, Action switch_other_off)
    {
        // Turning a choice off leaves the other alone, so both may be off. The redraw is needed in
        // either case, because the other toggle shows its old state until then.
        if (is_on) switch_other_off();
        UpdateView();
    }

    void UpdateView()
    {
        Toggle(c_fishsetting_replace).UpdateView(FishReplaceSettingType.Replace);
        Toggle(c_fishsetting_commit).UpdateView(FishReplaceSettingType.Commit);
        Toggle(c_fishsetting_task).UpdateView(FishStopSettingType.Task);
        Toggle(c_fishsetting_book).UpdateView(FishStopSettingType.Book);
        Toggle(c_fishsetting_new_record).UpdateView(FishStopSettingType.New_Record);
    }
}

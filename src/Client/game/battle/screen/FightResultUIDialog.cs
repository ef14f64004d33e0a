using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>Ends every replay: victory with its rewards, or defeat with the ways to grow stronger. The fight screen closes with it.</summary>
public sealed partial class FightResultUIDialog : FightResultUIDialogGen
{
    const int NEWBIE_POP_LEVEL = 60, NEWBIE_POP_TIMES = 5;

    /// <summary>Where the shortcuts lead. The one to the chest closes all dialogs by itself.</summary>
    static readonly Type[] _function_types =
        [typeof(WingsUIDialog), typeof(MountUIDialog), typeof(PartnerUIDialog), typeof(GemUIDialog), typeof(RelicUIDialog), typeof(GoddessUIDialog)];

    readonly List<CommonItemUITpl> _common_item_list = [];
    bool _is_win, _has_chosen_way;

    /// <summary>The fight whose result is shown.</summary>
    public FightParam? Fight { get; private set; }

    protected override void OnAwake()
    {
        base.OnAwake();
        (HeroPageFunctionUITpl Button, FunctionType Feature)[] shortcuts =
        [
            (t_pagefunction_wings, FunctionType.WINGS), (t_pagefunction_mount, FunctionType.MOUNT), (t_pagefunction_pet, FunctionType.PARTNER),
            (t_pagefunction_gem, FunctionType.GEM), (t_pagefunction_relics, FunctionType.RELICS), (t_pagefunction_chest, FunctionType.MAIN_CHEST),
            (t_pagefunction_goddess, FunctionType.GODDESS),
        ];
        foreach (var (button, feature) in shortcuts)
        {
            button.Init(feature);
            button.Chosen = () => _has_chosen_way = true;
        }
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (param is not FightResultParam(var fight, var is_skip)) return;
        Fight = fight;
        var report = fight.Report;
        TADataSubmitUtils.SendBattleResult(is_skip, report.result, FightUtils.FightModuleTypeToString(report.module_type));
        PlaceTune.Resume();
        ListenWhileShown(ClientEventDef.ADD_POP_UP_DIALOG, OnDialogOpened);
        (_is_win, _has_chosen_way) = (report.result == FightResult.WIN, false);
        SoundManager.Instance.PlaySound(_is_win ? SoundNameConfig.Instance.FIGHT_WIN : SoundNameConfig.Instance.FIGHT_LOSE, false, 1, 0);
        (c_panel_win.GameObject.Active, c_panel_fail.GameObject.Active) = (_is_win, !_is_win);
        if (_is_win) ShowRewards(fight.Reward);
        else GuideUtils.Raise(GuideEvent.FightFail);
        ShowModePanel(report.module_type);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        AwardGrid.Clear(_common_item_list);
        PopUpManager.Instance.RemovePopUp(typeof(FightUIDialog));
        if (_is_win) return;
        if (_has_chosen_way) CustomGiftManager.Instance.ResetTriggerId(); // who wants to grow is not stopped by an offer: it waits under its sign
        else OfferNewbieGift();
    }

    /// <summary>Copies: the list is a table's own, and merging adds up in its items.</summary>
    void ShowRewards(List<ThingBase>? rewards) => AwardGrid.Fill(c_panel_reward, _common_item_list, ThingUtils.Merge(rewards?.ConvertAll(x => x.Copy()) ?? []));

    void OnDialogOpened(object? dialog)
    {
        if (dialog is not null && _function_types.Contains(dialog.GetType())) CloseDialog();
    }

    /// <summary>A lesson that leads from here to the chest is not interrupted by an offer, and a pack for those who lost comes alone.</summary>
    static void OfferNewbieGift()
    {
        if (GuideManager.Instance.IsGuiding || CustomGiftManager.Instance.Trigger_id > 0 || NewbieGiftManager.Instance.Has_Bought || User.Instance.Level > NEWBIE_POP_LEVEL) return;
        var key = "FightFail_NewbieGift_" + User.Instance.Uid;
        var offers = EncryptLocalSave.GetInt(key, 0);
        if (offers >= NEWBIE_POP_TIMES) return;
        NewbieGiftManager.Instance.OpenUIDialog(true);
        EncryptLocalSave.SetInt(key, offers + 1);
    }
}

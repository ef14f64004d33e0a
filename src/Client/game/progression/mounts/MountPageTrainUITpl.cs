/*
 * Shows the ridden mount with the level and rank that all mounts share, and one of three panels
 * for the top level, an advance or a training. UpdateView redraws everything from
 * UserMountManager, and runs when the page is opened, when money or attributes change, and after
 * each training or advance. Page_Type decides the panel, and _GetAttrDataList pairs the present
 * values with those of the next step. The buttons and the training run are in the other half of
 * the class.
 */
using System.Collections.Generic;
using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>The ridden mount and its next step: a training, or at the cap the next rank.</summary>
public sealed partial class MountPageTrainUITpl : MountPageTrainUITplGen
{
    /// <summary>
    /// A float, so that the division keeps its fraction: a progress of 37 fills 0.37 of the bar.
    /// </summary>
    const float A_LEVEL = 100;

    public enum MountPageTrainType { MaxLevel = 0, Advance = 1, Upgrade = 2 }

    readonly List<MountAttributeUITpl> _mount_attribute_ui_tpls = [];

    static UserMountManager Mine => UserMountManager.Instance;

    /// <summary>
    /// The top level is asked first, since it may also be the limit of the present rank, and no
    /// advance should be offered there.
    /// </summary>
    static MountPageTrainType Page_Type =>
        Mine.Max_Level ? MountPageTrainType.MaxLevel : Mine.Need_Advance ? MountPageTrainType.Advance : MountPageTrainType.Upgrade;

    /// <summary>
    /// Made at first use and then kept, bound to its own button and cost view.
    /// </summary>
    Price Price_Of_Training => field ??= Price.On(c_button_train, t_traincostuitpl, Price.Red);
    Price Price_Of_Rank => field ??= Price.On(c_btn_advance, t_advancecostuitpl, Price.Red);

    public void UpdateView()
    {
        // Callbacks may come after the page was hidden; rows spawned then would miss the clean-up
        // in OnHide.
        if (!IsShow()) return;
        // Set from the stored choice at each redraw.
        c_toggle_onekeytrain.SetQuietly(Mine.GetOneKeyTrainSet());
        c_panel_limit.GameObject.Active = Page_Type == MountPageTrainType.MaxLevel;
        c_panel_train.GameObject.Active = Page_Type == MountPageTrainType.Upgrade;
        c_panel_enhance.GameObject.Active = Page_Type == MountPageTrainType.Advance;
        if (Page_Type == MountPageTrainType.Upgrade) _UpdateUpgradeView();
        if (Page_Type == MountPageTrainType.Advance) _UpdateAdvanceView();
        _UpdateBaseView();
        _UpdateAttrView(Mine.Level);
    }

    protected override void OnShow()
    {
        base.OnShow();
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, _ => UpdateView());
        ListenWhileShown(ClientEventDef.MOUNT_ATTR_CHANGE, _ => UpdateView());
        ListenWhileShown(ClientEventDef.MOUNT_LEVEL_UP, _ => Cheer(c_fx_ui_pet_up_level));
    }

    protected override void OnHide()
    {
        base.OnHide();
        MountAttributeUITplPool.Instance.Despawn(_mount_attribute_ui_tpls);
        // Leaving the page ends the run, and the buttons are back in their resting state for the
        // next visit.
        _StopAutoTrain();
        // Replay switches these on again, so they must not be left on to play by themselves when
        // the page returns.
        c_fx_ui_exp2.GameObject.Active = c_fx_ui_pet_up_level.GameObject.Active = c_fx_ui_pet_up_class.GameObject.Active = false;
    }

    static string Rank(int stage) => Lang.Get("MOUNT_STAGE", "{0}", stage);

    /// <summary>A level raises the first three, a rank the speed.</summary>
    static List<MountAttrData> _GetAttrDataList(int level)
    {
        // The level is a parameter, but the rank is always the present one.
        var (now, rank) = (MountUpgradeConfig.Get(level), MountAdvanceConfig.Get(Mine.Stage));
        var is_top = level == MountUpgradeConfigManager.Instance.Max_Level;
        // Only one side moves at each step. With a limit of 40, level 39 is set against level 40
        // at the same rank, while level 40 is set against itself at the next rank, so only the
        // speed can differ. At the top both are null.
        var (next, next_rank) = is_top ? (null, null)
            : Mine.IfNeedAdvance(level) ? (now, MountAdvanceConfig.Get(Mine.Stage + 1)) : (MountUpgradeConfig.Get(level + 1), rank);
        // A gap in the configs gives no rows at all; a missing next step is allowed only at the
        // top, where it becomes NO_NEXT.
        if (now is null || rank is null || (!is_top && (next is null || next_rank is null))) return [];
        return
        [
            new(GameProperty.ATTACK, now.attack, next?.attack ?? MountAttrData.NO_NEXT),
            new(GameProperty.DEFENSE, now.defense, next?.defense ?? MountAttrData.NO_NEXT),
            new(GameProperty.HP, now.hp, next?.hp ?? MountAttrData.NO_NEXT),
            new(GameProperty.SPEED, rank.speed, next_rank?.speed ?? MountAttrData.NO_NEXT),
        ];
    }

    void _UpdateUpgradeView()
    {
        c_text_levelbefore.Text = Lang.Get("MOUNT_TRAIN_LEVEL", "{0}", Mine.Level);
        c_text_levelafter.Text = Lang.Get("MOUNT_TRAIN_LEVEL", "{0}", Mine.Level + 1);
        c_text_progress.Text = Lang.Get("MOUNT_TRAIN_PROGRESS", "{0}", Mine.Progress);
        c_image_progress_bar_fill.FillAmount = Mine.Progress / A_LEVEL;
        if (MountUpgradeConfig.Get(Mine.Level)?.Cost_Thing is { } price) Price_Of_Training.ShowOwn(price);
        // Both ways of training cost the same step, so one check serves both dots.
        c_ui_reddot_train.GameObject.Active = c_ui_reddot_onekeytrain.GameObject.Active = Mine.CheckTrainRedDot();
    }

    void _UpdateAdvanceView()
    {
        // Without a next rank there is nothing to compare, and the panel keeps its former content.
        if (MountAdvanceConfig.Get(Mine.Stage) is not { } now || MountAdvanceConfig.Get(Mine.Stage + 1) is not { } next) return;
        t_advancestageuitpl.UpdateView(Lang.Get("MOUNT_ADVANCE_STAGE"), Rank(now.stage), Rank(next.stage));
        t_advancelevellimituitpl.UpdateView(Lang.Get("MOUNT_ADVANCE_LEVEL_LIMIT"), NumberText.Of(now.limit_level), NumberText.Of(next.limit_level));
        if (now.Cost_Thing is { } price) Price_Of_Rank.ShowOwn(price);
        c_ui_reddot_advance.GameObject.Active = Mine.CheckAdvanceRedDot();
    }

    void _UpdateBaseView()
    {
        if (MountConfig.Get(Mine.Ride_Id) is not { } mount || MountAdvanceConfig.Get(Mine.Stage) is not { } rank) return;
        // The level is shown against the limit of the rank, as in 37/40, not against the top
        // level.
        MountLook.Show(mount, c_ima_mount_big, c_text_name);
        (c_text_level.Text, c_text_stage.Text) = ($"{Mine.Level}/{rank.limit_level}", Rank(rank.stage));
    }

    void _UpdateAttrView(int level)
    {
        // Old rows go back first, for this runs at every redraw and would otherwise add four more
        // each time.
        MountAttributeUITplPool.Instance.Despawn(_mount_attribute_ui_tpls);
        foreach (var attribute in _GetAttrDataList(level))
        {
            if (MountAttributeUITplPool.Instance.Spawn(c_panel_attribute.Transform) is not { } row) return;
            _mount_attribute_ui_tpls.Add(row);
            row.UpdateView(attribute);
        }
    }
}

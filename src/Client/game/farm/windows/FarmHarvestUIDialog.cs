/*
 * Runs the window in which the player sets how many sprites work on one crop, as its owner or as a
 * visitor. OnShowDialog takes the land and the farm, reads the contest, and shows either the
 * choice or the reason why he may not join. The count buttons change only _chosen; DrawChoice then
 * redraws both sides and calls Estimate, where the subclass decides on the time text and the
 * clock. The farm gets the new total only from the crop button.
 */
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>Who would get a crop.</summary>
public enum CropBelongUser { NONE = 0, SELF = 1, VISITOR = 2 }

public sealed record FarmHarvestParam(int land_index, IFarmUser farm_user);

/// <summary>The tug of war over one crop: the player chooses how many of his sprites pull, and sees who would win, and when.</summary>
public abstract class FarmHarvestUIDialog : FarmCropHarvestUIDialogGen
{
    protected const string NO_TIME = "--:--:--";

    IFarmUser _farm_user = FarmManager.Instance;
    FarmPlant _plant = null!;
    bool _is_visit;
    /// <summary>
    /// _chosen is the total the player wants on this land, those already there included. It stays
    /// between 0 and _max_sprite.
    /// </summary>
    int _land_index, _max_sprite, _chosen;

    /// <summary>Seconds for the crop at the plain speed.</summary>
    int _basic_time;

    protected FarmLandCollect? Collect { get; private set; }

    /// <summary>As the counts on the screen have it.</summary>
    protected CropBelongUser Leader => LeaderOf(Owner_Count, Visitor_Count);

    /// <summary>As the server has it.</summary>
    protected CropBelongUser Real_Leader => LeaderOf(Collect?.Self_Sprites ?? 0, Collect?.Enemy_Sprites ?? 0);

    /// <summary>
    /// The player's own side shows his choice, the other side what the server reported. A visitor
    /// who chooses 3 against an owner's 2 gives an Owner_Count of 2 and a Visitor_Count of 3.
    /// </summary>
    protected int Owner_Count => _is_visit ? Collect?.Self_Sprites ?? 0 : _chosen;

    int Visitor_Count => _is_visit ? _chosen : Collect?.Enemy_Sprites ?? 0;
    int Sent => Collect?.My_Sprites ?? 0;

    protected override void OnAwake()
    {
        base.OnAwake();
        _plant = Transform.FindDeep("plant")!.Get<FarmPlant>()!;
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (param is not FarmHarvestParam place || place.farm_user.GetLandCrop(place.land_index) is not { } crop) return;
        (_land_index, _farm_user) = place;
        (_is_visit, Collect) = (_farm_user.GetUid() != User.Instance.Uid, _farm_user.GetLandCollect(_land_index));
        // A base_time of 600 at crop level 3 gives 1800 seconds; a type without a config row gives
        // 0.
        _basic_time = (FarmCropConfig.Get((int)crop.Crop_Type)?.base_time ?? 0) * crop.Crop_Level;
        if (ShowPanels()) ShowContest(crop);
    }

    public override void OnHideDialog()
    {
        // The Scheduler holds the callback under a key of its own, so it has to be taken out when
        // the window goes.
        StopClock();
        base.OnHideDialog();
    }

    /// <summary>After every change of the choice.</summary>
    protected abstract void Estimate();

    protected abstract void OnSecond();

    protected static void StopClock() => Scheduler.Instance?.Remove(FarmManager.FARM_CROP_UI_DIALOG);

    protected void StartClock()
    {
        // Estimate comes here after each change of the choice, so the earlier registration under
        // the same key goes first.
        StopClock();
        Scheduler.Instance?.RegisterSecond(FarmManager.FARM_CROP_UI_DIALOG, OnSecond);
    }

    /// <summary>The time that the side which would lead needs for the rest. The window closes when the crop is picked.</summary>
    protected void ShowTime()
    {
        if (Collect?.IsFinished() == true)
        {
            CloseDialog();
            return;
        }
        // Without a contest this is a Side with all its values at 0.
        var side = (Leader == CropBelongUser.VISITOR ? Collect?.Enemy : Collect?.Self) ?? default;
        // If the choice is what already works there and that side is active, the server's finish
        // time decides. Otherwise the time is estimated from the progress so far and the speed
        // that the counts on the screen would give.
        var seconds = _chosen == Sent && side.Is_Active ? side.Left
            : Picking.SecondsLeft(side.Progress_Now, _basic_time, Picking.Speed(LeadersFactor(), Owner_Count, Visitor_Count));
        c_text_need_time.Text = TimeUtil.FormatLeftTime(seconds, true);
    }

    protected override void _OnClickbutton_sub() => Choose(_chosen - 1);

    protected override void _OnClickbutton_add() => Choose(_chosen + 1);

    protected override void _OnClickbutton_clear() => Choose(0);

    protected override void _OnClickbutton_max() => Choose(_max_sprite);

    protected override void _OnClickButton_confirm()
    {
        PlayClick();
        CloseDialog();
    }

    protected override void _OnClickButton_can_not_collect() => _OnClickButton_confirm();

    protected override void _OnClickButton_crop()
    {
        PlayClick();
        // No sprites are refused only on a land without a contest. Where there is one, 0 is a
        // valid choice that calls the player's sprites home.
        if (Collect is null && _chosen < 1)
        {
            Prompt.AutoAlert(Lang.Get("NEED_SPRITE"));
            return;
        }
        // An unchanged total sends nothing. The sound is handed over only when sprites are added:
        // going from 2 to 3 has it, going from 3 to 2 does not.
        if (_chosen != Sent) _farm_user.CollectCrop(_farm_user.GetUid(), _land_index, _chosen, _chosen > Sent ? () => FarmField.Sound("farm_plant.opus") : null);
        CloseDialog();
    }

    /// <summary>
    /// NONE only at 0 against 0; otherwise Picking decides, in a tie too.
    /// </summary>
    static CropBelongUser LeaderOf(int owner, int visitor) =>
        owner + visitor < 1 ? CropBelongUser.NONE : Picking.VisitorLeads(owner, visitor) ? CropBelongUser.VISITOR : CropBelongUser.SELF;

    /// <summary>The other side's power is not known here: it is read from the speed of the running contest.</summary>
    float LeadersFactor()
    {
        // The first test compares two truths: whether the visitor would lead, and whether the
        // player is the visitor. If they agree, his own factor holds; it also serves where there
        // is no contest to read from.
        if (Leader == CropBelongUser.VISITOR == _is_visit || Collect is not { Leader: var side }) return FarmManager.Instance.GetPowerParam();
        // The work that was left at the check, in plain seconds, over the real seconds until the
        // end. With a progress of 0.4, a basic time of 1000 and 300 seconds from check to finish,
        // that is 0.6 * 1000 / 300 = 2.
        var speed = (1 - side.Progress) * _basic_time / (side.Finish_Time - side.Check_Time);
        // The speed for the same counts at factor 1 is divided out, which leaves the factor: a
        // speed of 2 where the counts alone give 1.6 makes 1.25.
        return speed / Picking.Speed(1, Collect.Self_Sprites, Collect.Enemy_Sprites);
    }

    /// <summary>False where he may not work.</summary>
    bool ShowPanels()
    {
        var is_busy = _farm_user.IsCollectingInNeghbor(_land_index);
        // Sprites already on this land count as available, so a player with none idle can still
        // withdraw them.
        var (may, can) = (!is_busy && Collect?.IsThirdPerson() != true, FarmManager.Instance.GetIdleSprite() + Sent > 0);
        c_panel_can_not_collect.GameObject.SetActiveIfNeeded(!may);
        c_panel_crop.GameObject.SetActiveIfNeeded(may);
        c_panel_normal.GameObject.SetActiveIfNeeded(may && can);
        c_panel_no_sprite.GameObject.SetActiveIfNeeded(may && !can);
        if (!may) c_text_can_not_collect.Text = Lang.Get(is_busy ? "CanCollectOtherOnlyOneCrop" : "FARM_LNAD_ONLY_ONE_ENEMY");
        return may;
    }

    void ShowContest(FarmCrop crop)
    {
        _plant.Show(crop);
        c_text_crop_level.Text = $"Lv.{crop.Crop_Level}";
        if (crop.GetThing() is { } thing) t_item_crop.UpdateView(thing);
        c_text_name_self.Text = _is_visit ? Collect?.Owner_Name ?? "" : User.Instance.Name;
        c_text_name_enemy.Text = _is_visit ? User.Instance.Name : Collect?.Enemy_Name ?? "";
        // The crop's level is the limit: level 3 with 2 idle sprites and 2 already here allows 3,
        // not 4.
        _max_sprite = int.Min(crop.Crop_Level, FarmManager.Instance.GetIdleSprite() + Sent);
        // Opens on the number already here, else on 1, or on 0 if there is none to send.
        _chosen = Sent > 0 ? Sent : int.Min(1, _max_sprite);
        DrawChoice();
    }

    void Choose(int count)
    {
        PlayClick();
        // A count out of range is ignored, not clamped, so the add button at the maximum changes
        // nothing.
        if (count == _chosen || count < 0 || count > _max_sprite) return;
        _chosen = count;
        DrawChoice();
    }

    void DrawChoice()
    {
        UIGray.SetUsable(c_button_sub, _chosen >= 1);
        UIGray.SetUsable(c_button_add, _chosen < _max_sprite);
        c_text_frame_count.Text = $"{_chosen}/{_max_sprite}";
        DrawSide(c_panel_sprite_self, c_text_sprite_count_self, c_image_belong_to_self, Owner_Count, CropBelongUser.SELF);
        DrawSide(c_panel_sprite_enemy, c_text_sprite_count_enemy, c_image_belong_to_enemy, Visitor_Count, CropBelongUser.VISITOR);
        _plant.Lean(Leader);
        Estimate();
    }

    void DrawSide(Transform panel, Label number, Transform arrow, int count, CropBelongUser side)
    {
        panel.GameObject.SetActiveIfNeeded(count > 0);
        arrow.GameObject.SetActiveIfNeeded(Leader == side);
        number.Text = NumberText.Of(count);
        if (count > 0) MainFarmSpriteUITpl.Pose(panel, Leader == side);
    }
}

/// <summary>For the owner of the land and for a visitor.</summary>
public sealed partial class FarmCropHarvestUIDialog : FarmHarvestUIDialog
{
    protected override void Estimate()
    {
        // Comes before the branch so that the clock also runs while no time is shown: OnSecond has
        // to notice the end of the contest and close the window.
        StartClock();
        if (Leader == CropBelongUser.NONE) c_text_need_time.Text = NO_TIME;
        else ShowTime();
    }

    /// <summary>The time of a side that only would lead stands still.</summary>
    protected override void OnSecond()
    {
        if (Collect?.IsFinished() == true) CloseDialog();
        else if (Leader == Real_Leader && Leader != CropBelongUser.NONE) ShowTime();
    }
}

/// <summary>For the own farm alone: it shows no time but the owner's.</summary>
[Spare]
public sealed partial class FarmCropHarvestUIDialog1 : FarmHarvestUIDialog
{
    protected override void Estimate()
    {
        if (Leader == CropBelongUser.NONE) c_text_need_time.Text = NO_TIME;
        if (Leader != CropBelongUser.SELF) return;
        // With the owner's sprites already on the land the time runs down, so the clock draws it.
        // Before that it is a mere estimate and is drawn once.
        if (Collect?.Self_Sprites > 0) StartClock();
        else ShowTime();
    }

    protected override void OnSecond()
    {
        // When the choice gives the lead away, the clock removes itself at its next tick; Estimate
        // starts it again once the owner would lead.
        if (Leader == CropBelongUser.SELF) ShowTime();
        else StopClock();
    }
}

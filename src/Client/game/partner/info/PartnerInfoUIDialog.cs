/*
 * Shows one partner's page, either from his bare config or with what the player's model adds.
 * Refresh takes in a PartnerInfoParam, both on showing and when the event for turning the page
 * arrives; it sets the state, clears what the last partner left and calls Redraw, which repaints
 * from that state. The star and combine buttons hand OnStar and OnJoined to PartnerManager, and
 * these redraw before they celebrate. The team buttons send their request and close the page.
 * _stars_seen and the old levels in the skill cells live from one Redraw to the next, so Refresh
 * resets them first.
 */
using System;
using System.Collections;
using System.Linq;
using System.Numerics;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>A partner as he comes, or as the player has raised him. Opens with a <see cref="PartnerInfoParam"/>.</summary>
public sealed partial class PartnerInfoUIDialog : PartnerInfoUIDialogGen
{
    /// <summary>As long as colour takes to fill the portrait of one who joins.</summary>
    const float COLOURED = 1;

    PartnerSkillUITpl[] _skill_tpl_list = [];
    /// <summary>
    /// Made for the first avatar shown, then given new ones.
    /// </summary>
    AdventureChallengeAvatar? _figure;
    PartnerConfig _config = null!;
    PartnerInfoEnterType _enter_type;
    bool _show_config;

    /// <summary>The stars that the skills were last drawn for: what they did not unlock is new.</summary>
    int _stars_seen;

    static PartnerManager Partners => PartnerManager.Instance;
    /// <summary>0 before the first showing.</summary>
    int Shown => _config?.part_id ?? 0;
    PartnerItemUITpl Portrait => t_node_partner_item;
    /// <summary>
    /// Null as well when the page shows the bare config, which then reads as 0 stars and not
    /// joined.
    /// </summary>
    PartnerModel? Model => _show_config ? null : Partners.GetPartnerModel(Shown);

    protected override void OnAwake()
    {
        base.OnAwake();
        _skill_tpl_list = [t_node_skill1, t_node_skill2, t_node_skill3, t_node_skill4];
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.PARTNER_INFO_REFRESH_LEFT_RIGHT, Refresh);
        Refresh(param);
    }

    protected override void EachFrame()
    {
        if (IsShow()) _figure?.Advance();
    }

    protected override void _OnClickButton_detail()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(PartnerPropertyDetailUIDialog.Instance, _config);
    }

    protected override void _OnClickButton_up_star()
    {
        PlayClick();
        if (Model is { CanUpStar: true }) Partners.UpPartnerStar(Shown, OnStar, Redraw);
    }

    protected override void _OnClickButton_combine()
    {
        PlayClick();
        if (Model is { CanCombine: true }) Partners.CombinePartner(Shown, OnJoined, Redraw);
    }

    protected override void _OnClickButton_up()
    {
        PlayClick();
        // The leader's place is filled first, then the first helper's place found empty. With
        // neither free the page stays open.
        if (Partners.Main_Battle_Pos_Partner_id < 1) Partners.PartnerMainBattleUp(Shown, RedrawTeam);
        else if (Partners.Slave_Pos_Info_Dic.Values.FirstOrDefault(x => !x.HavePartner) is { } free) Partners.PartnerSlaveBattleUp(Shown, free.Pos_Id, RedrawTeam);
        else return;
        CloseDialog();
    }

    protected override void _OnClickButton_down()
    {
        PlayClick();
        if (Partners.Main_Battle_Pos_Partner_id == Shown) Partners.PartnerMainBattleDown(Shown, RedrawTeam);
        else if (Partners.GePartnerSlavePosInfo(Shown) is { } place) Partners.PartnerSlaveBattleDown(Shown, place.Pos_Id, RedrawTeam);
        else return;
        CloseDialog();
    }

    protected override void _OnClickBtn_left() => Turn(is_left: true);

    protected override void _OnClickBtn_right() => Turn(is_left: false);

    void Turn(bool is_left)
    {
        SoundManager.Instance.PlaySound("page_turn.opus", false, 1, 0);
        PartnerShowManager.Instance.ShowPartnerInfo(Shown, _enter_type, is_left);
    }

    void Refresh(object? param)
    {
        // Any other param leaves the page on the partner it has.
        if (param is not PartnerInfoParam shown) return;
        (_show_config, _config, _enter_type) = shown;
        c_effect_up_star.GameObject.SetActiveIfNeeded(false);
        // Without this, turning from a partner with a skill at level 3 to one with it at level 1
        // would pass for a change of level and play the effect.
        foreach (var skill in _skill_tpl_list) skill.ResetOldLevel();
        // Set before Redraw, so that skills already open do not count as new.
        _stars_seen = Partners.GetPartnerStar(Shown);
        // The glow of the last partner must go, or the clones would pile up.
        c_node_glow.DestroyChildren();
        PartnerQualityParticleConfig.Manager.GetParticleQualityEffect(_config.quality)?.Clone(c_node_glow);
        Redraw();
        // Not part of Redraw, so that one who has just joined keeps his portrait until StepOut.
        ShowFigure(_show_config || Model is { IsCombined: true });
    }

    /// <summary>Whoever has joined stands on the meadow; of the others there is a portrait.</summary>
    void ShowFigure(bool is_here)
    {
        c_node_figure.GameObject.SetActiveIfNeeded(is_here);
        Portrait.GameObject.SetActiveIfNeeded(!is_here);
        if (!is_here || AvatarConfig.Get(_config.model_prefab) is not { } avatar) return;
        if (_figure is null) _figure = new(c_avatar_root, avatar);
        else _figure.UpdateAvatar(c_avatar_root, avatar);
    }

    void OnStar()
    {
        // Has to come first: Newest goes by the star count that the row was last drawn for.
        Redraw();
        t_partnerstarrowuitpl.Newest.Drop(() => Celebrate(t_partnerstarrowuitpl.GetUpStarPosition(), "star_up.opus"));
    }

    void OnJoined()
    {
        // Redraw hides the grey copy that FloodWithColour lays on, so it cannot come after it.
        Redraw();
        Portrait.FloodWithColour();
        Celebrate(Portrait.c_image_icon.Transform.Position, "partner_join.opus");
        CoroutineRunner.Instance?.StartRoutine(StepOut(Shown));
    }

    IEnumerator StepOut(int partner)
    {
        yield return Wait.Seconds(COLOURED);
        // By now the page may be gone, hidden or turned to another partner, which the id taken at
        // the start tells.
        if (this.IsAlive() && IsShow() && Shown == partner) ShowFigure(true);
    }

    void Celebrate(Vector3 place, string sound)
    {
        // A falling star may land after the page has closed.
        if (!IsShow()) return;
        c_effect_up_star.Position = place;
        // Off first, so that switching on is a change even while the last burst is still on.
        c_effect_up_star.GameObject.SetActiveIfNeeded(false);
        c_effect_up_star.GameObject.SetActiveIfNeeded(true);
        SoundManager.Instance.PlaySound(sound, false, 1, 0);
    }

    void Redraw()
    {
        c_text_name.Text = _config.name;
        Portrait.UpdateView(Shown, false, true, false, PartnerInfoEnterType.Other);
        foreach (var (bar, value) in new[] { (c_node_atk, _config.Attack), (c_node_def, _config.Defense), (c_node_hp, _config.Hp), (c_node_speed, _config.Speed) })
            Bar(bar).UpdateValue(value, false);
        t_partnerstarrowuitpl.UpdateView(Model?.Star_Level ?? 0, PartnerStarRowDir.Left_To_Right, true);
        ShowNextStar();
        ShowSkills();
        ShowBookBonus();
        ShowWays();
        // Last, because it reads which buttons ShowWays has left active.
        ShowRow();
    }

    void ShowNextStar()
    {
        var (joined, can) = (Model is { IsCombined: true }, Model is { CanCombine: true } or { CanUpStar: true });
        c_button_up_star.GameObject.SetActiveIfNeeded(joined);
        c_button_combine.GameObject.SetActiveIfNeeded(!joined);
        UIGray.SetUsable(joined ? c_button_up_star : c_button_combine, can);
        c_image_red_dot_combine.GameObject.SetActiveIfNeeded(can);
        c_image_red_dot_upstar.GameObject.SetActiveIfNeeded(can);
        // The price is that of the next star: star 0 without a model, star 3 for one who has 2. No
        // config for it counts as the highest star reached.
        var (held, price) = (Model?.Fragment ?? 0, PartnerStarConfig.Manager.GetStarConfig(_config.quality, Model?.Star_Level + 1 ?? 0)?.fragment);
        c_node_fragment.GameObject.AddComponentIfNeeded<CommonItemCostUITpl>().InitView(price is null ? Lang.Get("MAX_STAR") : $"{NumberText.Of(held)}/{NumberText.Of(price)}");
        // 30 of 40 fills 0.75 of the image, 50 of 40 stops at 1, and no price fills it whole.
        c_image_footprints.FillAmount = Math.Min(1, held / (float?)price ?? 1);
        c_image_footprint.SetImage(IconManager.Instance.GetPartnerFragmentQuality(_config.quality));
    }

    void ShowSkills()
    {
        var (levels, stars) = (PartnerSkillLevelConfig.Manager, Partners.GetPartnerStar(Shown));
        foreach (var (i, cell) in _skill_tpl_list.Index())
        {
            // Past the end of the list this gives 0, which hides the cell.
            var skill = _config.Skill_List.ElementAtOrDefault(i);
            cell.GameObject.SetActiveIfNeeded(skill != 0);
            var level = levels.GetSkillLevelConfig(skill, stars);
            // New is a skill that has a level now and had none at _stars_seen: one that opens at
            // star 3 plays when the count goes from 2 to 3.
            if (skill != 0) cell.UpdateView(skill, level, Shown, false, level is not null && levels.GetSkillLevelConfig(skill, _stars_seen) is null);
        }
        // Moved on after the loop, so that the next Redraw does not play the unlock again.
        _stars_seen = stars;
    }

    void ShowBookBonus()
    {
        var (rates, stars) = (PartnerStarPictureRateConfig.Manager, Model?.Star_Level ?? 0);
        // One flat bonus decides for all three bars: with attack at 50 and the others at 0,
        // defense and hp show flat values too, and no percentage appears.
        var is_flat = _config.picture_add_atk > 0 || _config.picture_add_def > 0 || _config.picture_add_hp > 0;
        Show(c_node_book_add_atk, _config.picture_add_atk, _config.picture_add_atk_percent);
        Show(c_node_book_add_def, _config.picture_add_def, _config.picture_add_def_percent);
        Show(c_node_book_add_hp, _config.picture_add_hp, _config.picture_add_hp_percent);

        void Show(UIBinder bar, int flat, int percent) =>
            Bar(bar).UpdateViewString(is_flat ? NumberText.Of(rates.GetRealAttr(flat, stars)) : rates.FormatPercentAttr(percent, stars));
    }

    /// <summary>Into the team or out of it, and to the neighbours.</summary>
    void ShowWays()
    {
        var from_team = _enter_type is PartnerInfoEnterType.Battle or PartnerInfoEnterType.Battle_Main or PartnerInfoEnterType.Battle_Slave;
        var is_placed = Partners.Main_Battle_Pos_Partner_id == Shown || Partners.GePartnerSlavePosInfo(Shown) is not null;
        c_button_down.GameObject.SetActiveIfNeeded(from_team && is_placed);
        // A full team leaves both buttons hidden for a partner outside it.
        c_button_up.GameObject.SetActiveIfNeeded(from_team && !is_placed && !Partners.IsBattlePosFull());
        var (left, right) = PartnerShowManager.Instance.GetLeftRight(Shown, _enter_type);
        c_btn_left.GameObject.SetActiveIfNeeded(left > 0);
        c_btn_right.GameObject.SetActiveIfNeeded(right > 0);
    }

    /// <summary>Where no button leads into the team or out of it, the foot of the page explains his row.</summary>
    void ShowRow()
    {
        var is_front = _config.battle_pos == PartnerConfig.FRONT_ROW;
        c_node_row.GameObject.SetActiveIfNeeded(!c_button_up.GameObject.Active && !c_button_down.GameObject.Active);
        c_image_front.GameObject.SetActiveIfNeeded(is_front);
        c_image_back.GameObject.SetActiveIfNeeded(!is_front);
        c_text_row.Text = is_front ? Lang.Get("UI_PARTNER_FRONT_ROW") : Lang.Get("UI_PARTNER_BACK_ROW");
    }

    static MainPropertyBarUITpl Bar(UIBinder place) => place.GameObject.AddComponentIfNeeded<MainPropertyBarUITpl>();

    /// <summary>
    /// Static, as the page closes right after the request and the callback must not lean on it.
    /// </summary>
    static void RedrawTeam() => ClientEventManager.Instance.Update(ClientEventDef.PARTNER_REFRESH_FIGHT_UI);
}

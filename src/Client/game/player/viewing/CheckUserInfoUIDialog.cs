/*
 * Draws another player's page from one CheckUserData: name and guild, equipment, attributes,
 * function tiles and the figure. OnShowDialog stores the player first and then runs the drawing
 * steps, which take their data from their argument. The buttons work from the stored player and
 * pass his uid to CheckUserManager, which finds the data again and picks the window; only the
 * comparison is opened from here directly.
 */
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using UIBinderGenerator;
using static ServerCommon.GameProperty;

/// <summary>The hero page of somebody else, in small.</summary>
public sealed partial class CheckUserInfoUIDialog : CheckUserInfoUIDialogGen
{
    /// <summary>Attributes below it are written in full.</summary>
    const int SHORTENED_FROM = 100_000;

    /// <summary>
    /// Null when the page was shown with another kind of parameter; each button handler that uses
    /// it tests for that.
    /// </summary>
    CheckUserData? _current_user_data;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if ((_current_user_data = param as CheckUserData) is not { } user) return;
        DrawName(user);
        DrawEquipment(user);
        DrawAttributes(user.Property);
        DrawTiles(user);
        ShowFigure(user);
    }

    /// <summary>
    /// The title effect is switched off while the page is paused and comes back in _OnResume, so
    /// the two must stay a pair.
    /// </summary>
    protected override void _OnPause() => c_effect_title.GameObject.SetActiveIfNeeded(false);

    protected override void _OnResume() => c_effect_title.GameObject.SetActiveIfNeeded(true);

    protected override void _OnClickButton_function_title() => Open(FunctionType.TITLE);

    protected override void _OnClickButton_function_wings() => Open(FunctionType.WINGS);

    protected override void _OnClickButton_function_mount() => Open(FunctionType.MOUNT);

    protected override void _OnClickButton_function_pet() => Open(FunctionType.PARTNER);

    protected override void _OnClickButton_function_gem() => Open(FunctionType.GEM);

    protected override void _OnClickButton_function_relics() => Open(FunctionType.RELICS);

    protected override void _OnClickBtn_PK()
    {
        // Returns before PlayClick, so without a player the button makes no sound either.
        if (_current_user_data is null) return;
        PlayClick();
        CheckUserManager.Instance.FightUser(_current_user_data.Uid);
    }

    protected override void _OnClickBtn_Compare()
    {
        PlayClick();
        if (_current_user_data is not null) PopUpManager.Instance.AddPopUp(CheckUserInfoCompareUIDialog.Instance, _current_user_data);
    }

    /// <summary>
    /// Shared by the six tiles. It passes the uid and not the data, because gems and relics may
    /// have to be fetched before their window can open.
    /// </summary>
    void Open(FunctionType function)
    {
        PlayClick();
        if (_current_user_data is not null) CheckUserManager.Instance.OpenCheckUserFuncDataDialog(_current_user_data.Uid, function);
    }

    void DrawName(CheckUserData user)
    {
        (c_text_name.Text, c_text_level.Text) = (user.Name, $"Lv.{user.Level}");
        c_text_fight_power.Text = FightPowerUtil.FormatFightPower(user.Fight_Power, 2, false);
        var title = TitleConfig.Get(user.Title_Id);
        // The same name goes to two texts, and both are emptied when the title id has no row.
        c_txt_title_name.Text = c_txt_title_name_role.Text = title?.name ?? "";
        c_ige_title.SetImage(title is null ? null : IconManager.Instance.GetTitleThickBg(title.quality));
        c_text_guildname.Text = user.Society_Name == "" ? Lang.Get("GUILD_NONE") : user.Society_Name;
        // A post without a config row, or with an empty name there, falls back to the text for no
        // guild.
        c_text_rankname.Text = GuildRoleConfig.Get((int)user.Society_Pos)?.name is { Length: > 0 } post ? post : Lang.Get("GUILD_NONE");
        // The post is hidden for a player without a guild, whose guild name above already says so.
        c_text_rankname.GameObject.SetActiveIfNeeded(user.Society_Name != "");
        // A negative number clears the picture; 0 is looked up like any other icon.
        c_img_guildicon.SetImage(user.Guild_Icon < 0 ? null : IconManager.Instance.GetGuildHead(user.Guild_Icon));
    }

    /// <summary>
    /// Ties each equipment slot to its cell. A slot with nothing in it passes null together with
    /// the slot, so the cell is still updated and does not keep the piece of the player shown
    /// before.
    /// </summary>
    void DrawEquipment(CheckUserData user)
    {
        foreach (var (slot, place) in new Dictionary<EquipType, EquipmentItemUITpl>
        {
            [EquipType.MAIN_WEAPON] = t_equipmentitem_main_weapon,
            [EquipType.VICE_WEAPON] = t_equipmentitem_vice_weapon,
            [EquipType.HELMET] = t_equipmentitem_helmet,
            [EquipType.GLOVES] = t_equipmentitem_gloves,
            [EquipType.CLOTHES] = t_equipmentitem_clothes,
            [EquipType.NECKLACE] = t_equipmentitem_necklace,
            [EquipType.BELT] = t_equipmentitem_belt,
            [EquipType.EARRINGS] = t_equipmentitem_earrings,
            [EquipType.SHOES] = t_equipmentitem_shoes,
            [EquipType.RING] = t_equipmentitem_ring,
        }) place.UpdateView(user.CheckUserEquipment(slot), slot, false, true, true, false);
    }

    /// <summary>
    /// Writes the four basic attributes as bars and the rates as rows. The two come from different
    /// readings of the same provider: GetBaseValue for the bars, the dictionary of DataRevertToDic
    /// for the rows.
    /// </summary>
    void DrawAttributes(MsgPropertyProvider attributes)
    {
        foreach (var (property, bar) in new[]
        {
            (SPEED, t_mainpropertybar_speed), (HP, t_mainpropertybar_hp), (ATTACK, t_mainpropertybar_attack), (DEFENSE, t_mainpropertybar_defense),
        })
            bar.UpdateViewString(FightPowerUtil.FormatNumber(attributes.GetBaseValue(property), 2, false, LanguageType.EN, SHORTENED_FROM));

        // Taken once, ahead of the loop, so the provider is not converted again for each row.
        var rates = attributes.DataRevertToDic();
        foreach (var (property, row) in new[]
        {
            (SUCK_BLOOD, t_property_suck_blood), (IGNORE_SUCK_BLOOD, t_property_ignore_suck_blood), (HIT_BACK, t_property_hit_back),
            (IGNORE_HIT_BACK, t_property_ignore_hit_back), (CONTINUES_HIT, t_property_continues_hit), (IGNORE_CONTINUES_HIT, t_property_ignore_continues_hit),
            (DODGE, t_property_dodge), (IGNORE_DODGE, t_property_ignore_dodge), (CRIT, t_property_crit), (IGNORE_CRIT, t_property_ignore_crit),
            (STUN, t_property_stun), (IGNORE_STUN, t_property_ignore_stun), (ATTACK_ENHANCE, t_property_attack_enhance), (ATTACK_REDUCE, t_property_attack_reduce),
            (CRIT_ENHANCE, t_property_crit_enhance), (CRIT_REDUCE, t_property_crit_reduce), (PARTNER_ATTACK_ENHANCE, t_property_partner_attack_enhance),
            (PARTNER_ATTACK_REDUCE, t_property_partner_attack_reduce),
        }) row.UpdateView(property, rates[property], false, 0);
        // Set at each drawing, so the list does not open where it was scrolled to for an earlier
        // player.
        c_scroll_rates.Position = new(0, 1);
    }

    /// <summary>
    /// Greys the tile of a function that the player has not opened. The pairs must agree with the
    /// click handlers above, which name the same functions for the same buttons.
    /// </summary>
    void DrawTiles(CheckUserData user)
    {
        foreach (var (function, tile) in new[]
        {
            (FunctionType.TITLE, c_button_function_title), (FunctionType.WINGS, c_button_function_wings), (FunctionType.MOUNT, c_button_function_mount),
            (FunctionType.PARTNER, c_button_function_pet), (FunctionType.GEM, c_button_function_gem), (FunctionType.RELICS, c_button_function_relics),
        }) UIGray.SetUsable(tile, user.IsFuncOpen(function));
    }

    void ShowFigure(CheckUserData user)
    {
        // An unknown scene falls back to row 0, and if that is missing too the picture is cleared.
        c_image_bg.SetImage((FashionSceneConfig.Get(user.Scene_Id) ?? FashionSceneConfig.Get(0))?.GetBackGroundImage());
        // on the window, not on the picture, which goes on behind the tiles
        c_image_bg.Transform.Parent!.GameObject.GetOrAdd<AvatarRotater>().Show(c_node_avatar, this, user.Avatar_ResManager);
    }
}

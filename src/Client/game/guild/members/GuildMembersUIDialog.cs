/*
 * Lists the guild's members and runs the menu that opens beside a tapped row. The row's event
 * reaches OnSelectMember, which stores the member and shows the entries that fit his post and the
 * player's powers. The menu's buttons go through Choose, which hides the menu and hands the stored
 * member to the action. Changes are carried out by GuildManager, and USER_GUILD_UPDATE_MEMBER_INFO
 * brings the new list back through UpdateView.
 */
using System;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The members. A row's menu offers what the player's post allows.</summary>
public sealed partial class GuildMembersUIDialog : GuildMembersUIDialogGen
{
    /// <summary>
    /// The timer's name. It is created and removed by it, so both places must use the same one.
    /// </summary>
    const string AGEING = "GUILD_MEMBERS_AGE";

    /// <summary>
    /// The member whose row was tapped last. It stays set after the menu closes.
    /// </summary>
    GuildMember? _current_select_member;
    SmallMenu _menu = null!;

    static GuildManager Guilds => GuildManager.Instance;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.USER_GUILD_UPDATE_MEMBER_INFO, _ => UpdateView());
        ListenWhileShown(ClientEventDef.USER_GUILD_SELECT_MEMBER, OnSelectMember);
        UpdateView();
        // The offline texts grow old though no event comes, so the rows are drawn again on a
        // timer.
        Scheduler.Instance?.CreateScheduler(AGEING, c_scroll_members.Refresh, TimeUtil.MINUTE_SECOND, 0, TimeUtil.MINUTE_SECOND);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        // The timer does not belong to the dialog and would go on refreshing a cleared list.
        Scheduler.Instance?.Remove(AGEING);
        c_scroll_members.Clear();
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _menu = c_obj_btnmembermanagerroot.Get<SmallMenu>()!;
    }

    protected override void _OnClickbutton_help()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(GuildMemberHelpInfoUIDialog.Instance);
    }

    protected override void _OnClickButton_Check() => Choose(member => member.Info?.View(member.Uid));

    protected override void _OnClickButton_ChangePosts() => Choose(member => PopUpManager.Instance.AddPopUp(GuildChangePostsUIDialog.Instance, member));

    protected override void _OnClickButton_ChangeLeader() =>
        Choose(member => Confirm(Lang.Get("GUILD_CHANGE_CHAIRMAN_CONFIRM", "{member_name}", NameOf(member)), () => Guilds.ChangeGuildChairman(member.Uid)));

    protected override void _OnClickButton_Dismiss() => Choose(member =>
    {
        // The menu can offer dismissal for these two posts as well, but the tap then brings only a
        // message and nothing is sent.
        if (member.Role is GuildRole.SECOND_MAN or GuildRole.ELDER) Prompt.AutoAlert(Lang.Get("GUILD_DISSMISS_LIMIT"));
        else Confirm(Lang.Get("GUILD_DISMISS_CONTENT", "{name}", NameOf(member)), () => Guilds.DismissGuildMember(member.Uid));
    });

    protected override void _OnClickButton_Quit() => Choose(_ =>
    {
        // ExitGuild can refuse by returning false, and then the dialog stays open.
        if (Guilds.ExitGuild()) CloseDialog();
    });

    /// <summary>For a rich label.</summary>
    static string NameOf(GuildMember member) => Markup.Escape(member.Info?.Name ?? "");

    static void Confirm(string question, Action yes) => CommonConfirmUIDialog.Show(Lang.Get("TIPS"), question, null, null, yes, null);

    /// <summary>
    /// Both conditions must hold, and the power is looked up only for an entry that fits.
    /// </summary>
    static void Offer(Button entry, bool fits, GuildPower power) => entry.GameObject.SetActiveIfNeeded(fits && Guilds.IfUserHasGuildPower(power, false));

    /// <summary>
    /// The menu is hidden before the action runs, so it does not stay open behind a dialog the
    /// action brings up.
    /// </summary>
    void Choose(Action<GuildMember> action)
    {
        if (_current_select_member is null) return;
        PlayClick();
        _menu.Hide();
        action(_current_select_member);
    }

    void UpdateView()
    {
        GuildMember[] members = [.. Guilds.User_Guild_Members_List]; // a pull may empty the list under the open window
        (c_scroll_members.Source, c_scroll_members.Count, c_scroll_members.Records) = (GuildMemberListUITplPrefabSource.Instance, members.Length, members);
        c_scroll_members.Refill();
        // After the refill another member may stand in the row that the menu was opened beside.
        _menu.Hide();
    }

    void OnSelectMember(object? data)
    {
        // A row without a member is ignored, and so is any tap while the player has no role in a
        // guild.
        if (data is not GuildMemberListUITpl { Guild_Member: { } member } row || Guilds.Role == GuildRole.NONE) return;
        _current_select_member = member;
        var is_self = member.Uid == User.Instance.Uid;
        // A lower post has the larger value, so members of equal post are not below each other:
        // one ELDER can't change another.
        var is_below = !is_self && Guilds.Role < member.Role;
        c_button_check.GameObject.SetActiveIfNeeded(!is_self);
        c_button_quit.GameObject.SetActiveIfNeeded(is_self);
        // Handing over the leadership asks only for another member and the power, not for a lower
        // post.
        Offer(c_button_changeleader, !is_self, GuildPower.TRANSATION_CHAIRMAN);
        Offer(c_button_changeposts, is_below, GuildPower.CHANGE_ROLE);
        Offer(c_button_dismiss, is_below, GuildPower.DISMISS_MEMBER);
        _menu.ShowBeside(row.Operate_Button);
    }
}

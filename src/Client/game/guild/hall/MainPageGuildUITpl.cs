/*
 * Runs the guild's main page: its doors, its menu for managing, and the buttons that lead to the
 * guild's windows. OnShow adds the listeners, draws through UpdateView and opens the doors; OnHide
 * ends the timer, the closing and the marquee. Leaving goes through USER_GUILD_PAGE_EXIT:
 * ShutDoors keeps the next page's action and plays the closing, then Leave runs the action. The
 * buttons, but for the one that opens the menu, go through Click, which puts the menu away.
 */
using System;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The guild's hall: its doors, and the things in it that lead to all that a guild does.</summary>
public sealed partial class MainPageGuildUITpl : MainPageGuildUITplGen, IUINavigationNode, IHideAvatarUI
{
    const string DOOR_OPEN = "fx_UI_door_open", DOOR_CLOSE = "fx_UI_door_close";

    Animator? _door;
    SmallMenu _menu = null!;
    Marquee _announcement = null!;
    /// <summary>
    /// Not null while the doors are closing, which is how ShutDoors knows of it.
    /// </summary>
    Tween? _closing;
    /// <summary>Shows the next page, once the doors are shut.</summary>
    Action? _exit_action;

    static GuildManager Guilds => GuildManager.Instance;

    /// <summary>
    /// Does nothing for a player without a guild, nor for a type that is not named here.
    /// </summary>
    public void Naviagation(UINavigationType nav_type)
    {
        if (!Guilds.IfUserHasGuild()) return;
        if (nav_type == UINavigationType.Nav_Bounty) BountyManager.Instance.ShowDialog();
        else if (nav_type == UINavigationType.Nav_Guild_Accelerate) Guilds.GetAccelerateInfoAndShowUI();
        else if (nav_type == UINavigationType.Nav_Guild_Shop) Guilds.PullShopData();
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        (_door, _menu, _announcement) = (c_fx_ui_door.Get<Animator>(), c_obj_managebg.Get<SmallMenu>()!, new(c_txt_announce));
    }

    protected override void WhenStarted() => FuncUnlockManager.Instance.Register(FunctionType.BOUNTY, c_btn_guildboss.GameObject);

    protected override void OnShow()
    {
        base.OnShow();
        ListenWhileShown(ClientEventDef.USER_GUILD_PAGE_EXIT, ShutDoors);
        ListenToChanges();
        UpdateView();
        // UpdateView may have sent a player without a guild to another page, and then the music
        // and the doors must not start.
        if (!IsShow()) return;
        PlaceTune.Enter(this, PlaceTune.HALL);
        Swing(DOOR_OPEN, "door_open.opus");
        HideAvatarUIExtern.OnEnter(this, 0);
    }

    protected override void OnHide()
    {
        Scheduler.Instance?.Remove(BOUNTY_REFRESH);
        // Killed so that Leave is not called for a hidden page. With the field cleared, the doors
        // can close again after the next show.
        _closing?.Kill();
        (_closing, _exit_action) = (null, null);
        _announcement.Stop();
        HideAvatarUIExtern.OnExit(this);
        PlaceTune.Leave(this);
        base.OnHide();
    }

    protected override void _OnClickbutton_help() => Click(() => PopUpManager.Instance.AddPopUp(GuildHelpInfoUIDialog.Instance));

    protected override void _OnClickBtn_Member() => Click(Guilds.GetGuildAllMembersInfo);

    protected override void _OnClickButton_GuildList() => Click(() => Guilds.FetchBatchGuildsInfo(true));

    protected override void _OnClickBtn_GuildHelp() => Click(Guilds.GetAccelerateInfoAndShowUI);

    protected override void _OnClickBtn_GuildShop() => Click(Guilds.PullShopData);

    protected override void _OnClickBtn_GuildTask() => Click(() => Guilds.PullTaskData(null));

    protected override void _OnClickBtn_GuildWelfare() => Click(Guilds.PullWelfareDatas);

    protected override void _OnClickBtn_GuildBoss() => Click(BountyManager.Instance.ShowDialog);

    protected override void _OnClickBtn_Message()
    {
        // Checked before Click, so without a guild there is neither a sound nor a request.
        if (Guilds.User_Guild is { } guild) Click(() => Guilds.GetChatMessags(guild.Guild_Id));
    }

    protected override void _OnClickBtn_Manage()
    {
        PlayClick();
        // Powers are asked for at each opening, so the entries follow a role that has changed
        // since.
        Offer(c_button_announce, GuildPower.MODIFY_ANNOUNCE);
        Offer(c_button_name, GuildPower.RENAME);
        Offer(c_button_joincondition, GuildPower.MODIFY_JOIN_STRATEGY);
        Offer(c_button_handleapply, GuildPower.HANDLE_APPLY);
        Offer(c_button_invite, GuildPower.GUILE_RECOMMEND);
        // Comes last, as Show rebuilds the layout, which depends on the entries that are on.
        _menu.Show();
    }

    protected override void _OnClickButton_Name() => Manage(GuildRenameUIDialog.Instance);

    protected override void _OnClickButton_Announce() => Manage(GuildAnnounceUIDialog.Instance);

    protected override void _OnClickButton_JoinCondition() => Manage(GuildJoinConditionUIDialog.Instance);

    protected override void _OnClickButton_Invite() => Manage(GuildInviteUIDialog.Instance);

    protected override void _OnClickButton_HandleApply() => Click(Guilds.GetGuildAllBeRequestedInfo);

    protected override void _OnClickButton_Quit() => Click(() => Guilds.ExitGuild());

    static void Offer(Button entry, GuildPower power) => entry.GameObject.SetActiveIfNeeded(Guilds.IfUserHasGuildPower(power, false));

    void Click(Action action)
    {
        PlayClick();
        _menu.Hide();
        action();
    }

    void Manage(UIDialog? dialog) => Click(() => PopUpManager.Instance.AddPopUp(dialog));

    void Swing(string state, string sound)
    {
        _door?.Play(state);
        SoundManager.Instance.PlaySound(sound, false, 1, 0);
    }

    /// <summary>A second tab that is tapped meanwhile only takes the place of the first.</summary>
    void ShutDoors(object? data)
    {
        // The newest action wins, and data that is no Action leaves the earlier one in place.
        _exit_action = data as Action ?? _exit_action;
        if (_closing is not null) return;
        Swing(DOOR_CLOSE, "door_close.opus");
        // The pause is as long as the closing clip, so the page changes only once it has played.
        _closing = Tween.Chain().Pause(_door.GetClipLength(DOOR_CLOSE)).Call(Leave);
    }

    void Leave()
    {
        // Copied and cleared before the call, because the action may hide this page, and OnHide
        // clears the same fields. If the page stays, the cleared tween lets a later exit close the
        // doors again.
        var exit = _exit_action;
        (_closing, _exit_action) = (null, null);
        exit?.Invoke();
        if (IsShow()) Swing(DOOR_OPEN, "door_open.opus"); // the tab led nowhere
    }
}

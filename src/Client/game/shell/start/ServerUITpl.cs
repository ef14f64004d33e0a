/*
 * A cell that shows a server's state and, if the player has been there, the character.
 * ScrollCellContent stores the entry before the two show methods run, because IsHere and the click
 * handler read it. A click either explains why no switch is possible or asks first, then hands the
 * switch to SwitchServerManager.
 */
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>A server, and the player's character there.</summary>
public sealed class ServerUITpl : ServerUITplGen, ICell<MsgEntry>
{
    MsgEntry _msg_entry = new();
    Color _text_color;

    protected override void OnAwake()
    {
        base.OnAwake();
        // Read before ShowPlayer can turn the text green, so that a reused cell can get its own
        // colour back.
        _text_color = c_text_login_time.Color;
    }

    public void ScrollCellContent(MsgEntry msg_entry)
    {
        _msg_entry = msg_entry;
        ShowServer();
        ShowPlayer(SwitchServerManager.Instance.GetPassPortUser(msg_entry.entry_id));
    }

    bool IsHere => _msg_entry.entry_id == User.Instance.Entry_Id;

    void ShowServer()
    {
        c_text_server_name.Text = Markup.Escape(_msg_entry.entry_name);
        var state = _msg_entry.GetServerState();
        c_node_stop.GameObject.Active = state == ServerState.Stop;
        c_node_hot.GameObject.Active = state == ServerState.Hot;
        c_node_new.GameObject.Active = c_image_new_flag.GameObject.Active = state == ServerState.New;
    }

    void ShowPlayer(MsgPassportUser? player)
    {
        c_node_player_no.GameObject.Active = player is null;
        c_node_player_info.GameObject.Active = player is not null;
        c_node_here.GameObject.Active = c_image_pin.GameObject.Active = IsHere;
        if (player is null) return;
        c_text_login_time.Color = IsHere ? CommonColor.COLOR_RELIC_GREEN : _text_color;
        // The time gone by is formatted, not the moment itself: now 1000 and last offline 400 give
        // 600.
        c_text_login_time.Text = IsHere ? Lang.Get("IS_CURRENT_SERVER") : TimeUtil.FormatLastLoginTime(TimeUtil.Now - player.GetLastOfflineTime());
        c_text_player_name.Text = player.GetName();
        c_text_level.Text = "Lv." + player.GetLevel();
    }

    protected override void _OnClickButton_click()
    {
        PlayClick();
        if (IsHere) Prompt.AutoAlert(Lang.Get("SWITCH_TO_SAME_SERVER"));
        else if (_msg_entry.IsStop()) Prompt.AutoAlert(Lang.Get("STOP_SERVER_CAN_NOT_LOGIN"));
        else
        {
            // The id is copied now because the cell may show another server by the time the player
            // confirms. The restart is passed as the success action, so it runs only after the
            // switch has succeeded.
            var (question, entry_id) = (Lang.Get("SWITCH_TO_SERVER", "{server_name}", _msg_entry.entry_name), _msg_entry.entry_id);
            CommonAlertUIDialog.ShowAlert(question, "", () => SwitchServerManager.Instance.SwitchServer(entry_id, PlatformHelper.RestartGame, null), true, null);
        }
    }
}

using Corvel;
using UIBinderGenerator;

/// <summary>The applications, for an officer to answer.</summary>
public sealed partial class GuildRequestUIDialog : GuildRequestUIDialogGen
{
    GuildRequestData? _current_select_request;
    SmallMenu _menu = null!;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.USER_GUILD_HANDLE_APPLY_SUCCESS, _ => UpdateView());
        ListenWhileShown(ClientEventDef.USER_GUILD_REQUEST_COUNT_CHANGE, _ => Follow());
        ListenWhileShown(ClientEventDef.USER_GUILD_SELECT_REGUEST, OnSelectRequest);
        UpdateView();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        c_scroll_request.Clear();
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _menu = c_obj_btnrequestmanagerroot.Get<SmallMenu>()!;
    }

    protected override void _OnClickButton_AgreeApply() => Answer(true);

    protected override void _OnClickButton_RefuseApply() => Answer(false);

    protected override void _OnClickButton_Check()
    {
        if (_current_select_request is not { } request) return;
        PlayClick();
        _menu.Hide();
        request.Info?.View(request.Uid);
    }

    void Answer(bool agree)
    {
        if (_current_select_request is null) return;
        PlayClick();
        GuildManager.Instance.HandleGuildApply(_current_select_request, agree);
    }

    /// <summary>The server tells the count with each list, too.</summary>
    static void Follow()
    {
        var guild = GuildManager.Instance;
        if (guild.Guild_Be_Requested_Count != guild.Guild_Be_Requested_List.Count) guild.RenewApplications();
    }

    void UpdateView()
    {
        GuildRequestData[] requests = [.. GuildManager.Instance.Guild_Be_Requested_List];
        (c_scroll_request.Source, c_scroll_request.Count, c_scroll_request.Records) = (GuildRequestListUITplPrefabSource.Instance, requests.Length, requests);
        c_scroll_request.Refill();
        c_obj_empty_tips.GameObject.SetActiveIfNeeded(requests.Length == 0);
        _menu.Hide();
    }

    void OnSelectRequest(object? data)
    {
        if (data is not GuildRequestListUITpl row) return;
        _current_select_request = row.Guild_Request;
        _menu.ShowBeside(row.Operate_Button);
    }
}

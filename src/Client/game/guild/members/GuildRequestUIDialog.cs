/*
 * Lists the applications to the guild and answers the selected one through
 * GuildManager.HandleGuildApply. A tapped row arrives by event in OnSelectRequest, which stores
 * its application and opens the menu. Follow runs on a tick while the dialog is shown and fetches
 * the list again when the server's count and the list drift apart. It waits while the menu is
 * open, so the rows don't change under the player's finger.
 */
using Corvel;
using UIBinderGenerator;

/// <summary>The applications, for an officer to answer.</summary>
public sealed partial class GuildRequestUIDialog : GuildRequestUIDialogGen
{
    GuildRequestData? _current_select_request;
    SmallMenu _menu = null!;
    /// <summary>How many more the server had counted than the list held when it was last renewed.</summary>
    int _missing;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.USER_GUILD_HANDLE_APPLY_SUCCESS, _ =>
        {
            // This must come before Follow, since it hides the menu, and Follow does nothing while
            // that is open.
            UpdateView();
            Follow();
        });
        ListenWhileShown(ClientEventDef.USER_GUILD_SELECT_REGUEST, OnSelectRequest);
        TickWhileShown(Follow);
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
        // The menu stays open here; the success event closes it through UpdateView.
        GuildManager.Instance.HandleGuildApply(_current_select_request, agree);
    }

    /// <summary>Nothing moves under an open menu, and while an answer is late nobody asks again.</summary>
    void Follow()
    {
        var guild = GuildManager.Instance;
        var missing = guild.Guild_Be_Requested_Count - guild.Guild_Be_Requested_List.Count;
        // With 5 counted and 3 listed the gap is 2, and one fetch goes out. On later ticks 2
        // equals _missing, so none follows until the gap changes. Behind an open menu _missing is
        // left as it was, and the gap is noticed once the menu closes.
        if (missing == _missing || _menu.GameObject.Active) return;
        _missing = missing;
        // A gap of 0 is stored too, so that the same gap can start a fetch when it opens again.
        if (missing != 0) guild.RenewApplications();
    }

    void UpdateView()
    {
        GuildRequestData[] requests = [.. GuildManager.Instance.Guild_Be_Requested_List];
        (c_scroll_request.Source, c_scroll_request.Count, c_scroll_request.Records) = (GuildRequestListUITplPrefabSource.Instance, requests.Length, requests);
        c_scroll_request.Refresh();
        c_obj_empty_tips.GameObject.SetActiveIfNeeded(requests.Length == 0);
        _menu.Hide();
    }

    void OnSelectRequest(object? data)
    {
        // The selected application is replaced only by a tap on a row.
        if (data is not GuildRequestListUITpl row) return;
        _current_select_request = row.Guild_Request;
        _menu.ShowBeside(row.Operate_Button);
    }
}

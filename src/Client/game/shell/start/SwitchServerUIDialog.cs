/*
 * Fills two recycling lists, groups and servers, from the result that SwitchServerManager holds
 * when the dialog is shown. A group cell calls OnSwitchGroupId, which stores the choice, tells the
 * cells by event and fills the server list again. Hiding the dialog clears both lists.
 */
using System.Collections.Generic;
using Engine;
using ProtobufLibrary;
using UIBinderGenerator;

/// <summary>The servers of the game: the player's own first, then all others by group.</summary>
public sealed partial class SwitchServerUIDialog : SwitchServerUIDialogGen
{
    MsgPassportSignInResult? _signin_result;

    /// <summary>0: the servers where the player has been.</summary>
    public int _group_id { get; private set; }

    protected override void OnAwake()
    {
        base.OnAwake();
        foreach (var list in new[] { c_scrollview_group, c_scrollview_server }) list.Source = ScrollCellSourcePool.Get(list.CellName, list.PoolSize);
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        _signin_result = SwitchServerManager.Instance.SignIn_Result;
        _group_id = 0;
        Fill(c_scrollview_group, c_content_group, _signin_result?.GetGroupList());
        FillServers();
        ClientEventManager.Instance.Update(ClientEventDef.SWITCH_SERVER_GROUP, _group_id);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        c_scrollview_group.Clear();
        c_scrollview_server.Clear();
    }

    public void OnSwitchGroupId(int group_id)
    {
        // Stored first, since FillServers and newly bound group cells read it.
        _group_id = group_id;
        ClientEventManager.Instance.Update(ClientEventDef.SWITCH_SERVER_GROUP, group_id);
        FillServers();
    }

    void FillServers() => Fill(c_scrollview_server, c_content_server, _signin_result?.GetServerList(_group_id));

    static void Fill<T>(RecyclingList list, VerticalLayout content, List<T>? records)
    {
        if (records is null)
        {
            // Null means there is no list to show; an empty list goes the normal way with a count
            // of 0.
            list.Clear();
            content.Transform.DestroyChildren();
            return;
        }
        // Compared before the next line overwrites the old count: 5 to 8 refills, 8 to 5 only
        // refreshes.
        var grew = records.Count > list.Count;
        (list.Records, list.Count) = (records, records.Count);
        if (grew) list.Refill();
        else list.Refresh();
    }
}

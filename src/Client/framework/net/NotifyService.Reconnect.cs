using System;
using System.Collections.Generic;
using Corvel;
using Engine;
using ProtobufLibrary;

namespace Vantrel;

/// <summary>Finds the way back after every loss, without besieging a server that is down.</summary>
public sealed partial class NotifyService
{
    /// <summary>So many failed attempts in a row, and the player is told.</summary>
    const int reconect_retry_count = 3;

    /// <summary>Seconds before an attempt, by how many there were since the last login.</summary>
    static readonly float[] _pauses = [0, 1, 2, 4, 5];

    readonly List<MsgNotifyNode> node_list = [];
    int reconect_count;
    int pre_node_index = -1;
    int _attempts;
    Routine? _reconnect;

    /// <summary>At once after a good connection, else after a pause.</summary>
    void _Reconnect()
    {
        if (_reconnect is { Done: false }) return;
        connection?.Reset();
        reply_succ_map.Clear(); // nobody answers any more what the old connection asked
        var pause = _pauses[Math.Min(_attempts++, _pauses.Length - 1)];
        if (pause > 0) _reconnect = Global.Instance?.registerScheduleOnce_canStop(pause, ConnectNode);
        else ConnectNode();
    }

    /// <summary>Any node but the last one, if there are several.</summary>
    void ConnectNode()
    {
        _reconnect = null;
        if (node_list.Count == 0)
        {
            ConnectFail();
            return;
        }
        int index;
        do index = MathUtil.Random(0, node_list.Count);
        while (node_list.Count > 1 && index == pre_node_index);
        pre_node_index = index;
        connection?.Connect(node_list[index].ip, node_list[index].port);
    }

    void ConnectFail()
    {
        if (++reconect_count >= reconect_retry_count)
        {
            reconect_count = 0;
            TellOfLoss();
        }
        _Reconnect();
    }

    static void TellOfLoss() => CommonAlertUIDialog.ShowAlert(Lang.Get("SERVER_CONNECT_FAIL_TIP"), confirm_action: LeaveGame);

    void EndOutage()
    {
        reconect_count = _attempts = 0;
        CommonAlertUIDialog.Withdraw(LeaveGame);
    }

    /// <summary>Marks the alert of this channel among those of others.</summary>
    static void LeaveGame() => PlatformHelper.ExitApplication();
}

/*
 * Drives the NotifyService against local Node servers that refuse, fall silent, flood or hang up,
 * and checks sign-in, reconnecting, heartbeats and the handling of pushes. Connect hands the nodes
 * to the service, and Run or AtOnce then advances app time in steps while the sockets work in real
 * time. The Busy hook links the two clocks through the tallies of the nodes. Since the service is
 * a shared instance, each test ends by destroying it before the app goes.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Net.Sockets;
using System.Threading.Tasks;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Client.Tests.framework.net;

/// <summary>The channel against nodes that behave badly; good ones have their tests in Play.Tests.</summary>
public sealed class NotifyServiceTests : IDisposable
{
    readonly ClientApp _app = new();
    readonly NotifyService _service = NotifyService.Instance;

    public void Dispose()
    {
        _service.Destroy();
        _app.Dispose();
    }

    void Connect(params Node[] nodes)
    {
        // Tells the screen whether packets are still under way: the service compares its own count
        // with the tally of the node that knows this port. A client that was hung up on yields
        // null, like an unknown port.
        _app.Screen.Busy = () => _service.IsBehind(port => nodes.Select(x => x.TallyOf(port)).FirstOrDefault(x => x is not null));
        _service.Initialize();
        // The KCP entry at the end has no Node behind it, so the tests succeed only if the channel
        // gets past it to the TCP ones.
        _service.UnpackNotdes(nodes.Select(x => new MsgNotifyNode { node_type = (int)NotifyNodeType.TCP, ip = "127.0.0.1", port = x.Port })
            .Append(new() { node_type = (int)NotifyNodeType.KCP, ip = "127.0.0.1", port = 1 }));
        _service.Connect();
    }

    void Run(float seconds)
    {
        for (var left = seconds; left > 0; left -= 0.1f) _app.Step(0.1f);
    }

    /// <summary>What is to wait for a second has not begun.</summary>
    void AtOnce(Func<bool> test)
    {
        Assert.True(_app.Screen.RunUntil(test, 0.5f));
    }

    public static TheoryData<string> BadManners => ["hangs up", "refuses", "refuses and hangs up"];

    [Theory]
    [MemberData(nameof(BadManners))]
    public void A_node_that_lets_nobody_in_is_not_besieged(string manner)
    {
        using var node = new Node(async (node, client) =>
        {
            // "hangs up" closes without reading. "refuses" says no and waits for the client to
            // leave, and the third manner says no and closes at once.
            if (manner != "hangs up") await node.Answer(client, _ => false, hangs_up: manner != "refuses");
            node.HangUp(client);
        });
        Connect(node);
        Run(10);
        // Ten seconds are about a hundred steps, so a retry on each would bring far more clients.
        // Three to five shows pauses between attempts, without giving up.
        Assert.InRange(node.Clients, 3, 5);
    }

    [Fact]
    public void After_a_good_connection_the_first_way_back_is_at_once_and_leads_to_another_node()
    {
        Action hang_up = () => { };
        Task Serve(Node node, Socket client)
        {
            // Each new connection replaces the action, so the test always cuts the latest one,
            // whichever node it reached.
            hang_up = () => node.HangUp(client);
            return node.Answer(client, _ => true);
        }
        using Node one = new(Serve), two = new(Serve);
        Connect(one, two);
        for (var i = 1; i <= 4; i++)
        {
            // Round i waits for the i-th connection in all. The fourth is left standing, and with
            // a change of node each time four connections split 2 and 2.
            AtOnce(() => _service.IsSignedIn && one.Clients + two.Clients == i);
            if (i == 4) break;
            hang_up();
            AtOnce(() => !_service.IsSignedIn);
        }
        Assert.Equal((2, 2), (one.Clients, two.Clients));
    }

    [Fact]
    public void Four_heartbeats_without_an_answer_end_the_connection_at_the_fifth()
    {
        var deaf = true;
        var beats = 0;
        using var node = new Node((node, client) => node.Answer(client, process =>
        {
            // Signing in is answered in any case, so only the heartbeats go quiet.
            if (process == (int)NotifyProc.NOTIFY_NODE_CLIENT_VERIFY) return true;
            beats++;
            // Beats 1 to 3 meet silence, 4 is answered, and 5 to 8 are silent again. If the answer
            // did not clear the earlier misses, the connection would end before beat 8.
            return deaf && beats != 4 ? null : true; // one answer counts for all before it
        }));
        Connect(node);
        Run(38);
        Assert.Equal((4, 1), (beats, node.Clients));
        Run(35);
        Assert.Equal((8, 1), (beats, node.Clients)); // the last four are the silent ones
        // Switched before the next beat is due, so that the second connection is answered and can
        // last. The old one ends all the same, as its four beats were already missed.
        deaf = false;
        Run(10);
        Assert.Equal(2, node.Clients);
        Assert.True(_service.IsSignedIn);
    }

    [Fact]
    public void Pushes_are_taken_one_a_frame_and_a_fault_stops_none()
    {
        var experience = new MsgUserExp { level = 4, exp = 9 };
        using var node = new Node((node, client) =>
        {
            // All four packets leave in one piece and before sign-in is answered: one that cannot
            // be read, one with an empty message, an echo, and a good record. The experience of 9
            // arrives only if nothing before it stops the queue.
            node.Send(client, Node.Packet(PackType.PACK_TYPE__DISPATCH, (int)ProcDefination.UserDataSync, [1, 2, 65, 66, 0]), // "AB" is no record
                Node.Push(ProcDefination.UserLevelUpgrade, new MsgEmpty()), Node.Packet(PackType.PACK_TYPE__ECHO, 1, [1]), Sync(experience));
            return node.Answer(client, _ => true);
        });
        Connect(node);
        AtOnce(() => User.Instance.Exp == 9);
        Assert.Equal(4, User.Instance.Level);
        Assert.Single(_app.Said, x => x.Contains("Push 10002"));
    }

    [Fact]
    public void One_batch_tells_each_feature_once_and_experience_first()
    {
        var heard = new List<string>();
        ClientEventManager.Instance.Attach(ClientEventDef.UPDATE_USER_MONEY, x => heard.Add($"{x}"));
        ClientEventManager.Instance.Attach(ClientEventDef.UPDATE_USER_EXP, _ => heard.Add("exp"));
        var packet = NetData.Pop(0);
        // Experience is third in the batch but must be heard first, so that listeners to the other
        // changes already see the new level. MsgUserGoods and MsgEmpty add nothing to the list.
        NetUtils.WriteMessages(packet, [Money(MoneyType.Coin, 5), new MsgUserGoods(), new MsgUserExp { level = 2, exp = 3 }, Money(MoneyType.Diamond, 7), new MsgEmpty()]);
        var handler = new UserDataSyncProcHandler();
        handler.Handle(packet);
        Assert.Equal(["exp", "Coin", "Diamond"], heard);

        packet = NetData.Pop(0);
        NetUtils.WriteMessages(packet, []);
        handler.Handle(packet);
        // An empty batch is allowed and raises no event, so the count stays at three.
        Assert.Equal(3, heard.Count);
        Assert.Equal((5, 7), (UserMoneyManager.Instance.GetMoney(MoneyType.Coin), UserMoneyManager.Instance.GetMoney(MoneyType.Diamond)));
    }

    /// <summary>A hostile node could fill the memory.</summary>
    [Fact]
    public void A_flood_of_pushes_ends_the_channel()
    {
        // Each push carries 1 MiB and a hundred follow every request, so about 100 MiB arrive
        // while the client takes them one a frame.
        var push = Node.Packet(PackType.PACK_TYPE__DISPATCH, (int)ProcDefination.MailNew, new byte[1 << 20]);
        using var node = new Node((node, client) => node.Answer(client, _ =>
        {
            for (var i = 0; i < 100; i++) node.Send(client, push);
            return true;
        }));
        Connect(node);
        Run(20);
        // Still one client after twenty seconds: the channel is closed for good, not reconnected
        // as after an ordinary loss.
        Assert.Equal(1, node.Clients);
    }

    [Fact]
    public void Nothing_follows_the_end()
    {
        using var node = new Node((node, client) => node.Answer(client, _ => true));
        Connect(node);
        Run(1);
        _service.Destroy();
        // Long enough for several retries, as a refusing node sees at least three clients within
        // ten seconds.
        Run(30);
        Assert.Equal(1, node.Clients);
        Assert.Equal(0, _app.Said.Count(x => x.StartsWith("Error") || x.StartsWith("Exception")));
    }

    static MsgUserMoney Money(MoneyType type, long count) => new() { type = type, count = count };

    /// <summary>
    /// Builds a push from several records, which Node.Push cannot do as it takes a single message.
    /// MakeHead comes last, once the content is written, and only the used part of the buffer is
    /// copied.
    /// </summary>
    static byte[] Sync(params IMessage[] records)
    {
        var packet = NetData.Pop((int)ProcDefination.UserDataSync);
        packet.SetPackType(PackType.PACK_TYPE__DISPATCH);
        packet.SetClientOder(-1);
        NetUtils.WriteMessages(packet, records);
        packet.MakeHead();
        return packet.GetBuffer().AsSpan(0, packet.GetBufferSize()).ToArray();
    }
}

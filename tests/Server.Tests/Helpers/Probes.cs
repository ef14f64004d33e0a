/*
 * Answers requests on developer paths, so that tests can read money, raise a counter, fail halfway
 * and push bulky notices. Count and Fail share the Counter in the player's state.
 */
using System;
using ProtoBuf;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server.Tests;

[ProtoContract]
public class MsgMoneyProbe
{
    [ProtoMember(1)] public long count { get; set; }
}

/// <summary>A feature of the tests' own, on paths that only tools use.</summary>
static class Probes
{
    sealed class Counter
    {
        public int Count { get; set; }
    }

    [Answers(ServerApi.SERVER_API_DEV_TEST_GOLD)]
    static MsgMoneyProbe Money(Player player, Form form) => new() { count = player.Money(form.Enum<MoneyType>("type")) };

    /// <summary>
    /// Answers the number after the rise, not before.
    /// </summary>
    [Answers(ServerApi.SERVER_API_DEV_TEST_FEATURE)]
    static int Count(Player player) => ++player.State<Counter>().Count;

    /// <summary>
    /// Changes money, state and goods before it throws, so a test can look at what is left of each.
    /// </summary>
    [Answers(ServerApi.SERVER_API_DEV_TEST_DISPATCH)]
    static void Fail(Player player, Form form)
    {
        player.Spend(MoneyType.Coin, 1);
        player.State<Counter>().Count += 100;
        player.Give("1#2#5", ReasonId.GM);
        throw new InvalidOperationException("the probe fails");
    }

    /// <summary>Pushes of 30,000 bytes.</summary>
    [Answers(ServerApi.SERVER_API_DEV_PROTO)]
    static void Shout(Player player, Form form)
    {
        // A count of 3 pushes 90,000 characters; 0 or less pushes nothing.
        for (var i = form.Int("count"); i > 0; i--) player.Push(ProcDefination.MailNew, new MsgNotice { notice_text = new string('x', 30000) });
    }
}

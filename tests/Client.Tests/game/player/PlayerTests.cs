/*
 * Checks how the User and the purse take over records from the server, and which events they raise
 * for them. Each test starts its own ClientApp, attaches listeners to the global managers and then
 * feeds messages in.
 */
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using Vantrel;
using Xunit;

namespace Client.Tests.game.player;

public sealed class PlayerTests
{
    /// <summary>
    /// Starting from level 5 and exp 0, the highest level wins but the last exp does: 50 at level
    /// 7, then 20 at level 6, ends as 20 at level 7. Events come once per batch, level before exp,
    /// and only for a value that changed.
    /// </summary>
    [Theory]
    [InlineData("50 7|20 6", "20 7", "UPDATE_USER_LEVEL UPDATE_USER_EXP")]
    [InlineData("0 5|0 4", "0 5", "")]
    [InlineData("8 5", "8 5", "UPDATE_USER_EXP")]
    [InlineData("", "0 5", "")]
    public void Levels_only_rise(string records, string expected, string events)
    {
        using var app = new ClientApp();
        var heard = new List<string>();
        foreach (var name in new[] { ClientEventDef.UPDATE_USER_EXP, ClientEventDef.UPDATE_USER_LEVEL }) ClientEventManager.Instance.Attach(name, _ => heard.Add(name));
        User.Instance.Entry_Id = 12;
        User.Instance.Initialize(new MsgUser { uid = "77", level = 5 }, false, 0, 0);
        // The empty case passes null, which must leave the player as he was.
        User.Instance.UpdateExps(records == "" ? null : [.. records.Split('|').Select(x => x.Split(' ')).Select(x => new MsgUserExp { exp = int.Parse(x[0]), level = int.Parse(x[1]) })]);
        Assert.Equal((expected, events), ($"{User.Instance.Exp} {User.Instance.Level}", string.Join(' ', heard)));
        Assert.Equal("12_77_x2_onoff", User.Instance.GetLocalSaveKey("x2_onoff"));
    }

    [Fact]
    public void The_purse_holds_what_the_server_said_last()
    {
        using var app = new ClientApp();
        var heard = new List<object?>();
        ClientEventManager.Instance.Attach(ClientEventDef.UPDATE_USER_MONEY, heard.Add);
        var purse = UserMoneyManager.Instance;
        Assert.Equal((0, true), (purse.GetMoney(MoneyType.Diamond), purse.IsEnough(MoneyType.Diamond, 0)));
        purse.Initialize([Of(MoneyType.Coin, 100), Of(MoneyType.Coin, 250)]);
        // Of two records for one type the later counts, and Initialize raises no event.
        Assert.Equal((250, 0), (purse.GetMoney(MoneyType.Coin), heard.Count));
        purse.UpdateMoneys([Of(MoneyType.Coin, 90), Of(MoneyType.Diamond, 5), Of(MoneyType.Coin, 90)]);
        // One event per record, in order, even where the second Coin record repeats the amount.
        Assert.Equal([MoneyType.Coin, MoneyType.Diamond, MoneyType.Coin], heard);
        Assert.Equal((true, false), (purse.IsEnough(MoneyType.Coin, 90), purse.IsEnough(MoneyType.Coin, 91)));
        // Initialize replaces the purse, so a type missing from the new list falls back to 0.
        purse.Initialize([]);
        Assert.Equal(0, purse.GetMoney(MoneyType.Coin));
    }

    static MsgUserMoney Of(MoneyType type, long count) => new() { type = type, count = count };
}

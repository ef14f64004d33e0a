/*
 * Follows the player's level, exp and money through several server messages in a row. The User and
 * the purse are global instances tied to a fresh ClientApp in each test, and the recorded events
 * show which messages were worth telling. Levels are told only on change, money once per record.
 */
using System.Collections.Generic;
using ProtobufLibrary;
using Vantrel;
using Xunit;

namespace Client.Tests.game.player;

public sealed class UserTests
{
    [Fact]
    public void Levels_only_rise_and_are_told_once()
    {
        using var app = new ClientApp();
        var heard = new List<string>();
        foreach (var key in new[] { ClientEventDef.UPDATE_USER_EXP, ClientEventDef.UPDATE_USER_LEVEL }) ClientEventManager.Instance.Attach(key, _ => heard.Add(key));
        var player = User.Instance;
        player.Entry_Id = 12;
        player.Initialize(new MsgUser { uid = "77", level = 5, exp = 1 }, true, 0, 0);
        // The level takes the highest record, 7, and the exp the last one, 20.
        player.UpdateExps([new() { exp = 50, level = 7 }, new() { exp = 20, level = 6 }]);
        // Repeats the values already held, so no third event may follow.
        player.UpdateExps([new() { exp = 20, level = 7 }]);
        // The local save key is made of entry id, uid and name, which keeps players on one device
        // apart.
        Assert.Equal((7, 20L, "12_77_x2_onoff"), (player.Level, player.Exp, player.GetLocalSaveKey("x2_onoff")));
        Assert.Equal([ClientEventDef.UPDATE_USER_LEVEL, ClientEventDef.UPDATE_USER_EXP], heard);
    }

    [Fact]
    public void Money_is_what_the_server_said_last()
    {
        using var app = new ClientApp();
        var heard = new List<object?>();
        ClientEventManager.Instance.Attach(ClientEventDef.UPDATE_USER_MONEY, heard.Add);
        var money = UserMoneyManager.Instance;
        money.Initialize([Of(MoneyType.Coin, 100), Of(MoneyType.Coin, 250), Of(MoneyType.Box, 3)]);
        Assert.Empty(heard);
        money.UpdateMoneys([Of(MoneyType.Coin, 90), Of(MoneyType.Diamond, 5), Of(MoneyType.Coin, 90)]);
        Assert.Equal([MoneyType.Coin, MoneyType.Diamond, MoneyType.Coin], heard);
        // Box was absent from the update and keeps its 3; Dust was never sent and reads as 0.
        Assert.Equal((90, 5, 3, 0), (money.GetMoney(MoneyType.Coin), money.GetMoney(MoneyType.Diamond), money.GetMoney(MoneyType.Box), money.GetMoney(MoneyType.Dust)));
        // Null empties the purse just as an empty list would.
        money.Initialize(null);
        Assert.Equal(0, money.GetMoney(MoneyType.Box));

        static MsgUserMoney Of(MoneyType type, long count) => new() { type = type, count = count };
    }
}

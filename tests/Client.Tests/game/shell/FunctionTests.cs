/*
 * Exercises the gate that decides which functions are open, from the server's text through to the
 * buttons that depend on it. Unpack reads the states, FUNC_UNLOCK events announce new ones, and
 * registered roots have their Button switched to match. The unlock table only explains what a
 * closed function waits for; being open is the server's word. The tests share one ClientApp with a
 * small table, and _opened collects the announcements.
 */
using System;
using System.Collections.Generic;
using Client.Tests.data.tables;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using Xunit;

namespace Client.Tests.game.shell;

public sealed class FunctionTests : IDisposable
{
    /// <summary>
    /// The second column selects the kind of condition and the third holds its numbers: row 13
    /// needs level 9 and two days. Row 14 lacks the days and row 15 has an unknown kind, to see
    /// that neither breaks the reading.
    /// </summary>
    readonly ClientApp _app = new(assets: Shipped.Table("cfg_function_unlock", "12,1,7,0,1,a,1", "13,3,9|2,0,0,a,0", "14,3,9,0,0,a,0", "15,99,0,0,0,a,0", "16,0,,0,0,a,0"));
    readonly List<object?> _opened = [];

    /// <summary>
    /// Field initialisers run first, so the ClientApp already stands when the listener is attached.
    /// </summary>
    public FunctionTests() => ClientEventManager.Instance.Attach(ClientEventDef.FUNC_UNLOCK, _opened.Add);

    static FuncUnlockManager Gate => FuncUnlockManager.Instance;

    public void Dispose() => _app.Dispose();

    /// <summary>Each entry stands for itself: a broken one is passed over, a short one too.</summary>
    [Theory]
    [InlineData("12#2|5#1|bad|7#x|9", true, new[] { FunctionType.CHEST_DELEGATE }, new[] { FunctionType.CHEST_DELEGATE })]
    [InlineData("12#2|5#1|bad|7#x|9", false, new[] { FunctionType.CHEST_DELEGATE }, new FunctionType[0])]
    [InlineData("12#1", true, new FunctionType[0], new FunctionType[0])]
    [InlineData("12#1|12#2", true, new[] { FunctionType.CHEST_DELEGATE }, new FunctionType[0])]
    [InlineData("12#2|12#2", true, new[] { FunctionType.CHEST_DELEGATE }, new[] { FunctionType.CHEST_DELEGATE })]
    [InlineData("", true, new FunctionType[0], new FunctionType[0])]
    public void The_server_says_what_is_open(string text, bool pushed, FunctionType[] open, FunctionType[] announced)
    {
        Gate.Unpack(new MsgUserFuncOpenInfo { open_funcs = text }, pushed);
        // Only the full state sent at sign-in marks the gate as initialised; a push does not.
        Assert.Equal(!pushed, Gate.Is_Initialized);
        Assert.Equal(open, Array.FindAll(Enum.GetValues<FunctionType>(), Gate.IsOpen));
        // A full state opens functions silently, a push announces them. A repeated 12#2 is
        // announced once, while 12#1 followed by 12#2 opens the function without a word.
        Assert.Equal(announced, _opened.ConvertAll(x => (FunctionType)x!));
    }

    [Theory]
    [InlineData(FunctionType.CHEST_DELEGATE, "FUNCTION_OPEN_USER_LEVEL")]
    [InlineData(FunctionType.WORLD_ADVENTURE, "FUNCTION_OPEN_USER_LEVEL_AND_ENTRY_OPEN_TIME")]
    [InlineData(FunctionType.SKY_TOWER, "FUNCTION_OPEN_USER_LEVEL_AND_ENTRY_OPEN_TIME")]
    [InlineData(FunctionType.SHOP, "FUNCTION_OPEN_LOCK_SOMETIME")]
    [InlineData(FunctionType.MONTH_CARD, "")]
    [InlineData(FunctionType.GEM, "")]
    public void A_closed_function_says_what_it_waits_for(FunctionType type, string key)
    {
        Assert.Equal(key, Gate.GetFunctionOpenCondition(type));
        // Once open, a function has no condition left to name, whatever its row says.
        Gate.SetState(type, FuncOpenState.UnlockAndShow);
        Assert.Equal("", Gate.GetFunctionOpenCondition(type));
    }

    /// <summary>The server opened at noon; two days are over at the second midnight, not 48 hours later.</summary>
    [Theory]
    [InlineData(9, 36 * 3600, true)]
    [InlineData(9, 36 * 3600 - 60, false)]
    [InlineData(8, 99 * 3600, false)]
    public void Days_count_from_midnight(int level, int seconds_since, bool reached)
    {
        // Noon of day 20,000. Adding 36 hours lands exactly on the start of day 20,002, the second
        // midnight; a minute less is still day 20,001. Level 8 fails however much time has passed.
        const int NOON = 20_000 * TimeUtil.DAY_SECOND + 12 * 3600;
        TimeUtil.SetServerTime(new MsgTimeResult { now = NOON + seconds_since });
        var condition = (FunctionOpenUserLevelAndEntryOpenTime)FunctionUnlockConfig.Get(13)!.Unlock_Model;
        Assert.Equal(reached, condition.IsFinish(level, NOON));
    }

    [Fact]
    public void Buttons_follow_their_function()
    {
        var root = new GameObject("Entry", ui: true);
        var button = root.Add<Button>();
        Gate.Register(FunctionType.CHEST_DELEGATE, root);
        // Registering twice needs unregistering twice, so after the single call below the root is
        // still known.
        Gate.Register(FunctionType.CHEST_DELEGATE, root);
        Gate.Unregister(FunctionType.CHEST_DELEGATE, root);
        Assert.Same(root, Gate.GetFunctionFirstRoot(FunctionType.CHEST_DELEGATE));
        Assert.False(button.Enabled);
        Gate.Unpack(new MsgUserFuncOpenInfo { open_funcs = "12#2" }, true);
        Assert.True(button.Enabled);
        // State 0 closes the function again, and the button has to follow in that direction too.
        Gate.Unpack(new MsgUserFuncOpenInfo { open_funcs = "12#0" }, true);
        Assert.False(button.Enabled);
        // The root dies while still registered: the next push must cope with that, and the last
        // Unregister must leave nothing behind.
        root.DestroyNow();
        Gate.Unpack(new MsgUserFuncOpenInfo { open_funcs = "12#2" }, true);
        Gate.Unregister(FunctionType.CHEST_DELEGATE, root);
        Assert.Null(Gate.GetFunctionFirstRoot(FunctionType.CHEST_DELEGATE));
    }

    /// <summary>Nobody asks the player about a function that has no row.</summary>
    [Fact]
    public void Without_a_row_a_button_looks_open()
    {
        var button = new GameObject("Entry", ui: true).Add<Button>();
        Gate.Register(FunctionType.TITLE, button.GameObject);
        // The button stays enabled although the gate itself says the function is not open.
        Assert.Equal((true, false), (button.Enabled, Gate.IsOpen(FunctionType.TITLE)));
    }
}

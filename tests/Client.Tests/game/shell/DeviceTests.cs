/*
 * Covers what depends on the device: the advised frame rate and quality, the account sign-in and
 * the reports about the player. Advice is computed from the cfg_device table together with memory
 * and model, and holds until the player chooses for himself. Sign-in answers arrive as JSON text
 * at PlatformHelper, which fills the User and raises one event. Reports leave through
 * PlatformHelper.Listener, where a test can catch them.
 */
using System;
using System.Collections.Generic;
using System.Text.Json.Nodes;
using Corvel;
using Engine;
using Xunit;
using static FrameRateUtils;

namespace Client.Tests.game.shell;

public sealed class DeviceTests
{
    static readonly string config = PathUtils.GetCsvPath("cfg_device");

    /// <summary>
    /// In the os column 0 is Android and 1 is iPhone. Rows without a model speak for the whole
    /// system, the others for one model.
    /// </summary>
    const string TABLE = """
        id,os,model,name,high_fps_mode,high_quality_mode
        1000,0,,Android,1,1
        100,1,,iPhone,1,1
        1,0,Slow,Slow phone,0,0
        2,1,"iPhone10",iPhone 8,1,1
        """;

    /// <summary>
    /// Memory 4200 is just too little for the high frame rate, 4201 is enough, and at 3072 quality
    /// goes too. "Slow 7" falls under the row "Slow" despite its 8000. An iPhone10,3 with a notch
    /// loses quality, but iPhone10x is not taken for that model. The desktop ignores both table and
    /// memory.
    /// </summary>
    [Theory]
    [InlineData(Os.Desktop, "Slow", "test", 100, false, true, true)]
    [InlineData(Os.Android, "Pixel", "9.0", 4201, false, true, true)]
    [InlineData(Os.Android, "Pixel", "9.0", 4200, false, false, true)]
    [InlineData(Os.Android, "Pixel", "7.1", 3072, false, false, false)]
    [InlineData(Os.Android, "Pixel", "7.1", 3201, false, false, true)]
    [InlineData(Os.Android, "Slow 7", "12", 8000, false, false, false)]
    [InlineData(Os.IPhone, "iPhone10,3", "12", 100, true, false, true)]
    [InlineData(Os.IPhone, "iPhone10,3", "12", 100, false, true, true)]
    [InlineData(Os.IPhone, "iPhone10x", "12", 100, true, true, true)]
    internal void Old_and_small_devices_get_less(Os os, string model, string version, int memory, bool notch, bool fps, bool quality)
    {
        using var app = new ClientApp(assets: (config, TABLE));
        Assert.Equal((fps, quality), Advise(new(os, model, version, memory, notch)));
    }

    [Fact]
    public void A_damaged_table_advises_nothing()
    {
        // One unreadable id spoils the table, so even a phone with memory 100 is held back from
        // nothing.
        using var app = new ClientApp(assets: (config, TABLE.Replace("1000,0", "many,0")));
        Assert.Equal((true, true), Advise(new(Os.Android, "Pixel", "5", 100, false)));
    }

    [Fact]
    public void The_first_start_decides_until_the_player_does()
    {
        using var app = new ClientApp();
        // A lone saved value does not count as a choice, so the advice overrides this 0 and gives
        // 60.
        LocalSave.SetInt("high_fps_mode", 0);
        InitializeFrameRate(); // only one of the two was chosen
        Assert.Equal((60, 2), (Device.FrameRate, Device.Quality));
        // Now the choice is the player's own, and the next start must keep 30 without touching the
        // quality.
        SetFrameRateModeFlag(false);
        InitializeFrameRate();
        Assert.Equal((30, 2, false), (Device.FrameRate, Device.Quality, GetFrameRateModelFlag()));
    }

    /// <summary>
    /// Type 0 is a visitor, type 3 is not. An answer without a type, or one that is no JSON, leaves
    /// the User untouched and raises nothing.
    /// </summary>
    [Theory]
    [InlineData("""{"login_type":0,"account":"me"}""", "me", true, 1)]
    [InlineData("""{"login_type":3,"account":"me"}""", "me", false, 1)]
    [InlineData("""{"account":"me"}""", "", true, 0)]
    [InlineData("me", "", true, 0)]
    public void The_device_signs_the_account_in(string answer, string passport, bool is_visitor, int events)
    {
        using var app = new ClientApp();
        var heard = 0;
        ClientEventManager.Instance.Attach(ClientEventDef.ACCOUNT_LOGIN_SUCCESS, _ => heard++);
        PlatformHelper.Instance!.OnAccountLoginSuccess(answer);
        Assert.Equal((passport, is_visitor, events), (User.Instance.Passport, User.Instance.Is_Visitor, heard));
        // The account may not appear in the log, neither inside quoted JSON nor as the last word
        // of a line.
        Assert.DoesNotContain(app.Said, x => x.Contains("me\"") || x.EndsWith(" me", StringComparison.Ordinal));
    }

    /// <summary>Wanted before or after the device is ready, the sign-in comes once, with this installation's own account.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_sign_in_waits_for_the_device(bool wanted_before)
    {
        using var app = new ClientApp();
        var heard = 0;
        ClientEventManager.Instance.Attach(ClientEventDef.ACCOUNT_LOGIN_SUCCESS, _ => heard++);
        // Has to be set before Instance is first touched, since the steps that follow get the
        // device ready.
        PlatformHelper.waitForLogin = wanted_before;
        _ = PlatformHelper.Instance;
        for (var i = 0; i < 4; i++) app.Step();
        // If the device were still not ready after four steps, nobody would ask for the sign-in
        // and the count of 1 below would fail.
        if (!wanted_before && PlatformHelper.isSdkInit) PlatformHelper.AccountLogin(PlatformHelper.GetVantrelUuid());
        for (var i = 0; i < 4; i++) app.Step();
        Assert.Equal((1, 40, true), (heard, User.Instance.Passport.Length, User.Instance.Is_Visitor));
        Assert.DoesNotContain(app.Said, x => x.Contains(User.Instance.Passport));
    }

    [Fact]
    public void Reports_carry_the_player()
    {
        using var app = new ClientApp();
        var sent = new List<(string Way, JsonNode Message)>();
        PlatformHelper.Listener = (way, text) => sent.Add((way, JsonNode.Parse(text)!));
        (User.Instance.Level, User.Instance.Name) = (7, "");
        TADataSubmitUtils.SendBattleFinish(101, ServerCommon.FightResult.FAIL, 3, "adventure");
        PlatformHelper.SendAfEvent("login_complete", null, DataTypeDef.TYPE_OTHER_EVENT);
        TaButtonClickUtils.SubmitTaButtonClick(ServerCommon.FunctionType.SHOP);
        TADataSubmitUtils.SendUserOnLineTime(0, 0);
        // Four calls produce only two messages: the button click and the online time of 0 are not
        // sent.
        Assert.Equal(["submitTAUserInfo", "submitExtraData"], sent.ConvertAll(x => x.Way));
        // The event data is JSON text inside a JSON message and has to be parsed a second time.
        var data = JsonNode.Parse((string)sent[0].Message["eventData"]!)!;
        Assert.Equal(("battle_finish", "2", "3", "7"), ((string)sent[0].Message["eventID"]!, (string)data["result"]!, (string)data["round"]!, (string)data["base_role_level"]!));
        // An empty name is reported as "unknown", and missing event data as an empty text.
        Assert.Equal(("unknown", "0", ""), ((string)sent[1].Message["roleName"]!, (string)sent[1].Message["roleId"]!, (string)sent[1].Message["eventData"]!));
    }
}

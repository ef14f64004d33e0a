/*
 * Runs the loading scene against a small local web site whose answers each test sets before the
 * game begins. The dictionary of answers is shared between test and site, so a test can change a
 * reply midway and let the player's confirmation fetch the new one. The class is also the patcher:
 * OfferPatch installs it, and it notes each patch handed over and agrees or refuses as the test
 * wishes. The outcome is read from the site's request counts, the alert text, that list of patches
 * and whether the game is leaving to start again.
 */
using System;
using System.Collections.Generic;
using System.IO;
using Corvel;
using Corvel.Hotfix;
using Xunit;
using static Play.Tests.Maker;

namespace Play.Tests;

/// <summary>What the loading scene makes of the version service's answers, up to a patch of the code.</summary>
public sealed class VersionService : IDisposable, IHotfixAdaptor
{
    const string VERSION = "/check_version.php", UPGRADE = "/check_force_upgrade.php", NOTHING = """{"version":"","patch_url":""}""";

    readonly Game _game = new(server: false);
    /// <summary>
    /// A path without an entry yields null from GetValueOrDefault, the same as an entry set to
    /// null, so both reach the site as one case.
    /// </summary>
    readonly Dictionary<string, byte[]?> _answers = new() { [VERSION] = Site.Text(NOTHING), [UPGRADE] = Site.Text("{}") };
    readonly List<string> _patched = [];
    readonly Site _site;
    bool _patcher_agrees = true;

    public VersionService()
    {
        // The site keeps the dictionary's lookup, not a copy of its contents, so an entry replaced
        // later counts from the next request on.
        _site = new(_answers.GetValueOrDefault);
        Corvel.Settings.UseServer(_site.Address);
    }

    public void Dispose()
    {
        _game.Dispose();
        _site.Dispose();
    }

    [Theory]
    [InlineData(null)]
    [InlineData("<html>")]
    [InlineData("[]")]
    [InlineData("""{"version":"9"}""")]
    public void Nothing_goes_on_without_a_version(string? reply)
    {
        // The reply is bad for the first request and for the one after the first confirmation,
        // which makes the two counted below. Only then is it mended, and a second confirmation
        // lets the loading finish. The upgrade check must not be asked before a version has
        // arrived.
        _answers[VERSION] = reply is null ? null : Site.Text(reply);
        Confirm(Begin(_game), "didn't arrive");
        _game.Until(() => Alert != "");
        Assert.Equal((2, 0, true), (_site.Count(VERSION), _site.Count(UPGRADE), _game.Shows(LoadingUIScene.Instance!)));
        Assert.StartsWith($"version={VersionConfig.Instance.version}&os=android&channel_id=2", _site.Asked[0].Form);
        _answers[VERSION] = Site.Text(NOTHING);
        Confirm(_game, "didn't arrive");
        UntilLoaded();
    }

    [Theory]
    [InlineData("""{"version":"soon","patch_url":"http://127.0.0.1:1"}""")]
    [InlineData("""{"version":null,"patch_url":null}""")]
    [InlineData("""{"version":"..","patch_url":"","url":"x","length":3,"md5":"x"}""")]
    [InlineData("""{"version":"9","patch_url":"","url":"","length":"","md5":""}""")]
    [InlineData("""{"version":"2","patch_url":"","url":"x","length":3,"md5":"x"}""")]
    public void Odd_offers_and_three_failed_upgrade_checks_let_the_game_in(string reply)
    {
        (_answers[VERSION], _answers[UPGRADE], PlatformHelper.Patcher) = (Site.Text(reply), null, this);
        Begin(_game);
        UntilLoaded();
        // Three upgrade checks fail before the game gives up on them and goes on. The version is
        // asked for twice here, while a demanded upgrade stops the loading after a single version
        // request. The patcher is present throughout, so an empty list means the offer itself was
        // turned down; even the complete one for version 2 is, as GetVersion answers 2.0.
        Assert.Equal((2, 3, 0), (_site.Count(VERSION), _site.Count(UPGRADE), _patched.Count));
    }

    [Fact]
    public void A_demanded_upgrade_stops_the_loading()
    {
        _answers[UPGRADE] = Site.Text("""{"need_upgrade":1,"upgrade_url":"https://example.org/new"}""");
        _game.Tap(Begin(_game).WaitFor<ForceUpgradeUIDialog>(), "Button_ok");
        // Gives the loading time to go on wrongly; the two requests expected next are one for the
        // version and one for the upgrade.
        _game.Screen.Run(5);
        Assert.Equal((2, "https://example.org/new"), (_site.Asked.Count, Assert.Single(_game.Screen.Platform.AddressesOpened).ToString()));
        Assert.Equal(LoadingState.Loading_Force_Upgrade, LoadingDataManager.Instance.Loading_Status.Loading_State);
        // The cancel event alone releases the loading from its upgrade state, without another tap.
        ClientEventManager.Instance.Update(ClientEventDef.CANCEL_UPGRADING_APP);
        UntilLoaded();
    }

    /// <summary>
    /// The limit is 5 x 1000 x 1024 = 5,120,000 bytes, shown to the player as 5.00M. One byte less
    /// is fetched without asking.
    /// </summary>
    [Theory]
    [InlineData(5_119_999, false)]
    [InlineData(5_120_000, true)]
    public void A_code_patch_goes_to_the_patcher_and_the_game_restarts_once(int length, bool prompts)
    {
        OfferPatch(length);
        Begin(_game);
        if (prompts) Confirm(_game, "Version 9 is ready:\n5.00M");
        _game.Until(() => PlatformHelper.Leaving == Leave.ToStartAgain);
        // Runs on after the wish to restart, so that a second call of the patcher would show as a
        // second entry.
        _game.Screen.Run(2);
        Assert.Equal([$"9 {length}"], _patched);
    }

    /// <summary>
    /// In turn: one byte short, one byte long, the right length with a changed first byte so that
    /// the md5 differs, and a sound file which the patcher refuses.
    /// </summary>
    [Theory]
    [InlineData(99, 0, true)]
    [InlineData(101, 0, true)]
    [InlineData(100, 1, true)]
    [InlineData(100, 0, false)]
    public void A_wrong_or_refused_patch_restarts_nothing(int length, byte first, bool agrees)
    {
        // Sets length and md5 for a hundred zero bytes; the body is then replaced while the offer
        // keeps describing the old one.
        OfferPatch(100);
        (_answers["/patch.bin"], _patcher_agrees) = ([first, .. new byte[length - 1]], agrees);
        Begin(_game).Until(() => Alert.Contains("damaged"));
        // Only the sound file gets as far as the patcher, hence one entry when it refuses and none
        // when the check of the file has already failed.
        Assert.Equal((Leave.No, agrees ? 0 : 1), (PlatformHelper.Leaving, _patched.Count));
        OfferPatch(100);
        _patcher_agrees = true;
        Confirm(_game, "damaged");
        _game.Until(() => PlatformHelper.Leaving == Leave.ToStartAgain);
    }

    [Theory]
    [InlineData(false, null)]
    [InlineData(true, "http://service.invalid")]
    public void No_patch_is_fetched_without_a_patcher_or_on_the_word_of_an_open_line(bool patcher, string? service)
    {
        // The offer is a good one in both cases, so only the missing patcher or the plain http
        // service can be the reason for turning it down.
        OfferPatch(100);
        if (!patcher) PlatformHelper.Patcher = null;
        if (service is not null) Corvel.Settings.UseServer(service);
        UpdateState? state = null;
        // The callback has to run within this call, since the state is compared at once; no
        // request may have gone out by then.
        UpdateClient.Instance!.CheckVersion(x => state = x);
        Assert.Equal((UpdateState.DO_NOT_NEED_UPDATE, false), (state, _site.Asked.Count > 0));
    }

    /// <summary>
    /// Makes a consistent offer: body, length and lower-case md5 all come from the same array.
    /// Calling it again also repairs a body that a test has spoilt.
    /// </summary>
    void OfferPatch(int length)
    {
        var patch = _answers["/patch.bin"] = new byte[length];
        var md5 = Encryption.md5(patch).ToLowerInvariant();
        _answers[VERSION] = Site.Text($$"""{"version":"9","patch_url":"","url":"{{_site.Address}}/patch.bin","length":{{length}},"md5":"{{md5}}"}""");
        PlatformHelper.Patcher = this;
    }

    void UntilLoaded() => _game.Until(() => LoadingDataManager.Instance.IsLoadingAssetFinish);

    bool IHotfixAdaptor.Patch(string version, string patch_zip, string? patch_dir)
    {
        // Noted before the answer is given, so refused patches are listed too. The file must still
        // exist here, as its length is read from disk.
        _patched.Add($"{version} {new FileInfo(patch_zip).Length}");
        return _patcher_agrees;
    }

    string IHotfixAdaptor.GetVersion() => "2.0";
}

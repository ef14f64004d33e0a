/*
 * Checks when a video rewards and when diamonds take its place. Watch and Offer write the
 * callbacks that were called into _heard, so the tests can assert their order and that nothing
 * else was called, while the wire counts the videos reported to the server. The tests let time run
 * between steps, because videos and the offer's button both need a rest.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Play.Tests;

/// <summary>Videos that are rewarded when they are watched to the end, and the diamonds that spare them.</summary>
public sealed class Adverts : IDisposable
{
    readonly Wire _wire = new();
    readonly Game _game;
    readonly List<string> _heard = [];

    public Adverts()
    {
        _game = new Game(answering: _wire.Carry).Enter();
        UITemplate.Standing<MainUIScene>()!.GameObject.Active = false;
    }

    public void Dispose() => _game.Dispose();

    void Watch(string name) => AdManager.Instance.ShowAd(name, () => _heard.Add(name + " rewarded"), () => _heard.Add(name + " failed"));

    int Counted() => _wire.Asked(ServerApi.SERVER_API_AD_WATCH);

    [Fact]
    public void Only_who_watches_to_the_end_is_rewarded()
    {
        // The automatic opening of chests runs, to show that a video pauses it and that a
        // broken-off one lets it go on.
        UserChestManager.Instance.StartDelegate(1, false, false, false, false, false, 0, 0, false, false, 1, false);
        Watch("a");
        Watch("b"); // too soon
        _game.Screen.Run(0.5f);
        Assert.True(UserChestManager.Instance.Is_Delegate_Pause);
        _game.Tap(UITemplate.Standing<AdvertCurtain>() ?? GameObject.FindAny<AdvertCurtain>()!, "Button_close");
        _game.Screen.Run(0.1f);
        // The second call came too soon and got neither callback, so it is missing from the list.
        Assert.Equal(["a failed"], _heard);
        Assert.False(UserChestManager.Instance.Is_Delegate_Pause);
        UserChestManager.Instance.StopDelegate();

        _game.Screen.Run(5);
        Watch("c");
        _game.Until(() => _heard.Count > 1);
        _game.Until(() => Counted() == 1);

        _game.Screen.Run(5);
        // This makes the next video fail. The player reads the code in an alert, and the count at
        // the server stays at 1.
        PlatformHelper.Advert_Fault = "31";
        Watch("d");
        _game.WaitFor<CommonAlertUIDialog>();
        Assert.Equal(["a failed", "c rewarded", "d failed"], _heard);
        Assert.Contains("31", Game.TextOf(CommonAlertUIDialog.Instance!, "Text_dialog"));
        Assert.Equal((false, 1), (AdManager.Instance.is_ad_showing, Counted()));
    }

    [Fact]
    public void Diamonds_spare_the_video_and_videos_rest()
    {
        Offer();
        var dialog = CommonAdvertisementUIDialog.Instance!;
        _game.Tap(dialog, "Button_advertisement");
        CommonAdvertisementUIDialog.SetCoolDown(FuncAdType.AD_GEM);
        _game.Screen.Run(0.5f);

        Offer();
        _game.Tap(dialog, "Button_advertisement");
        // The button still rests after the first video, so the second tap adds nothing.
        Assert.Equal(["watch"], _heard);
        _game.Until(() => dialog.c_button_advertisement.Enabled, 8);
        _game.Tap(dialog, "Button_use_diamond");
        Assert.Equal(["watch", "pay"], _heard);
        _game.Screen.Run(0.5f);

        // Without any money the diamond button leads to the ways of getting some. Nothing is
        // called, and the offer stays open beneath.
        UserMoneyManager.Instance.Initialize([]);
        Offer();
        _game.Tap(dialog, "Button_use_diamond");
        Assert.Equal((2, true, true), (_heard.Count, dialog.IsShow(), CommonItemGetWayUIDialog.Instance!.IsShow()));

        // No video is shown here: both ways out only leave a word in _heard.
        void Offer() => GameAdManager.Instance.ShowAdUseDialog(FuncAdType.AD_GEM, "Faster?", null, () => _heard.Add("watch"), () => _heard.Add("pay"), null, 4);
    }
}

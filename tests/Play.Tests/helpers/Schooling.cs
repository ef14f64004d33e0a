using System;
using System.Linq;
using Corvel;
using Engine;
using Engine.Headless;
using Xunit;

namespace Play.Tests;

/// <summary>Plays lessons, for a game that was entered with them.</summary>
static class Schooling
{
    public static GuideHighlightUIDialog? Overlay => UITemplate.Standing<GuideHighlightUIDialog>();

    /// <summary>The record on the screen; 0 for none.</summary>
    public static int Highlight => Overlay?.Shown_Id ?? 0;

    /// <summary>Until its hand is there.</summary>
    public static void WaitForHighlight(this Game game, int id) =>
        game.Until(() => Highlight == id && Overlay!.c_button_dummy.GameObject.ActiveInTree, 15, $"Highlight {id}");

    /// <summary>Taps each of these highlights when it comes.</summary>
    public static void Follow(this Game game, params int[] ids)
    {
        foreach (var id in ids)
        {
            game.WaitForHighlight(id);
            var hand = HeadlessApp.MiddleOf(Overlay!.c_image_cursor.GameObject);
            Assert.True(hand.X > 0 && hand.X < Device.ScreenWidth && hand.Y > 0 && hand.Y < Device.ScreenHeight, $"The hand of {id} points from {hand}, beside the screen");
            Assert.True(Overlay!.c_image_bubble_bg.RectTransform.Width < 700, $"The bubble of {id} is wider than the page");
            game.Tap(Overlay!, "Button_dummy");
        }
    }

    public static void Skip(this Game game, int id)
    {
        game.WaitForHighlight(id);
        game.Tap(Overlay!, "Button_skip");
    }

    /// <summary>No lesson runs, and nothing of one is left on the screen.</summary>
    public static void AssertLessonOver(this Game game)
    {
        game.Until(() => !GuideManager.Instance.IsGuiding, 3, "The end of the lesson");
        game.Screen.Step();
        Assert.Equal((0, false), (Game.Layer(LayerType.GUIDE).ChildCount, EventStopLayerManager.Instance.IsOn));
    }

    /// <summary>A new player who has had all lessons but these.</summary>
    public static Game EnterFor(this Game game, params GuideType[] lessons)
    {
        game.Enter();
        var had = Enum.GetValues<GuideType>().Except(lessons).Select(x => GuideUtils.GetGuideIndex(x, GuideManager.FINISHED));
        GuideManager.Instance._OnPullGuideDataSuccess(new() { complete_guides = string.Join('|', had) });
        game.Screen.Run(3);
        return game;
    }
}

using System;
using System.Diagnostics;
using System.Linq;
using System.Threading;
using Corvel;
using Engine;
using Engine.Headless;
using ProtobufLibrary;
using ServerCommon;
using static Testing.SampleFights;

namespace Bench;

/// <summary>Fights on the real screen, with the real figures. Needs the packs of a build.</summary>
static class Replays
{
    const float FRAME = 1 / 60f;

    static FightFieldManger Field => FightFieldManger.Instance!;

    [Measured("battle frame, three against three with four assists", Most = 2, Bytes = 0)]
    static Action Frame()
    {
        Open();
        Hold(Crowd());
        return Step;
    }

    [Measured("battle frame of ten units, in frames of two", Most = 6)]
    static Func<double> CrowdAgainstDuel() => () =>
    {
        Open();
        return Median(() => FrameTime(Crowd()) / FrameTime(Duel()));
    };

    [Measured("battle replayed, in hundredths of the time it is watched", Most = 1)]
    static Func<double> Whole() => () =>
    {
        Open();
        return Median(() =>
        {
            Begin(All["duel"]());
            var (watched, clock) = (Clock.Time, Stopwatch.StartNew());
            while (!PopUpManager.Instance.IsShow(typeof(FightResultUIDialog))) Step();
            return 100 * clock.Elapsed.TotalSeconds / (Clock.Time - watched);
        });
    };

    /// <summary>Each time with another monster, as from stage to stage.</summary>
    [Measured("second battle until they walk in, in parts of the first", Most = 0.5)]
    static Func<double> Second() => () => Median(() =>
    {
        Open();
        var first = Begin(Duel().Won());
        return Begin(Duel(CONEGROWL).Won()) / first;
    });

    /// <summary>Seconds of a frame of three against three, while their blows fall.</summary>
    internal static double FightingFrameTime()
    {
        Begin(All["three"]());
        var (frames, clock) = (0, Stopwatch.StartNew());
        for (; !PopUpManager.Instance.IsShow(typeof(FightResultUIDialog)); frames++) Step();
        return clock.Elapsed.TotalSeconds / frames;
    }

    static FightScript Crowd() => ThreeAgainstThree(Assist(), Assist(HUMHIVE), Assist(CONEGROWL), Assist());

    internal static void Open() => HeroPage.Open(new HeadlessPlatform(Scene.Width, Scene.Height, HeroPage.Packs, Layer.Folder));

    static void Step() => App.Step(FRAME);

    static double Median(Func<double> figure) => Enumerable.Range(0, 9).Select(_ => figure()).Order().ElementAt(4);

    /// <summary>Seconds that the player waits: a frame takes at least its time on the screen.</summary>
    static double Begin(MsgFightReport report)
    {
        PopUpManager.Instance.RemoveAllPopUp();
        for (var i = 0; i < 10; i++) Step();
        var clock = Stopwatch.StartNew();
        Show(report);
        for (var frame = 1; Field.Wave_Id == 0; frame++)
        {
            Step();
            while (clock.Elapsed.TotalSeconds < frame * FRAME) Thread.Sleep(1);
        }
        Step();
        return clock.Elapsed.TotalSeconds;
    }

    /// <summary>All stand in their places and breathe, while a skill before the first action takes for ever.</summary>
    static void Hold(FightScript script)
    {
        var skill = FightSkillConfig.Get(CAUGHT)!;
        (skill.game_event, skill.delay_time) = ((int)FightEventType.START_FIGHT, float.MaxValue);
        Begin(script.Trigger(1, CAUGHT, 0).Round().Won());
        for (var i = 0; i < 300; i++) Step();
    }

    static double FrameTime(FightScript script)
    {
        Hold(script);
        var clock = Stopwatch.StartNew();
        for (var i = 0; i < 1000; i++) Step();
        return clock.Elapsed.TotalSeconds;
    }
}

/*
 * Measures frames of the open aquarium, as a ratio between two numbers of fish and as a single
 * frame. Both go through Fill, which restarts the dialogs, stocks the tank and lets one second of
 * play pass before anything is measured.
 */
using System;
using System.Diagnostics;
using System.Linq;
using Corvel;
using Engine;
using ProtobufLibrary;

namespace Bench;

/// <summary>The swimming in the aquarium, which lies over the hub as it does in the game.</summary>
static class Shoal
{
    const int FRAMES = 60;

    [Measured("aquarium: frames with 24 fish, against 4", Most = 4)]
    static Func<double> Crowd() => () => Cost(24) / Cost(4);

    [Measured("aquarium: a frame with 24 fish", Bytes = 0)]
    static Action Frame()
    {
        Fill(24);
        return () => App.Step(1 / 60f);
    }

    static double Cost(int fish)
    {
        Fill(fish);
        // The fastest of 200 rounds counts, since disturbances only make a round slower.
        return Enumerable.Range(0, 200).Min(_ =>
        {
            var start = Stopwatch.GetTimestamp();
            for (var frame = 0; frame < FRAMES; frame++) App.Step(1 / 60f);
            return Stopwatch.GetElapsedTime(start).TotalSeconds;
        });
    }

    static void Fill(int fish)
    {
        Dialogs.Start();
        // The fish must be in the map before the tank opens. Take yields fewer if the
        // configuration holds fewer.
        foreach (var id in FishConfig.ConfigMap.Keys.Take(fish)) FishManager.Instance.Fish_Map[id] = new(new MsgUserFish { id = id, percent = 0.5f });
        PopUpManager.Instance.AddPopUp(FishingMainUIDialog.Instance);
        PopUpManager.Instance.AddPopUp(FishTankUIDialog.Instance);
        for (var frame = 0; frame < FRAMES; frame++) App.Step(1 / 60f);
    }
}

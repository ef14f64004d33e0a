using System;

namespace Bench;

/// <summary>
/// "Bench" runs every measurement, "Bench WORD ..." those whose names contain a word,
/// "Bench days" plays the whole game for 90 days, "Bench tracks" weighs what makes a hero strong,
/// "Bench outlooks" compares what players are told before a stage with what comes of it,
/// "Bench excursions" fits the trip and the burrows to him,
/// "Bench ladders" plays arena and hero board, "Bench hunts" weighs the bounty's bosses,
/// "Bench openings [FEATURE ...]" takes the tour and tells what each dialog costs, "Bench hours" leaves the game open for eight hours,
/// "Bench painting [STOP ...]" tells what pages cost where the processor draws,
/// "Bench month" sums up what can be bought. With ANCHOR_SCENE in the environment
/// it shows one scene in a window and prints its frame times: that is how other programs are measured in turn with ours.
/// </summary>
static class Program
{
    static int Main(string[] words)
    {
        if (Environment.GetEnvironmentVariable("ANCHOR_SCENE") is { Length: > 0 } scene)
        {
            Show.Run(scene[0]);
            return 0;
        }
        if (words is ["days", .. var count])
        {
            Days.Play(count.Length == 0 ? 90 : int.Parse(count[0])).Wait();
            return 0;
        }
        if (words is ["tracks"])
        {
            Tracks.Weigh().Wait();
            return 0;
        }
        if (words is ["outlooks"])
        {
            Outlooks.Compare().Wait();
            return 0;
        }
        if (words is ["excursions"])
        {
            Excursions.Weigh().Wait();
            return 0;
        }
        if (words is ["ladders"])
        {
            Ladders.Play().Wait();
            return 0;
        }
        if (words is ["hunts"])
        {
            Hunts.Weigh().Wait();
            return 0;
        }
        if (words is ["openings", .. var features])
        {
            Openings.Visit(features);
            return 0;
        }
        if (words is ["painting", .. var stops])
        {
            Painting.Compare(stops);
            return 0;
        }
        if (words is ["hours"])
        {
            LongDay.Play();
            return 0;
        }
        if (words is ["month"])
        {
            Month.Print();
            return 0;
        }
        return Runner.Run(words) ? 0 : 1;
    }
}

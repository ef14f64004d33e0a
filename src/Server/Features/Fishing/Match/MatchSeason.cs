/*
 * Works out a day's fishing match from its date: the hours, the kind of contest, the fish that
 * count and the score. Project picks the contest, Fish_Type draws a type for the contests that
 * need one, and Add scores catches by both. No result is kept, so reading Project or Fish_Type
 * again computes it again.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

[Table("Fish/Match/cfg_fish_match_project")]
public sealed class MatchProjectRow : Row<MatchProjectRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int next_id { get; set; }
    [Col(2)] public int pool_id { get; set; }
    [Col(3)] public FishMatchProjectType type { get; set; }
}

[Table("Fish/Match/cfg_fish_match_rank_reward")]
sealed class MatchPrizeRow : Row<MatchPrizeRow>, IPrizeBand
{
    [Col(0)] public int rank { get; set; }
    [Col(1)] public string reward { get; set; } = "";
}

/// <summary>The fishing match of one day. All of it follows from the date, so nothing is stored.</summary>
public readonly record struct MatchSeason(Period Day)
{
    public const int CASTS = 20;

    public static MatchSeason Today => new(Period.Today);

    public int Calc_Time => Day.End;
    public int End_Time => Calc_Time - FishMatchConst.FISH_MATCH_RANK_CALC_TIME;
    public bool Is_Open => Clock.Now < End_Time;

    /// <summary>
    /// Walks the next_id chain from the first row, as many steps as the day number leaves over the
    /// row count: day 12 with 5 rows takes 2 steps, day 15 none.
    /// </summary>
    public MatchProjectRow Project =>
        Enumerable.Range(0, Day.First_Day % MatchProjectRow.All.Count).Aggregate(MatchProjectRow.All[0], (row, _) => MatchProjectRow.Get(row.next_id));

    /// <summary>The only type of fish that counts, the likelier the more fish have it; 0 when all count. Good stops bring more of it than poor ones.</summary>
    public int Fish_Type
    {
        get
        {
            if (Project.type is not (FishMatchProjectType.MAX_FISH_TYPE_NUM or FishMatchProjectType.MAX_FISH_TYPE_WEIGHT)) return 0;
            var pool = FishPoolRow.Get(Project.pool_id);
            // Doubles stay in the list on purpose: a type that three fish share is in it three
            // times, and so is three times as likely.
            List<int> types = [.. pool.Fish.SelectMany(x => new[] { x.body, x.food, x.water_temperature })
                .Where(x => pool.ShareOf(x, CursorColorType.Red) > pool.ShareOf(x, CursorColorType.Other))];
            var drawn = 0;
            Dice.Loaded(Day.First_Day, () => drawn = Dice.OneOf(types));
            return drawn;
        }
    }

    /// <summary>A score with these fish more.</summary>
    public long Add(long score, params IEnumerable<FishingLine> catches)
    {
        // Read once here, or the filter would draw the type again for each catch.
        var only = Fish_Type;
        var weights = catches.Where(x => only == 0 || FishRow.Get(x.Fish).Is(only))
            .Select(x => (long)Math.Round((double)x.Weight * FishMatchConst.FISH_PROJECT_WEIGHT_SCORE_SCALE));
        // For the heaviest fish, a score of 500 with catches of 300 and 700 becomes 700. The
        // appended score also keeps Max from failing when nothing was caught.
        return Project.type switch
        {
            FishMatchProjectType.TOTAL_NUM or FishMatchProjectType.MAX_FISH_TYPE_NUM => score + weights.Count(),
            FishMatchProjectType.MAX_FISH_WEIGHT => weights.Append(score).Max(),
            _ => score + weights.Sum(),
        };
    }

    public MsgUserFishMatchSeason Describe() => new()
    {
        season_id = Day.First_Day,
        project_id = Project.id,
        project_param = Fish_Type is > 0 and var type ? Thing.Text(type) : "",
        start_time = Day.Start,
        end_time = End_Time,
        calc_time = Calc_Time,
    };
}

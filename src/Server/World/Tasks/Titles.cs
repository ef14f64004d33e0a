using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>The ladder of titles. The one that a hero holds limits his level, strengthens him and raises what his sales bring.</summary>
public static class Titles
{
    /// <summary>Its marks are those of the next title's conditions.</summary>
    sealed class TitleBook : TaskBook
    {
        public int Title { get; set; }
    }

    internal static TitleRow Of(Player player) => TitleRow.Find(player.State<TitleBook>().Title) ?? Fit(player);

    /// <summary>He stands at his title's limit, with the experience for the level above it.</summary>
    public static bool IsHeldBack(Player player) =>
        Of(player).user_level is var limit && (player.Level > limit || player.Level == limit && player.Exp >= LevelRow.Find(limit + 1)?.need_exp);

    /// <summary>Gives the next title without asking for anything, and with it the levels that waited.</summary>
    public static void Promote(Player player)
    {
        Hold(player, Of(player).Next ?? throw new ResultCodeException(ResultCode.TitleReachMaxLevel));
        player.GiveSilently([new Thing(ThingType.EXP, 0, 0)]);
    }

    [Answers(ServerApi.SERVER_API_TITLE_PULL_NEW)]
    static MsgUserTitleNewMain Describe(Player player) => new()
    {
        msg_title = new() { current_title = Of(player).id, reward_condition = string.Join('#', player.State<TitleBook>().Claimed.Order()) },
        msg_condition = Progress(player),
    };

    [Answers(ServerApi.SERVER_API_TITLE_GET_ALL_CONDITION_REWARDS), Answers(ServerApi.SERVER_API_TITLE_GET_CONDITION_REWARDS)]
    static MsgUserTitleNewMain Claim(Player player)
    {
        player.Give(ClaimAll(player), ReasonId.TITLE_CONDITION_REWARD);
        return Describe(player);
    }

    [Answers(ServerApi.SERVER_API_TITLE_UPGRADE)]
    static MsgUserTitleUpgrade Upgrade(Player player)
    {
        const ReasonId REASON = ReasonId.TITLE_UPGRADE_CONDITION_REWARD;
        if (Of(player).Next == null) throw new ResultCodeException(ResultCode.TitleReachMaxLevel);
        if (Goals(player).Exists(x => player.State<TitleBook>().StateOf(player, x) == TaskState.Open))
            throw new ResultCodeException(ResultCode.Title_Require_Condition);
        if (!IsHeldBack(player)) throw new ResultCodeException(ResultCode.UserLevelInvalid);
        var rewards = ClaimAll(player);
        player.Give(rewards, REASON);
        Promote(player);
        return new() { msg_title = Describe(player), msg_thing_list = new() { thing_param_list = rewards.ConvertAll(x => x.ToString()), reason_id = REASON } };
    }

    /// <summary>Only when a condition is met: the dialog asks for the rest when it opens.</summary>
    [AtDeed]
    static void Tell(Player player)
    {
        if (!player.IsTownsfolk && player.State<TitleBook>().NewlyFinished(player, Goals(player)).Count > 0)
            player.Push(ProcDefination.UserCanConditionProgressChange, Progress(player));
    }

    [Measures(Deed.Title)]
    static long Id(Player player, int of) => Of(player).id;

    [Strengthens(PropertyAddSystem.Title)]
    static void Strengthen(Player player, Share share)
    {
        var title = Of(player);
        foreach (var (property, value) in title.Attributes.Concat(title.Specials)) share.Add(property, value);
    }

    [Grows(Order = GrowsAttribute.FUNCTIONS - 1)]
    static void Grow(Player player, Age age) => Fit(player);

    /// <summary>For a character that is new, grown or older than titles: the first one that allows his level, as if he had earned it.</summary>
    static TitleRow Fit(Player player)
    {
        var title = TitleRow.All.FirstOrDefault(x => x.user_level >= player.Level) ?? TitleRow.All[^1];
        foreach (var goal in title.Goals.Where(x => Hooks.Find<MeasuresAttribute>(x.Deed) == null)) player.Deeds.Recall(goal.Deed, goal.Target);
        Hold(player, title);
        return title;
    }

    static void Hold(Player player, TitleRow title)
    {
        var book = player.State<TitleBook>();
        book.Title = title.id;
        book.Claimed.Clear();
        book.Told.Clear();
        player.Did(Deed.Title);
    }

    static List<Goal> Goals(Player player) => Of(player).Next?.Goals ?? [];

    static List<Thing> ClaimAll(Player player) => player.State<TitleBook>().ClaimAll(player, Goals(player)).ConvertAll(x => Of(player).Next!.RewardOf(x));

    /// <summary>A certain stage is reached or not: 0 or 1 of 1.</summary>
    static MsgUserTitleConditionProgress Progress(Player player) => new()
    {
        condition_progress_list = Goals(player).ConvertAll(goal =>
        {
            var (progress, unit) = (player.State<TitleBook>().Progress(player, goal), goal.Deed == Deed.Stage ? goal.Target : 1);
            return string.Join('#', goal.Id, progress / unit, goal.Target / unit);
        }),
    };
}

using System;
using System.Linq;
using Server;
using ServerCommon;
using Vantrel;

namespace Testing;

/// <summary>Gives and takes on paths that only tools use: the game's own server does not answer them.</summary>
static partial class Gifts
{
    /// <summary>A gift of experience brings the titles that its levels need.</summary>
    [Answers(ServerApi.SERVER_API_DEV_TEST_ADD_THING)]
    static void Give(Player player, Form form)
    {
        var things = Thing.ParseList(form.Text("things"));
        player.Give(things, Enum.Parse<ReasonId>(form.Text("reason")));
        while (things.Any(x => x.Type == ThingType.EXP) && Titles.IsHeldBack(player)) Titles.Promote(player);
    }

    [Answers(ServerApi.SERVER_API_DEV_TEST_SET_MONEY)]
    static void Pay(Player player, Form form) => player.Spend(form.Text("price"));

    /// <summary>Gives him a post in his guild.</summary>
    [Answers(ServerApi.SERVER_API_DEV_TEST_SPEED)]
    static void Appoint(Player player, Form form) => Guild.Of(player)?.Appoint(player, form.Enum<GuildRole>("role"));

    [Answers(ServerApi.SERVER_API_DEV_TEST_WEEKLY_TASK_ACTIVATION)]
    static void Count(Player player, Form form) => player.Did(form.Enum<Deed>("deed"), form.Long("count"));
}

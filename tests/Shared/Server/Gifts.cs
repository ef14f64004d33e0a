using System;
using Server;
using ServerCommon;
using Vantrel;

namespace Testing;

/// <summary>Gives and takes on paths that only tools use: the game's own server does not answer them.</summary>
static partial class Gifts
{
    [Answers(ServerApi.SERVER_API_DEV_TEST_ADD_THING)]
    static void Give(Player player, Form form) => player.Give(form.Text("things"), Enum.Parse<ReasonId>(form.Text("reason")));

    [Answers(ServerApi.SERVER_API_DEV_TEST_SET_MONEY)]
    static void Pay(Player player, Form form) => player.Spend(form.Text("price"));
}

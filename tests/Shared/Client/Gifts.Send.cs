using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Testing;

static partial class Gifts
{
    /// <summary>To the player who is signed in: type#id#count|... With experience come titles, and only an upgrade tells the client of those.</summary>
    internal static void Send(string things) =>
        GameService.ServerPost(ServerApi.SERVER_API_DEV_TEST_ADD_THING, new() { ["things"] = things, ["reason"] = (int)ReasonId.GM }, () =>
        {
            if (ThingFactory.ParseList(things).Exists(x => x.Type == ThingType.EXP)) UserTitleNewManager.Instance.PullData(null);
        });

    /// <summary>Counts a deed for him, as if he had done it so often.</summary>
    internal static void Credit(string deed, string count) =>
        GameService.ServerPost(ServerApi.SERVER_API_DEV_TEST_WEEKLY_TASK_ACTIVATION, new() { ["deed"] = deed, ["count"] = count });

    /// <summary>Gives him a post in his guild.</summary>
    internal static void Appoint(GuildRole role) => GameService.ServerPost(ServerApi.SERVER_API_DEV_TEST_SPEED, new() { ["role"] = role.ToString() });
}

using ProtobufLibrary;
using Server;

namespace Testing;

/// <summary>A lesson takes one tap only, so whoever plays something else has had them all.</summary>
static class Pupils
{
    public static bool TakeLessons { get; set; }

    [AtSignIn]
    static void Excuse(Player player, MsgUserGetResult reply)
    {
        if (TakeLessons) return;
        for (var type = GuideType.Guide_Adventure; type < GuideType.COUNT; type++) Guide.Finish(player, type);
    }
}

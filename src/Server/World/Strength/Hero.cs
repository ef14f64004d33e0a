using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>What the hero is by himself, before any track.</summary>
static class Hero
{
    /// <summary>Last: filling in may settle what makes him stronger.</summary>
    [AtSignIn(Order = int.MaxValue)]
    static void Fill(Player player, MsgUserGetResult reply) => reply.fight_power = Strength.Of(player).Fight_Power;

    [Strengthens(PropertyAddSystem.User)]
    static void Strengthen(Player player, Share share)
    {
        if (LevelRow.Find(player.Level) is { } row) share.Add(row.speed, row.hp, row.attack, row.defense);
    }

    [Measures(Deed.HeroLevel)]
    static long Level(Player player, int of) => player.Level;
}

using System;
using ProtobufLibrary;
using Vantrel;

namespace Server;

/// <summary>Fills its part of the login reply.</summary>
public sealed class AtSignInAttribute : HookAttribute<Action<Player, MsgUserGetResult>>;

/// <summary>Runs when the hero has gained one level or more.</summary>
public sealed class AtLevelAttribute : HookAttribute<Action<Player>>;

/// <summary>Runs before a player's first request of a day, the sign-in and the heartbeat included.</summary>
public sealed class AtNewDayAttribute : HookAttribute<Action<Player>>;

/// <summary>Runs when the time given to <see cref="Player.WakeAt"/> has come.</summary>
public sealed class WakesAttribute(string name) : HookAttribute<Action<Player>>
{
    internal override object Key => name;
}

/// <summary>Takes what is given of one kind of item, by id and count; at the next sign-in also what was given before it existed.</summary>
public sealed class TakesAttribute(ThingType type) : HookAttribute<Action<Player, int, long>>
{
    internal override object Key => type;
}

/// <summary>Pays with a kind of item that its feature keeps, by id and count. False when there are too few.</summary>
public sealed class SpendsAttribute(ThingType type) : HookAttribute<Func<Player, int, long, bool>>
{
    internal override object Key => type;
}

using System;
using ProtobufLibrary;

namespace Server;

/// <summary>Fills its part of a player's guild state: at a pull, a founding and a joining. He may have no guild.</summary>
public sealed class AtGuildPullAttribute : HookAttribute<Action<Player, MsgUserGuildBaseInfo>>;

/// <summary>Runs when somebody has joined or founded a guild. Those who are grown into one were always there.</summary>
public sealed class AtGuildJoinAttribute : HookAttribute<Action<Player, Guild>>;

/// <summary>Runs when somebody has left or was dismissed. He is out already; a guild that he leaves empty ends afterwards.</summary>
public sealed class AtGuildLeaveAttribute : HookAttribute<Action<Player, Guild>>;

/// <summary>Runs when a player's push connection has opened (true) or closed.</summary>
public sealed class AtPresenceAttribute : HookAttribute<Action<Player, bool>>;

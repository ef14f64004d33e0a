using System;

namespace Server;

/// <summary>The server can't start; the message is one sentence for the player.</summary>
public sealed class ServerStartException(string message, Exception? cause = null) : Exception(message, cause);

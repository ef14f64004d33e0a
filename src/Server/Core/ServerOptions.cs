using System;
using System.Collections.Generic;
using System.Reflection;
using System.Threading.Tasks;
using ServerCommon;

namespace Server;

/// <summary>What a server is started with. Only the folder is needed.</summary>
public sealed record ServerOptions(string Folder)
{
    public TimeProvider Clock { get; init; } = TimeProvider.System;

    /// <summary>The same seed rolls the same dice.</summary>
    public int? Seed { get; init; }

    /// <summary>New characters begin as an ordinary player has his after this time, and in a new folder the game servers are as old.</summary>
    public TimeSpan Grown { get; init; }

    /// <summary>0: the port of the last start if it is free, else any.</summary>
    public int Port { get; init; }
    public int PushPort { get; init; }

    /// <summary>Where the features stand, beside this assembly.</summary>
    public IReadOnlyList<Assembly> Features { get; init; } = [];

    /// <summary>Tests delay, change or swallow (null) the answer of a path here, after all is stored.</summary>
    public Func<string, byte[], Task<byte[]?>>? Answering { get; init; }

    /// <summary>Tests refuse a path here, before anything has happened.</summary>
    public Func<string, bool>? Refusing { get; init; }

    /// <summary>Hears what the player at this machine must be told. Called from any thread, also during the start.</summary>
    public Action<PlayerNotice> Tell { get; init; } = _ => { };

    /// <summary>Hears what went wrong.</summary>
    public Action<string> Log { get; init; } = Console.Error.WriteLine;

    /// <summary>Hears what is only worth knowing.</summary>
    public Action<string> Note { get; init; } = Console.Error.WriteLine;
}

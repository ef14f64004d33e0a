using System.Collections.Generic;

namespace Corvel;

/// <summary>Where the game finds its services before it knows a game server, and numbers of the shops that spread it.</summary>
public static class GameCommonGlobal
{
    public const int CHANNEL_OPPO = 2135;
    public const int CHANNEL_4399 = 2133;
    public const int WZ_SERVER_DISTRIBUTION_GAME_ID = 16;
    public const int DEFAULT_CHANNEL = 2;
    public static readonly IReadOnlyList<int> ByteDanceChannelTypeList = [2, 11, 12];

    /// <summary>The sign-in service; a server may name another one while the player signs in.</summary>
    public static string requestUrl => Settings.requestUrl;
    public static string checkForceUpgradeUrl => Settings.checkForceUpgradeUrl;
    public static string checkVersionUrl => Settings.checkVersionUrl;
}

public static class StringDef;

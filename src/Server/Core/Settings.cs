using System;
using System.Collections.Generic;
using ServerCommon;

namespace Server;

/// <summary>What the server offers: the file <c>server.json</c>, which may be edited while the server runs.</summary>
sealed class Settings
{
    /// <summary>The game is closed for maintenance; <see cref="tips"/> says why, the accounts of the white list may enter.</summary>
    public bool closed { get; set; }
    public string tips { get; set; } = "";
    public List<long> white_list { get; set; } = [];
    public List<Ban> bans { get; set; } = [];

    /// <summary>Announcement at sign-in.</summary>
    public string notice { get; set; } = "";

    /// <summary>Not empty: builds below <see cref="least_version"/> (0: all) must be replaced by the one found there.</summary>
    public string upgrade_url { get; set; } = "";
    public long least_version { get; set; }

    /// <summary>Not empty: updates are fetched from there, where a copy of the folder "patch" lies.</summary>
    public string patch_url { get; set; } = "";

    /// <summary>False: nothing is sold at the till.</summary>
    public bool till { get; set; } = true;

    /// <summary>What the social centre copies for sharing, and opens for praise. Empty: a sentence about the game, and nothing.</summary>
    public string share_url { get; set; } = "";
    public string praise_url { get; set; } = "";

    /// <summary>True: players count as developers, and may give themselves partners.</summary>
    public bool dev { get; set; }

    /// <summary>Every game request answers that much later.</summary>
    public int delay_ms { get; set; }

    public List<GameServer> servers { get; set; } =
    [
        new() { id = 1, name = "Dewmeadow", group = 1, state = ServerState.Hot, opens = -60 },
        new() { id = 2, name = "Thistledown", group = 1, state = ServerState.Hot, opens = -30 },
        new() { id = 3, name = "Fernhollow", group = 2, state = ServerState.New, opens = -8, new_until = -1 },
        new() { id = 4, name = "Honeybrook", group = 2, state = ServerState.New, opens = 0, new_until = 7 },
        new() { id = 5, name = "Lanternhill", group = 3, state = ServerState.New, opens = 3, new_until = 10 },
    ];

    /// <summary>The usual settings, with every open server so many days older.</summary>
    public static Settings Aged(int days)
    {
        var settings = new Settings();
        foreach (var server in settings.servers.FindAll(x => x.opens <= 0)) server.opens -= days;
        return settings;
    }
}

sealed class Ban
{
    public long uid { get; set; }
    public DateTimeOffset from { get; set; } = DateTimeOffset.UnixEpoch;
    public DateTimeOffset until { get; set; } = DateTimeOffset.FromUnixTimeSeconds(int.MaxValue);
    public string remark { get; set; } = "";
}

/// <summary>One server of the list. Days count from the first start of this installation.</summary>
sealed class GameServer
{
    public int id { get; set; }
    public string name { get; set; } = "";
    public int group { get; set; }
    public ServerState state { get; set; }
    public int opens { get; set; }
    public int new_until { get; set; }
}

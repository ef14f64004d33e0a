using System;
using System.Collections.Generic;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>Fills its part of what others see of a character.</summary>
public sealed class ShowsAttribute : HookAttribute<Action<Player, MsgProvideData>>;

/// <summary>The others on a game server. Players and townsfolk are met through the same door.</summary>
public static class People
{
    /// <summary>Everybody on the asker's game server, himself included.</summary>
    public static List<Player> Around(Player asker)
    {
        Townsfolk.Renew(asker.Entry_Id);
        return Running.Now.Data.All("SELECT uid FROM characters WHERE entry = ?1 ORDER BY uid", x => x.GetInt64(0), asker.Entry_Id).ConvertAll(Known);
    }

    /// <summary>Somebody whom a client names. Nobody, or somebody of another game server, ends the request.</summary>
    public static Player Named(Player asker, string uid)
    {
        Townsfolk.Renew(asker.Entry_Id);
        return long.TryParse(uid, out var id) && Running.Now.Find(id) is { } other && other.Entry_Id == asker.Entry_Id
            ? other : throw new ResultCodeException(ResultCode.Reject, "PLAYER_NOT_HERE");
    }

    /// <summary>Somebody whom the server has noted itself.</summary>
    public static Player Known(long id) => Running.Now.Find(id) ?? throw new InvalidOperationException($"There is no character {id}.");

    /// <summary>All that others may see; nothing of account or purse.</summary>
    public static MsgProvideData View(Player player)
    {
        var view = new MsgProvideData
        {
            basic_data = new() { user_name = player.Name, level = player.Level, portrait_id = player.Face, guild_icon = -1 },
            fight_power = player.Fight_Power,
        };
        foreach (var hook in Hooks.Of<ShowsAttribute>()) hook.Call(player, view);
        return view;
    }

    /// <summary>His dress alone, for a podium.</summary>
    public static MsgProvideRankData Look(Player player)
    {
        var view = View(player);
        return new() { uid = player.Uid, equip_data = view.equip_data, wings_data = view.wings_data, fashion_attire_data = view.fashion_attire_data };
    }

    extension(Player player)
    {
        /// <summary>Never stale: a townsperson's changes only when he is renewed.</summary>
        public long Fight_Power => player.IsTownsfolk ? Townsfolk.PowerOf(player) : Strength.Of(player).Fight_Power;

        public bool IsOnline => player.IsTownsfolk ? player.Last_Seen == Clock.Now : Running.Now.Server.Pushes.IsConnected(player.Id);

        public int Last_Seen => player.IsTownsfolk ? Townsfolk.LastSeen(player)
            : (int)Running.Now.Data.Number("SELECT last_seen FROM characters WHERE uid = ?1", player.Id);

        /// <summary>The number of his portrait; empty for the usual one.</summary>
        public string Face => player.IsTownsfolk ? Thing.Text(TownsfolkRow.Get(player.Folk).face) : "";
    }
}

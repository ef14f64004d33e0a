using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>An application that the player's guild has received.</summary>
public sealed class GuildRequestData(MsgGuildRequest msg)
{
    public OtherUserBasicInfo? Info { get; } = msg.user is null ? null : new(msg.user, msg.uid == User.Instance.Uid);
    public string Uid { get; } = msg.uid;
    public int Timestamp { get; } = msg.timestamp;
    public int Server_Id { get; } = msg.server_id;
}

/// <summary>An application that the player has sent. It counts for a day.</summary>
public sealed record UserGuildRequestedData(int Timestamp, string Guild_Id)
{
    public UserGuildRequestedData(MsgUserGuildRequest? msg) : this(msg?.timestamp ?? 0, msg?.guild_id ?? "")
    {
    }

    public bool IsOverdate() => Timestamp + GuildConst.GUILD_APPLY_AND_RECOMMEND_SPREAD_CD < TimeUtil.Now;
}

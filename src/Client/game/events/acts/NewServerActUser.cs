using Corvel;
using ProtobufLibrary;
using ServerCommon;

public record NewServerActUser(int Act_ID, string Uid, string Name, int Level, long Score, long Fight_Power);

/// <summary>Somebody in a race. Rank 0 is none.</summary>
public sealed record NewServerActUserRank(int Act_ID, string Uid, string Name, int Level, long Score, long Fight_Power, int Rank)
    : NewServerActUser(Act_ID, Uid, Name, Level, Score, Fight_Power)
{
    public string GetRankInfo() => (NewServerActId)Act_ID switch
    {
        NewServerActId.ADVENTURE => Lang.Get("ADVENTURE_GROUND_NAME", "{param}", AdventureManager.GetAdventureStr((int)Score)),
        NewServerActId.PARTNER_ADVENTURE_RANK => Lang.Get("PARTNER_ADVENTURE_SCORE", "{score}", Score),
        _ => "",
    };
}

/// <summary>Somebody on the podium of a race.</summary>
public sealed class NewServerActUserProvider : OtherHero, IRankUser
{
    public NewServerActUserProvider(NewServerActUserRank user, MsgProvideRankData look)
    {
        Rank_User = user;
        Dress(look.equip_data, look.wings_data, look.fashion_attire_data);
    }

    public NewServerActUserRank Rank_User { get; }

    public string GetUid() => Rank_User.Uid;
    public int GetRank() => Rank_User.Rank;
    public int GetLevel() => Rank_User.Level;
    public string GetName() => Rank_User.Name;
    public override string GetFace() => TownsfolkConfig.Manager.GetFace(Rank_User.Name);
    public string GetRankInfo() => Rank_User.GetRankInfo();
    public bool IsArena() => false;
    public AvatarResManager GetAvatarResManager() => Avatar_ResManager;
    public string GetProgressIcon() => "";
}

using Corvel;
using ProtobufLibrary;
using ServerCommon;

/// <param name="Rank">From 1; 0 for somebody who is not on the list.</param>
public sealed record RankUser(RankEntryType Rank_Type, int Rank, string Uid, string Name, int Level, long Score, long Fight_Power)
{
    public RankEntryConfig? Config => RankEntryConfig.Get((int)Rank_Type);

    public string GetRankInfo() => Config?.progress_desc.Replace("{param}", Rank_Type switch
    {
        RankEntryType.FIGHT_POWER => FightPowerUtil.FormatFightPower(Score, 2, false),
        RankEntryType.ADVENTURE => $"{Score}", // a stage's number, not an amount
        _ => NumberText.Of(Score),
    }) ?? "";
}

/// <summary>One of the first three, with his dress.</summary>
public sealed class RankUserProvider : OtherHero, IRankUser
{
    public RankUserProvider(RankUser user, MsgProvideRankData look)
    {
        Rank_User = user;
        Dress(look.equip_data, look.wings_data, look.fashion_attire_data);
    }

    public RankUser Rank_User { get; }

    public string GetUid() => Rank_User.Uid;
    public int GetRank() => Rank_User.Rank;
    public int GetLevel() => Rank_User.Level;
    public string GetName() => Rank_User.Name;
    public override string GetFace() => TownsfolkConfig.Manager.GetFace(Rank_User.Name);
    public string GetRankInfo() => Rank_User.GetRankInfo();
    public bool IsArena() => false;
    public AvatarResManager GetAvatarResManager() => Avatar_ResManager;
    public string GetProgressIcon() => Rank_User.Config?.progress_icon ?? "";
}

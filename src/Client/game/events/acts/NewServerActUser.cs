/*
 * Describes a player in a race and turns the score into the text for that race. The meaning of the
 * score depends on Act_ID, so GetRankInfo picks the wording by it.
 */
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

/// <summary>
/// Gives the podium a figure with the player's look. The score text still comes from the ranking
/// entry, so both read the same.
/// </summary>
public sealed class NewServerActUserProvider(NewServerActUserRank user, MsgProvideRankData look) : PodiumHero(user.Uid, user.Name, user.Level, user.Rank, look)
{
    public override string GetRankInfo() => user.GetRankInfo();
}

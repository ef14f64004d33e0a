/*
 * Joins a ranking entry to the look of its player: the constructor stores the entry and dresses
 * the hero at once, and the getters answer IRankUser from those fixed values. Subclasses add the
 * rank text.
 */
using Corvel;
using ProtobufLibrary;

/// <summary>One of the first three of a ranking, with his dress.</summary>
public abstract class PodiumHero : OtherHero, IRankUser
{
    readonly string _uid, _name;
    readonly int _rank, _level;

    protected PodiumHero(string uid, string name, int level, int rank, MsgProvideRankData look)
    {
        (_uid, _name, _level, _rank) = (uid, name, level, rank);
        Dress(look.equip_data, look.wings_data, look.fashion_attire_data);
    }

    public string GetUid() => _uid;
    public string GetName() => _name;
    public int GetLevel() => _level;
    public int GetRank() => _rank;
    /// <summary>
    /// Found by name, not read from the look message.
    /// </summary>
    public override string GetFace() => TownsfolkConfig.Manager.GetFace(_name);
    public bool IsArena() => false;
    public AvatarResManager GetAvatarResManager() => Avatar_ResManager;
    public abstract string GetRankInfo();
    public virtual string GetProgressIcon() => "";
}

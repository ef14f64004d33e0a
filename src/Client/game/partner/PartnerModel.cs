/*
 * Holds one partner's stars and fragments beside his config row, and works out from them what he
 * can afford and what he adds to the book. Unpack overwrites the model in place, so Partner_Dic
 * and Have_Partner_Dic, which share it, both see a new star.
 */
using ProtobufLibrary;

/// <summary>What the player has of one partner. Each new list replaces all of them: don't keep one.</summary>
public sealed class PartnerModel
{
    public int Partner_Id { get; private set; }

    /// <summary>Below 0 while there are only footprints.</summary>
    public int Star_Level { get; private set; }
    public int Fragment { get; private set; }
    public PartnerConfig? Config { get; private set; }

    public int Quality => Config?.quality ?? 0;
    public bool IsCombined => Star_Level >= 0;
    public bool CanCombine => !IsCombined && Affords(0);
    public bool CanUpStar => IsCombined && Affords(Star_Level + 1);

    /// <summary>
    /// Config is null for an id without a row; Quality and the book values then fall back on 0.
    /// </summary>
    public void Unpack(MsgPartner data) =>
        (Partner_Id, Star_Level, Fragment, Config) = (data.partner_id, data.star_level, data.fragment, PartnerConfig.Get(data.partner_id));

    public int GetBookAddAttack() => Rated(Config?.picture_add_atk);
    public int GetBookAddDefense() => Rated(Config?.picture_add_def);
    public int GetBookAddHp() => Rated(Config?.picture_add_hp);
    public int GetBookAddSpeed() => Rated(Config?.picture_add_speed);
    public int GetBookPercentAddAttack() => Rated(Config?.picture_add_atk_percent);
    public int GetBookPercentAddDefense() => Rated(Config?.picture_add_def_percent);
    public int GetBookPercentAddHp() => Rated(Config?.picture_add_hp_percent);

    /// <summary>
    /// Without a row for that star the comparison with null is false, so nobody rises past the last
    /// one. If star 4 costs 50, then 50 fragments are enough and 49 are not.
    /// </summary>
    bool Affords(int star) => Fragment >= PartnerStarConfig.Manager.GetStarConfig(Quality, star)?.fragment;

    int Rated(int? value) => IsCombined ? PartnerStarPictureRateConfig.Manager.GetRealAttr(value ?? 0, Star_Level) : 0;
}

/// <summary>The level that all partners share.</summary>
public sealed class PartnerInfo
{
    public int Level { get; private set; }

    public void Unpack(MsgPartnerInfo data) => Level = data.level;
}

/*
 * Maps the farm's config tables to typed rows and holds the crop that the rows describe. Prices,
 * level strengths and bed counts are read by the farm's requests, while Crop uses the crop tables
 * to draw what grows, how long it takes and what it yields.
 */
using System.Linq;
using Corvel;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>
/// A row gives the strength of a farm at that level, and the price and time of going on to the
/// next.
/// </summary>
[Table("cfg_farm_level")]
sealed class FarmLevelRow : Row<FarmLevelRow>
{
    [Col(1)] public string cost_thing { get; set; } = "";
    [Col(2)] public int speed { get; set; }
    [Col(3)] public int hp { get; set; }
    [Col(4)] public int attack { get; set; }
    [Col(5)] public int defense { get; set; }
    [Col(6)] public int upgrade_time { get; set; }
}

/// <summary>
/// By farm level. The count is the highest bed number allowed, not the number of beds added.
/// </summary>
[Table("cfg_farm_unlock_land")]
sealed class OpenBedsRow : Row<OpenBedsRow>
{
    [Col(1)] public int unlock_land_count { get; set; }
}

[Table("cfg_farm_land_level")]
sealed class BedLevelRow : Row<BedLevelRow>
{
    [Col(1)] public string cost_thing { get; set; } = "";
}

/// <summary>
/// The value is for one bed level and is multiplied by the level of the bed.
/// </summary>
[Table("cfg_farm_land_level_prop")]
sealed class BedBonusRow : Row<BedBonusRow>
{
    [Col(0)] public int farm_land_index { get; set; }
    [Col(1)] public GameProperty prop_type { get; set; }
    [Col(2)] public int prop_value { get; set; }
}

/// <summary>
/// By the number of the hire: row 1 prices the first sprite hired, in nectar.
/// </summary>
[Table("cfg_farm_recruit_sprite")]
sealed class HireRow : Row<HireRow>
{
    [Col(1)] public int consume { get; set; }
}

/// <summary>
/// By the number of the paid sowing that day. Beyond the last row, Sow goes on asking the last
/// row's price.
/// </summary>
[Table("cfg_farm_crop_super_refresh_cost")]
sealed class SowingPriceRow : Row<SowingPriceRow>
{
    [Col(1)] public string cost_thing { get; set; } = "";
}

[Table("cfg_farm_crop")]
sealed class CropRow : Row<CropRow>
{
    [Col(1)] public ThingType thing_type { get; set; }
    [Col(2)] public int thing_id { get; set; }
    [Col(3)] public int base_time { get; set; }
}

[Table("cfg_farm_crop_reward")]
sealed class CropYieldRow : Row<CropYieldRow>
{
    [Col(1)] public CropType crop_type { get; set; }
    [Col(2)] public int crop_level { get; set; }
    [Col(3)] public int thing_count { get; set; }
}

/// <summary>
/// Weights count against each other, not out of a fixed sum.
/// </summary>
[Table("server/farm_crops")]
sealed class CropChanceRow : Row<CropChanceRow>
{
    [Col(0)] public CropType crop_type { get; set; }
    [Col(1)] public int weight { get; set; }
    /// <summary>While this is closed to the owner, wood grows in its place.</summary>
    [Col(2)] public FunctionType needs { get; set; }
    /// <summary>Townsfolk grow it, and come for it.</summary>
    [Col(3)] public bool common { get; set; }
}

[Table("server/farm_crop_levels")]
sealed class CropLevelChanceRow : Row<CropLevelChanceRow>
{
    [Col(0)] public int crop_level { get; set; }
    [Col(1)] public int weight { get; set; }
}

[Table("Pay/cfg_iap_farm_shop")]
sealed class FarmOfferRow : Row<FarmOfferRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public int iap_id { get; set; }
    [Col(2)] public string rewards { get; set; } = "";
}

/// <summary>What stands on a bed. The default is nothing.</summary>
readonly record struct Crop(CropType Type, int Level)
{
    public bool Stands() => Type != CropType.NONE;

    /// <summary>
    /// A crop without a row, such as an empty bed, is not common.
    /// </summary>
    public bool IsCommon() => CropChanceRow.Find((int)Type)?.common == true;

    /// <summary>For one sprite at the plain speed.</summary>
    public int Seconds() => CropRow.Get((int)Type).base_time * Level;

    public Thing Yield()
    {
        // The lambda needs this copy, as a struct's lambda cannot capture this. First throws if no
        // yield row has the crop's type and level, so each pair that can be drawn needs one.
        var (crop, row) = (this, CropRow.Get((int)Type));
        return new(row.thing_type, row.thing_id, CropYieldRow.All.First(x => x.crop_type == crop.Type && x.crop_level == crop.Level).thing_count);
    }

    /// <summary>
    /// The kind is drawn first and swapped for wood afterwards, so a closed crop's weight falls to
    /// wood: with wood at 60 and a closed crop at 40, wood always grows. The level is drawn apart
    /// from the kind.
    /// </summary>
    public static Crop Draw(Player owner)
    {
        var kind = Draws.One(CropChanceRow.All.Where(x => x.common || !owner.IsTownsfolk), x => x.weight);
        var is_open = kind.needs == FunctionType.NONE || owner.Has(kind.needs);
        return new(is_open ? kind.crop_type : CropType.CROP_TYPE_WOOD, Draws.One(CropLevelChanceRow.All, x => x.weight).crop_level);
    }
}

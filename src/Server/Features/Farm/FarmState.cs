using System.Collections.Generic;
using System.Linq;
using System.Text.Json.Serialization;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>All of a farm that no visitor can change.</summary>
sealed class FarmState : TimedGrowth
{
    public const string WAKE = "farm";
    public const int FIRST_SPRITES = 2;
    const int FIRST_HAMMOCKS = 3, LEVELS_FOR_A_HAMMOCK = 3, TOWNSFOLK_POWER = 40, POWER_FOR_A_CROP_LEVEL = 2;

    public sealed record Pick(Crop Crop, bool Is_Own);

    /// <summary>0 until the farm opens.</summary>
    public int Level { get; set; }

    /// <summary>The levels of the open beds.</summary>
    public SortedDictionary<int, int> Beds { get; set; } = [];

    public Dictionary<FarmResourceType, long> Supplies { get; set; } = [];
    public int Hired { get; set; }
    public int Power { get; set; }

    /// <summary>The last day on which the power was filled up.</summary>
    public int Rested { get; set; }

    /// <summary>Picked and not yet paid.</summary>
    public List<Pick> Basket { get; set; } = [];

    /// <summary>When he last had his farm before him.</summary>
    public int Last_Look { get; set; }

    [JsonIgnore] public int Sprites => FIRST_SPRITES + Hired;
    [JsonIgnore] public int Hammocks => FIRST_HAMMOCKS + (Level - 1) / LEVELS_FOR_A_HAMMOCK;

    protected override string Wake => WAKE;

    public int PowerOf(Player owner) => owner.IsTownsfolk ? TOWNSFOLK_POWER : Power;

    public void Rest(int day)
    {
        if (day > Rested) (Power, Rested) = (int.Max(Power, Picking.FULL_POWER), day);
    }

    /// <summary>A crop tires the sprites of the day on which it was picked, however late that is settled.</summary>
    public void Tire(Crop crop, int day)
    {
        Rest(day);
        if (day == Rested) Power = int.Max(0, Power - POWER_FOR_A_CROP_LEVEL * crop.Level);
    }

    public MsgUserFarmInfo Describe(Player owner) => new()
    {
        power = PowerOf(owner),
        farm_level = Level,
        elf_count = Sprites,
        elf_vacancy = int.Max(0, Hammocks - Sprites),
        finish_upgrade_time = Finish_Time,
        upgrade_state = IsRunning ? FarmUpgradeState.UPGRADING : FarmUpgradeState.NONE,
        custom_refresh_times = Sowing.Today(owner).Free,
        super_refresh_times = Sowing.Today(owner).Paid,
        recruit_times = Hired,
        last_advertisement_time = Last_Advert,
        bought_supplies = [.. Farm.SuppliesOf(owner)],
    };

    public List<MsgUserFarmLand> DescribeBeds() => [.. Beds.Keys.Select(DescribeBed)];

    public MsgUserFarmLand DescribeBed(int bed) => new() { farm_land_index = bed, farm_land_level = Beds[bed] };

    public MsgUserFarmBaseInfo DescribeLevels() =>
        new() { farm_level = Level, farm_land_info = string.Join('|', Beds.Select(x => $"{Thing.Text(x.Key)}#{Thing.Text(x.Value)}")) };

    /// <summary>The client's attributes follow this push alone.</summary>
    public void TellLevels(Player owner) => owner.Push(ProcDefination.UserFarmBaseInfo, DescribeLevels());

    public void TellRecord(Player owner) => owner.Push(ProcDefination.FarmLevelUpgradeFinish, Describe(owner));

    protected override void Finish(Player owner)
    {
        Level = int.Min(Level + 1, FarmLevelRow.All.Count);
        owner.Did(Deed.FarmLevel);
        TellRecord(owner);
        TellLevels(owner);
    }

    /// <summary>An end has told of itself.</summary>
    protected override void Tell(Player owner)
    {
        if (IsRunning) TellRecord(owner);
    }
}

/*
 * Holds what the server tells of a fish in the aquarium and of a kind in the book. Each object is
 * filled through Unpack, by its constructor and by later messages alike. Names, limits and worth
 * are worked out on request from the config row of the Id, and the price also from the tech sums.
 */
using System;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>A fish in the aquarium.</summary>
public sealed class FishModel
{
    public FishModel(MsgUserFish msg) => Unpack(msg);

    public int Id { get; private set; }
    public float Weight { get; private set; }
    /// <summary>Where the weight lies in the range of its kind, from 0 to 1.</summary>
    public float Percent { get; private set; }
    public int Feed_Num { get; private set; }
    public string Name => FishConfig.Get(Id)?.name ?? "";

    public void Unpack(MsgUserFish msg)
    {
        (Id, Weight, Percent, Feed_Num) = (msg.id, msg.weight, msg.percent, msg.feed_num);
        // What a fish gives to the hero rests on weight and percent, so each unpacking marks the
        // book dirty, the one in the constructor too.
        FishManager.Instance.AddBookDirty();
    }

    /// <summary>In shells.</summary>
    public int Price => FishConst.SalePrice(FishConfig.Get(Id)?.shell ?? 0, Percent, FishManager.Instance.GetTechEffect(FishTechEffectType.ADD_SELL_FISH_PRICE, 1));

    /// <summary>
    /// Without a config row the comparison is with null and gives false; the same holds for the
    /// weight below.
    /// </summary>
    public bool ReachMaxFeedNum() => Feed_Num >= FishConfig.Get(Id)?.feed_num;

    public bool ReachMaxWeight() => Weight >= FishConfig.Get(Id)?.weight_range[1];

    /// <summary>What it gives to the hero; rates in ten-thousandths.</summary>
    public int GetBookAddValue(GameProperty property) => MathUtil.CompareTo(Weight, 0) > 0 && FishBookAttributeConfig.Get(Id) is { } row
        ? Math.Max(0, FishBookAttributeConfig.WeightModifyBookAdd(row.GetProperty(property), Percent)) : 0;
}

/// <summary>A kind of fish that was caught at least once.</summary>
public sealed class FishBookModel
{
    const int KILOGRAM = 1000;

    public FishBookModel(MsgUserFishBook msg) => Unpack(msg);

    public int Id { get; private set; }
    public float Record_Max_Weight { get; private set; }
    public float Record_Max_Weight_Percent { get; private set; }
    public int Gain_Num { get; private set; }
    public int Is_Unlock_Rewarded { get; private set; }
    public bool Can_Get_Unlock_Reward => Is_Unlock_Rewarded < 1;
    public string Name => FishConfig.Get(Id)?.name ?? "";

    /// <param name="weight">In grams.</param>
    public static string GetWeightDesc(float weight, int decimal_num)
    {
        // The unit is chosen by the unrounded weight: 999 stays in grams, 1000 becomes 1 kilogram.
        // With one decimal, 2250 is shown as 2.2, since Math.Round takes a tie to the even digit.
        var in_grams = MathUtil.CompareTo(weight, KILOGRAM) < 0;
        var number = NumberText.Of(Math.Round(in_grams ? weight : weight / (double)KILOGRAM, decimal_num));
        return in_grams ? Lang.Get("FISH_WEIGH_G", "{weight}", number) : Lang.Get("FISH_WEIGH_KG", "{weight}", number);
    }

    public void Unpack(MsgUserFishBook msg)
    {
        (Id, Gain_Num, Is_Unlock_Rewarded) = (msg.id, msg.gain_num, msg.is_unlock_rewarded);
        (Record_Max_Weight, Record_Max_Weight_Percent) = (msg.record_max_weight, msg.record_max_weight_percent);
    }
}

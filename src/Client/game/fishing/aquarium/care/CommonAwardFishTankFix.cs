/*
 * Turns an award claim type into its claim object, whose OnClaim has FishManager fix the tank's
 * level and passes the success callback on. CommonAwardFactory.Create knows FishTankFix alone and
 * throws for other types.
 */
using System;
using System.Collections.Generic;

/// <summary>What an aquarium above the first level brings when it is set back.</summary>
public sealed class CommonAwardFishTankFix(CommonAwardClaimType type, string content, List<ThingBase> thing_list) : CommonAwardClaimData(type, content, thing_list)
{
    public override void OnClaim(Action on_success) => FishManager.Instance.FixTankLevel(on_success, null);
}

public static class CommonAwardFactory
{
    public static CommonAwardClaimData Create(CommonAwardClaimType type, string content, List<ThingBase> thing_list) => type switch
    {
        CommonAwardClaimType.FishTankFix => new CommonAwardFishTankFix(type, content, thing_list),
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, null),
    };
}

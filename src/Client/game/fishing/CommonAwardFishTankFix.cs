using System;
using System.Collections.Generic;

// AWAITS(fishing): answers constants
/// <summary>What the fish left when their tank broke. It is fetched with the repair.</summary>
public sealed class CommonAwardFishTankFix(CommonAwardClaimType type, string content, List<ThingBase> thing_list) : CommonAwardClaimData(type, content, thing_list)
{
    public override void OnClaim(Action on_success) { }
}

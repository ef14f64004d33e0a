using System;
using System.Collections.Generic;

public enum CommonAwardClaimType { FishTankFix = 1 }

/// <summary>Something to be fetched, and how that is done.</summary>
public abstract class CommonAwardClaimData(CommonAwardClaimType type, string content, List<ThingBase> thing_list)
{
    public CommonAwardClaimType Type { get; } = type;
    public string Content { get; } = content;
    public List<ThingBase> Thing_List { get; } = thing_list;

    /// <summary>Calls back when it has worked.</summary>
    public abstract void OnClaim(Action on_success);
}

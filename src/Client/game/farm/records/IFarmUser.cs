using System;
using System.Collections.Generic;

namespace ServerCommon;

/// <summary>The farm that a window works on: the player's own, or one that he visits.</summary>
public interface IFarmUser
{
    /// <summary>The owner's.</summary>
    string GetUid();

    /// <summary>-1 for a land that is locked.</summary>
    int GetFarmLandLevel(int farm_land_index);

    FarmLandCollect? GetLandCollect(int land_index);

    /// <summary>Fills the list anew with the contests that still run.</summary>
    void GetLandCollects(List<FarmLandCollect> land_collects);

    /// <summary>Only one that can be picked.</summary>
    FarmCrop? GetLandCrop(int land_index);

    /// <summary>The factor that the owner's power gives his sprites.</summary>
    float GetPowerParam();

    /// <summary>The owner's.</summary>
    int GetIdleSprite();

    /// <summary>The player's new total on that land; 0 calls them home.</summary>
    void CollectCrop(string target_uid, int land_index, int sprite_count, Action? success_callback);

    /// <summary>The player visits, and has sprites on another land of this farm.</summary>
    bool IsCollectingInNeghbor(int farm_land_index);
}

/*
 * Stands between the interface and the open tank scene. FishSceneTank calls Open and Close, and
 * between them questions go to the scene and sales remove fish from it. With no scene open, the
 * questions answer false or a zero position.
 */
using System.Numerics;
using Corvel;
using Vantrel;

/// <summary>What the interface may ask about the swimming fish. Takes a sold one out of the water.</summary>
public sealed class FishSwimManager : GameSingleton<FishSwimManager>, IGameSingleton
{
    FishSceneTank? _tank_scene;
    int _drop_bait_unique_id;

    public void Open(FishSceneTank tank_scene)
    {
        // Detaches the handler of an earlier opening, so that OnSold is not attached twice.
        Close();
        _tank_scene = tank_scene;
        ClientEventManager.Instance.Attach(ClientEventDef.FISH_SELL_FISH, OnSold);
    }

    public void Close()
    {
        _tank_scene = null;
        ClientEventManager.Instance.Detach(ClientEventDef.FISH_SELL_FISH, OnSold);
    }

    public bool IsFishExist(int fish_id) => _tank_scene?.GetTankFish(fish_id) is not null;

    public bool IsFishInEatArea(int fish_id) => _tank_scene?.InEatArea(fish_id) == true;

    public Vector2 GetScreenPostion(int fish_id) => _tank_scene?.GetScreenPostion(fish_id) ?? default;

    /// <summary>
    /// The first id after Clear is 1. Closing the tank does not reset the count.
    /// </summary>
    public int GenerateFeedBaitUniqueId() => ++_drop_bait_unique_id;

    public void Clear() => _drop_bait_unique_id = 0;

    void OnSold(object? data)
    {
        if (data is int fish_id) _tank_scene?.RemoveFish(fish_id);
    }
}

/*
 * Gives a fish its habits as small objects with two hooks. TankFishPath calls OnCheck through the
 * fish when it turns, and TankFish calls OnUpdate on the speed timer every update. TankSwimFactory
 * chooses the class, and a type without one gets the base, which does nothing.
 */
using Corvel;

public enum FishSwimType { SET_TARGET = 1, SPEED_TIMER = 2, RAND_PATH = 3 }

/// <summary>A habit of one swimming fish.</summary>
public class FishSwimBaseComponent(FishSwimType swim_type, TankFish tank_fish)
{
    protected readonly TankFish _tank_fish = tank_fish;

    public FishSwimType Swim_Type => swim_type;

    /// <summary>When the fish turns.</summary>
    public virtual void OnCheck() { }

    public virtual void OnUpdate(float delta_time) { }
}

public sealed class FishSwimRandPath(TankFish tank_fish) : FishSwimBaseComponent(FishSwimType.RAND_PATH, tank_fish)
{
    /// <summary>
    /// Runs after the direction has changed, because UpdateTankPath chooses the starting end by it.
    /// </summary>
    public override void OnCheck() => _tank_fish.Fish_Path.UpdateTankPath();
}

/// <summary>Another speed every 20 to 40 seconds.</summary>
public sealed class FishSwimSpeedTimer : FishSwimBaseComponent
{
    /// <summary>
    /// Despite its name, _start_time is the time elapsed since the last reset, in seconds like
    /// _duration.
    /// </summary>
    float _start_time, _duration;

    /// <summary>
    /// Only the timer starts here, so a fish keeps its first speed until the first stretch ends.
    /// </summary>
    public FishSwimSpeedTimer(TankFish tank_fish) : base(FishSwimType.SPEED_TIMER, tank_fish) => ResetTimer();

    public override void OnUpdate(float delta_time)
    {
        _start_time += delta_time;
        if (_start_time < _duration) return;
        _tank_fish.RandSpeed();
        ResetTimer();
    }

    /// <summary>
    /// A draw of 130 gives 26 seconds.
    /// </summary>
    void ResetTimer() => (_start_time, _duration) = (0, MathUtil.Random(100, 200) / 5f);
}

public static class TankSwimFactory
{
    public static FishSwimBaseComponent Create(FishSwimType swim_type, TankFish tank_fish) => swim_type switch
    {
        FishSwimType.RAND_PATH => new FishSwimRandPath(tank_fish),
        FishSwimType.SPEED_TIMER => new FishSwimSpeedTimer(tank_fish),
        _ => new(swim_type, tank_fish),
    };
}

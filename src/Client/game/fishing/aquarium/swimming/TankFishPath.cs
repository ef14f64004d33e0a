using System;
using System.Numerics;
using Corvel;

public static class TankFishUtil
{
    public const float MIN_Z = -0.4f, MAX_Z = 0.35f;

    public static float RandFishZ() => MathUtil.Random((int)(MIN_Z * TankPosition.PER_UNIT), (int)(MAX_Z * TankPosition.PER_UNIT)) / TankPosition.PER_UNIT;

    public static float GetScaleByZ(float z) => float.Clamp(MathF.Round((z - MIN_Z) / (MAX_Z - MIN_Z), 3), 0.8f, 1.5f);
}

/// <summary>Where a fish is and how it moves: along its lane to the far end, and back along another.</summary>
public sealed class TankFishPath
{
    public const int RIGHT = 1, LEFT = -1;
    /// <summary>The share of a lane that the cabinet's frame does not hide.</summary>
    const float IN_SIGHT = 0.65f;

    readonly TankFish _tank_fish;
    /// <summary>Units a second.</summary>
    readonly float _init_velocity = MathUtil.Random(10, 40) / 100f;
    float _velocity;

    /// <summary>It begins where it is seen, so that the aquarium opens with all its fish.</summary>
    public TankFishPath(TankFish tank_fish)
    {
        (_tank_fish, _velocity) = (tank_fish, _init_velocity);
        var lane = UpdateTankPath();
        var x = float.Lerp(lane.Start_Pos.X, lane.End_Pos.X, TankPathManager.Instance.RandPlace());
        Cur_Pos = new(IN_SIGHT * x / TankPosition.PER_UNIT, lane.y, TankFishUtil.RandFishZ());
        Scale = TankFishUtil.GetScaleByZ(Cur_Pos.Z);
        Direction = Cur_Pos.X < 0 ? RIGHT : LEFT; // the long way, or all would be behind the frame at once
    }

    public Vector3 Start_Pos { get; private set; }
    public Vector3 End_Pos { get; private set; }
    public Vector3 Cur_Pos { get; private set; }
    public int Direction { get; private set; } = RIGHT;
    public float Scale { get; }

    /// <summary>Jumps to the near end of any lane.</summary>
    public TankPath UpdateTankPath()
    {
        var lane = TankPathManager.Instance.RandTankPath();
        var (left, right) = (lane.Start_Pos.ConvertToVector(), lane.End_Pos.ConvertToVector());
        (Start_Pos, End_Pos) = Direction == RIGHT ? (left, right) : (right, left);
        Cur_Pos = Start_Pos;
        return lane;
    }

    public void UpdateDirection(int direction)
    {
        if (direction == Direction) return;
        Direction = direction;
        _tank_fish.GetSwimComponent(FishSwimType.RAND_PATH)?.OnCheck();
    }

    /// <summary>Of its first speed, so that changes never pile up.</summary>
    public void SetPace(float factor) => _velocity = _init_velocity * factor;

    public void OnUpdate(float delta_time)
    {
        if (Cur_Pos.X > End_Pos.X) UpdateDirection(LEFT);
        else if (Cur_Pos.X < Start_Pos.X) UpdateDirection(RIGHT);
        Cur_Pos += new Vector3(_velocity * Direction * delta_time, 0, 0);
    }
}

using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Vantrel;

/// <summary>In hundredths of a unit.</summary>
public readonly record struct TankPosition(int X, int Y, int Z)
{
    public const float PER_UNIT = 100;

    public Vector3 ConvertToVector() => new Vector3(X, Y, Z) / PER_UNIT;
}

/// <summary>A lane, from left to right.</summary>
public sealed record TankPath(int Id, TankPosition Start_Pos, TankPosition End_Pos)
{
    public float y => End_Pos.Y / TankPosition.PER_UNIT;
}

/// <summary>The lanes of the aquarium. They are laid out once, and outlast a restart.</summary>
public sealed class TankPathManager : GameSingleton<TankPathManager>, IGameSingleton
{
    /// <summary>Between the markers, which carry no lane themselves.</summary>
    const int GAPS = 100;

    // Chance alone piles the fish upon one another. Steps by these two numbers fill a square evenly.
    const float STEP_ALONG = 0.7549f, STEP_UP = 0.5698f;

    float _along = MathUtil.Random(0, 100) / 100f, _up = MathUtil.Random(0, 100) / 100f;

    public Dictionary<int, TankPath> Tank_Path_Map { get; } = [];

    public void InitTankPathMap(int left_x, int right_x, int top_y, int bottom_y)
    {
        if (Tank_Path_Map.Count > 0) return;
        var step = (top_y - bottom_y) / GAPS;
        for (var id = 1; id < GAPS; id++) Tank_Path_Map[id] = new(id, new(left_x, bottom_y + step * id, 0), new(right_x, bottom_y + step * id, 0));
    }

    public TankPath RandTankPath() => Tank_Path_Map[1 + (int)(Next(ref _up, STEP_UP) * (GAPS - 1))];

    /// <summary>From 0, the left end of a lane, to 1.</summary>
    public float RandPlace() => Next(ref _along, STEP_ALONG);

    public void Clear() { }

    static float Next(ref float at, float step) => at = (at + step) % 1;
}

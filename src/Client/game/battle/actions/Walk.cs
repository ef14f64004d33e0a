using System.Numerics;
using Engine;

/// <summary>A figure's straight way to a point. It takes the same time however far it is.</summary>
sealed class Walk(Transform walker, Vector3 destination, float seconds)
{
    /// <summary>Six sixtieths are a tenth, in spite of rounding.</summary>
    const float TOLERANCE = 0.0001f;

    readonly Vector3 _start = walker.Position;
    float _gone;

    /// <summary>There is no way to speak of.</summary>
    public bool Is_Needless => Vector3.DistanceSquared(_start, destination) <= 0.01f;

    public static Vector3 Direction(Vector3 way) => way.Length() > 0.00001f ? Vector3.Normalize(way) : Vector3.Zero;

    /// <summary>True when it is there.</summary>
    public bool Step(float dt)
    {
        _gone += dt;
        var arrived = Is_Needless || _gone >= seconds - TOLERANCE;
        walker.Position = arrived ? destination : Vector3.Lerp(_start, destination, _gone / seconds);
        return arrived;
    }
}

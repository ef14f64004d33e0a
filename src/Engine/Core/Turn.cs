using System;
using System.Numerics;

namespace Engine;

public static class Turn
{
    public static Quaternion FromAngles(Vector3 degrees) => throw new NotImplementedException();

    /// <summary>Every angle from 0 to 360.</summary>
    public static Vector3 ToAngles(Quaternion q) => throw new NotImplementedException();

    /// <summary>Rotates one direction onto another; half turns go about y.</summary>
    public static Quaternion Between(Vector3 from, Vector3 to) => throw new NotImplementedException();
}

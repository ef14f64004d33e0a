using System;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace Engine;

/// <summary>Turns in degrees: about z first, then x, then y.</summary>
public static class Turn
{
    const float Degree = MathF.PI / 180;

    public static Quaternion FromAngles(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Degree, degrees.X * Degree, degrees.Z * Degree);

    /// <summary>Every angle from 0 to 360.</summary>
    public static Vector3 ToAngles(Quaternion q)
    {
        var up = 2 * (q.W * q.X - q.Y * q.Z); // sine of the angle about x
        float x, y, z;
        if (MathF.Abs(up) > 0.99999f)
        {
            // looking straight up or down, y and z turn about the same axis: all of it counts as y
            x = MathF.CopySign(MathF.PI / 2, up);
            y = 2 * MathF.Atan2(q.Y, q.W);
            z = 0;
        }
        else
        {
            x = MathF.Asin(up);
            y = MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
            z = MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        }
        return Wrap(new Vector4(x, y, z, 0) / Degree).AsVector3();
    }

    /// <summary>Rotates one direction onto another; half turns go about y.</summary>
    public static Quaternion Between(Vector3 from, Vector3 to)
    {
        if (from.LengthSquared() == 0 || to.LengthSquared() == 0) return Quaternion.Identity;
        from = Vector3.Normalize(from);
        to = Vector3.Normalize(to);
        var same = Vector3.Dot(from, to);
        if (same > -0.99999f) return Quaternion.Normalize(new Quaternion(Vector3.Cross(from, to), 1 + same));
        var axis = Vector3.UnitY - from * from.Y; // the direction nearest to y that is square to both
        return new Quaternion(axis.LengthSquared() < 0.0001f ? Vector3.UnitZ : Vector3.Normalize(axis), 0);
    }

    /// <summary>Angles or a quaternion with nothing about x and y.</summary>
    internal static bool IsFlat(Vector4 turn) => turn.AsVector128().AsUInt64().ToScalar() == 0;

    /// <summary>
    /// A turn in the plane by 0 to 360 degrees, as nearly all are. Sine and cosine of the half angle come from two short
    /// polynomials: as exact as a float can be, exactly 0 where the picture stands upright, and in a third of the library's time.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static Quaternion AboutZ(float degrees)
    {
        float way = degrees * (1f / 360), bow = way - way * way;
        var sum = Vector4.MultiplyAddEstimate(new(0, 0, 0.024375486f, 0.038565614f), new(bow), new(0, 0, 0.20445623f, 0.2604347f));
        sum = Vector4.MultiplyAddEstimate(sum, new(bow), new(0, 0, 1.1155188f, 1.0652239f));
        sum = Vector4.MultiplyAddEstimate(sum, new(bow), new(0, 0, 3.14159f, 1.9999994f));
        sum = Vector4.MultiplyAddEstimate(sum, new(bow), new(0, 0, 3.1415927f, 1));
        return (sum * new Vector4(bow).WithElement(3, 1 - 2 * way)).AsQuaternion();
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static Vector4 Wrap(Vector4 degrees)
    {
        var all = degrees.AsVector128();
        all -= 360 * Vector128.Floor(all / 360);
        // the least bit below 0 is rounded to 360
        return Vector128.AndNot(all, Vector128.GreaterThanOrEqual(all, Vector128.Create(360f))).AsVector4();
    }
}

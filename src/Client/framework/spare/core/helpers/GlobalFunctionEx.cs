using System;
using System.Globalization;
using System.Linq;
using System.Numerics;
using System.Text;
using Corvel;
using Engine;

/// <summary>Vectors out of texts, elements by name, areas, and names cut to the room they have.</summary>
public static class GlobalFunctionEx
{
    /// <summary>Missing pieces are 0, further ones are not looked at; one that is no number is a format error.</summary>
    public static Vector2 SetV2ParamWithString(string? str, char separator) => new(Numbers(str, separator, 2));

    public static Vector3 SetV3ParamWithString(string? str, char separator) => new(Numbers(str, separator, 3));

    public static Vector4 SetV4ParamWithString(string? str, char separator) => new(Numbers(str, separator, 4));

    /// <summary>Cut to the room of <paramref name="show_count"/> wide letters, without white space.</summary>
    public static string OnGetLimitCharacters(string ss, int show_count)
    {
        var taken = new StringBuilder();
        var room = 2 * show_count;
        foreach (var letter in ss)
        {
            room -= letter > '\u00FE' ? 2 : 1;
            if (room <= 0) break;
            if (!char.IsWhiteSpace(letter)) taken.Append(letter);
        }
        return taken.ToString();
    }

    /// <summary>Tests a square, for all its name.</summary>
    public static bool PointIsInCircle(Vector3 origin_point, Vector3 target_point, float range) =>
        Math.Abs(origin_point.X - target_point.X) < range && Math.Abs(origin_point.Y - target_point.Y) < range;

    /// <summary>The area reaches from (x, y) to (z, w), counted from the origin.</summary>
    public static bool PointIsInRect(Vector3 origin_point, Vector3 target_point, Vector4 rect) =>
        origin_point.X + rect.X <= target_point.X && target_point.X <= origin_point.X + rect.Z
        && origin_point.Y + rect.Y <= target_point.Y && target_point.Y <= origin_point.Y + rect.W;

    /// <summary>By name or path: a direct hit first, then branch by branch.</summary>
    public static Transform? FindChild(Transform? parent, string childName) => parent?.FindRecursive(childName);

    public static T? FindChild<T>(Transform? parent, string childName) where T : class => FindChild(parent, childName)?.Get<T>();

    public static void CLog(string str) { }

    static float[] Numbers(string? str, char separator, int count)
    {
        var numbers = new float[count];
        if (string.IsNullOrEmpty(str)) return numbers;
        foreach (var (i, piece) in str.Split(separator).Take(count).Index())
            numbers[i] = float.Parse(piece, NumberStyles.Float, CultureInfo.InvariantCulture);
        return numbers;
    }
}

using System;
using System.Collections.Generic;
using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Corvel;
using Engine;

/// <summary>Small things that tables, dialogs and battles ask for everywhere. None of them throws over a malformed text.</summary>
public static partial class Utils
{
    const double EQUAL_PRECISION = 0.01;

    public static string[] Split(string source, char seperator) => source.Split(seperator);

    /// <summary>Pieces that are no whole numbers are left out.</summary>
    public static List<int> SplitInt(string? source, char seperator)
    {
        var numbers = new List<int>();
        foreach (var piece in source.AsSpan().Split(seperator))
            if (int.TryParse(source.AsSpan(piece), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)) numbers.Add(number);
        return numbers;
    }

    /// <summary>Pieces that are no numbers are left out.</summary>
    public static List<float> SplitFloat(string? source, char separator)
    {
        var numbers = new List<float>();
        foreach (var piece in source.AsSpan().Split(separator))
            if (float.TryParse(source.AsSpan(piece), NumberStyles.Float, CultureInfo.InvariantCulture, out var number)) numbers.Add(number);
        return numbers;
    }

    public static float DistanceSqr(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b);
    public static float DistanceSqrXY(Vector3 a, Vector3 b) => DistanceSqr(a.X, b.X) + DistanceSqr(a.Y, b.Y);
    public static float DistanceSqr(float a, float b) => (a - b) * (a - b);

    public static bool IsEqual(float a, float b) => Math.Abs(a - b) <= EQUAL_PRECISION;
    public static bool IsEqual(double a, double b) => Math.Abs(a - b) <= EQUAL_PRECISION;
    public static bool IsEqual(Vector2 a, Vector2 b) => IsEqual(a.X, b.X) && IsEqual(a.Y, b.Y);
    public static bool IsEqual(Vector3 a, Vector3 b) => IsEqual(a.X, b.X) && IsEqual(a.Y, b.Y) && IsEqual(a.Z, b.Z);

    /// <summary>The text without its tags.</summary>
    public static string FilterRichText(string input) => Tag().Replace(input, "");

    [GeneratedRegex("<[^<>]+>")]
    private static partial Regex Tag();

    public static void ClearAllChild(Transform? transform) => transform?.DestroyChildren();

    /// <summary>Where on the picture of its camera something stands, from 0 to 1; zero when no camera shows it.</summary>
    public static Vector3 GetViewportPoint(Transform? transform) =>
        transform is not null && GuideUtils.GetSourceCamera(transform) is { } camera ? camera.WorldToViewport(transform.Position) : Vector3.Zero;

    public static Vector3 GetPositionWithViewportPoint(LayerType layerType, Vector3 viewportPoint) =>
        LayerManager.Instance.GetCamera(layerType)?.ViewportToWorld(viewportPoint with { Z = 0 }) ?? Vector3.Zero;

    /// <summary>A public property by name: dialogs are opened with records that have no type of their own. Null where there is none.</summary>
    public static object? GetObjectValue(object? obj, string property_name) => obj?.GetType().GetProperty(property_name)?.GetValue(obj);

    public static void AddDicValue<TKey>(ref Dictionary<TKey, int> dictionary, TKey key, int value) where TKey : notnull =>
        AddDicValueTemp(ref dictionary, key, value);

    /// <summary>Adds to the total of a key.</summary>
    public static void AddDicValueTemp<TKey, TValue>(ref Dictionary<TKey, TValue> dictionary, TKey key, TValue value)
        where TKey : notnull where TValue : IAdditionOperators<TValue, TValue, TValue> =>
        dictionary[key] = dictionary.TryGetValue(key, out var total) ? total + value : value;
}

using System;

namespace Engine;

/// <summary>Numbered names from 0 to 31; cameras choose what they draw by them.</summary>
public static class Layers
{
    static readonly string?[] Names = new string?[32];

    public static void Set(int number, string name) => Names[number] = name;

    /// <summary>-1 for an unknown name.</summary>
    public static int Number(string name) => Array.IndexOf(Names, name);

    public static uint Mask(params string[] names)
    {
        var mask = 0u;
        foreach (var name in names)
            if (Number(name) is >= 0 and var number) mask |= 1u << number;
        return mask;
    }

    internal static void Reset() => Array.Clear(Names);
}

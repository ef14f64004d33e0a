using System;

namespace Engine;

/// <summary>Numbered names from 0 to 31; cameras choose what they draw by them.</summary>
public static class Layers
{
    public static void Set(int number, string name) => throw new NotImplementedException();

    /// <summary>-1 for an unknown name.</summary>
    public static int Number(string name) => throw new NotImplementedException();

    public static uint Mask(params string[] names) => throw new NotImplementedException();

    internal static void Reset() { }
}

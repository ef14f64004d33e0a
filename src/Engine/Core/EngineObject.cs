using System.Diagnostics.CodeAnalysis;
using System.Threading;

namespace Engine;

/// <summary>Anything with an identity that can be gone: objects, components, assets, packs.</summary>
public abstract class EngineObject
{
    static int last;

    public int Id { get; } = Interlocked.Increment(ref last);

    /// <summary>Destroyed or unloaded. References stay, but the thing is out of the world.</summary>
    internal bool Gone;
}

/// <summary>Gone is not null: held references are tested here.</summary>
public static class Alive
{
    public static bool IsAlive([NotNullWhen(true)] this EngineObject? o) => o is { Gone: false };

    public static T? OrNull<T>(this T? o) where T : EngineObject => o is { Gone: false } ? o : null;
}

namespace Engine;

/// <summary>The frame lists of all components: who starts, steps, and is destroyed when.</summary>
static class Life
{
    internal static void Reset() { }

    internal static void StartNew() { }

    internal static void EachFrame() { }

    internal static void LateFrame() { }

    internal static void FinishDestruction() { }

    internal static void DestroyAll() { }
}

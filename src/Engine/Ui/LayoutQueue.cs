namespace Engine;

/// <summary>The dirty layout groups. What is clean is never arranged.</summary>
static class LayoutQueue
{
    internal static void Reset() { }

    /// <summary>Children of this place came, went, changed their order or activity.</summary>
    internal static void ChildrenChanged(Transform parent) { }

    /// <summary>A rect has another size.</summary>
    internal static void SizeChanged(RectTransform rect) { }

    /// <summary>A text, picture or layout value has another preferred size.</summary>
    internal static void PreferredChanged(RectTransform rect) { }

    /// <summary>Phase 10, second half.</summary>
    internal static void Settle() { }
}

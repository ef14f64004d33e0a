using Engine;

namespace Corvel;

/// <summary>The pointer events of an object, listened to without a class of its own.</summary>
public sealed class UIEventTriggerListener : PointerEvents
{
    public static UIEventTriggerListener Get(GameObject go) => go.GetOrAdd<UIEventTriggerListener>();
}

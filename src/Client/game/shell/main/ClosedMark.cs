using Corvel;
using Engine;

/// <summary>The small lock on the button of a function that is still closed. It keeps its colours while the rest is grey.</summary>
public sealed class ClosedMark : Component
{
    public void Show(bool closed)
    {
        GameObject.SetActiveIfNeeded(closed);
        UIGray.RecoveryAll(Transform);
    }
}

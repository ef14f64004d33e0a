using Corvel;
using Engine;

/// <summary>The lock on the button of a function that is still closed. It keeps its colours while the rest is grey, and may have a text that tells what is missing.</summary>
public sealed class ClosedMark : Component
{
    /// <param name="condition">Empty: it is open.</param>
    public void Show(string condition)
    {
        GameObject.SetActiveIfNeeded(condition.Length > 0);
        if (GameObject.GetBelow<Label>(inactive: true) is { } text) text.Text = condition;
        UIGray.RecoveryAll(Transform);
    }
}

using Corvel;
using Engine;

/// <summary>A mark on a cell that comes and goes, such as the discount of a gift.</summary>
public sealed class QuickSymbol : Component
{
    public void SetActiveState(bool active) => GameObject.SetActiveIfNeeded(active);

    public void _OnSetActiveState(bool active) => SetActiveState(active);
}

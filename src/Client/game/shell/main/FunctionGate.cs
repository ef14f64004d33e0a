using Engine;
using ServerCommon;

/// <summary>On a button that leads to a function: grey, with its <see cref="ClosedMark"/>, while that is closed.</summary>
public sealed class FunctionGate : Component
{
    [Stored] public FunctionType Function;

    protected override void WhenStarted() => FuncUnlockManager.Instance.Register(Function, GameObject);

    protected override void WhenDestroyed() => FuncUnlockManager.Instance.Unregister(Function, GameObject);
}

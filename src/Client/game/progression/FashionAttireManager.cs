using System;

public sealed class FashionAttireManager : Vantrel.GameSingleton<FashionAttireManager>, Vantrel.IGameSingleton
{
    public void PullInfo(Action? action) => action?.Invoke();

    public void Clear() { }
}

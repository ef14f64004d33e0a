/*
 * Keeps no state, so PullInfo runs its callback at once and Clear has nothing to reset.
 */
using System;

public sealed class FashionSceneManager : Vantrel.GameSingleton<FashionSceneManager>, Vantrel.IGameSingleton
{
    public void PullInfo(Action? action) => action?.Invoke();

    public void Clear() { }
}

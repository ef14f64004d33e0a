/*
 * Holds no data and answers a pull at once, within the call, by running the callback if there is
 * one.
 */
using System;

// AWAITS(festivals): answers constants
public sealed class HoardManager : Vantrel.GameSingleton<HoardManager>, Vantrel.IGameSingleton
{
    public void PullData(int sub_festivity_id, Action? action) => action?.Invoke();

    public void Clear() { }
}

/*
 * Keeps one listener for each number and clears them in the order of their registration.
 */
using System.Collections.Generic;

namespace Corvel;

public interface IClearListener
{
    void Clear();
}

/// <summary>Numbered listeners that are cleared together.</summary>
public sealed class ClearManager : SingletonBehaviour<ClearManager>
{
    readonly OrderedDictionary<int, IClearListener?> clearListenerDic = [];

    public void RegisterListener(int type, IClearListener? value)
    {
        // Without this, Add would throw for a number in use. The new listener goes to the end of
        // the order.
        clearListenerDic.Remove(type);
        clearListenerDic.Add(type, value);
    }

    public void Clear()
    {
        // Listeners stay registered. One that registers another from its Clear makes this loop
        // throw.
        foreach (var listener in clearListenerDic.Values) listener?.Clear();
    }
}

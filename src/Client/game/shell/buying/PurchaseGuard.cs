using System.Collections.Generic;

/// <summary>One purchase in flight at a time: for the whole feature, or for each key where its goods can be bought side by side.</summary>
public sealed class PurchaseGuard
{
    readonly HashSet<string> _in_flight = [];

    public bool IsBusy(string key = "") => _in_flight.Contains(key);

    public bool TryStart(string key = "") => _in_flight.Add(key);

    public void End(string key = "") => _in_flight.Remove(key);

    public void Clear() => _in_flight.Clear();
}

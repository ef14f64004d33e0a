/*
 * Sums values in an array with the attribute's number as index. Ids outside it are ignored when
 * added and read as 0.
 */
using System;
using System.Collections.Generic;
using ServerCommon;

/// <summary>What one feature gives the hero, as tables hold it: rates are ten-thousandths.</summary>
sealed class PropertyTable
{
    /// <summary>
    /// One more than the maximum, so that the maximum is itself a valid index.
    /// </summary>
    readonly int[] _values = new int[(int)GameProperty.GAME_PROPERTY_MAX + 1];

    /// <summary>
    /// As uint a negative id becomes huge, so one comparison checks both ends.
    /// </summary>
    public int this[GameProperty property] => (uint)property < (uint)_values.Length ? _values[(int)property] : 0;

    public void Clear() => Array.Clear(_values);

    public void Add(GameProperty property, int value)
    {
        if ((uint)property < (uint)_values.Length) _values[(int)property] += value;
    }

    public void Add(IEnumerable<KeyValuePair<GameProperty, int>>? values)
    {
        foreach (var (property, value) in values ?? []) Add(property, value);
    }

    public void AddEach(IEnumerable<GameProperty> properties, int value)
    {
        foreach (var property in properties) Add(property, value);
    }
}

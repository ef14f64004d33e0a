using System;
using Corvel;
using ServerCommon;

/// <summary>An attribute that has changed, as it is shown.</summary>
public sealed class PropertyUpdateModel
{
    readonly string _right_text;

    public PropertyUpdateModel(GameProperty property, int value) =>
        (Property, Value, Is_Up, _right_text) = (property, Math.Abs((float)value), value >= 0, "");

    /// <param name="property">An attribute that is a rate.</param>
    /// <param name="value">A fraction; shown as a percentage.</param>
    public PropertyUpdateModel(GameProperty property, float value) =>
        (Property, Value, Is_Up, _right_text) = (property, (float)Math.Round(Math.Abs((double)value), 4) * 100, value >= 0, "%");

    public GameProperty Property { get; }
    public float Value { get; }
    public bool Is_Up { get; }

    public string GetLeftText() => Lang.Get(Property.ToString()) + (Is_Up ? " +" : " -");

    public string GetRightText() => _right_text;
}

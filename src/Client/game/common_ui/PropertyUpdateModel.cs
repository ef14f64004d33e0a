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

/// <summary>What has changed of the four large attributes.</summary>
public struct PropertyDamageNumberData
{
    public int Attack, Defense, Speed, HP;

    public void SetPropertyChangeNumber(GameProperty prop, int value)
    {
        switch (prop)
        {
            case GameProperty.SPEED: Speed = value; break;
            case GameProperty.HP: HP = value; break;
            case GameProperty.ATTACK: Attack = value; break;
            case GameProperty.DEFENSE: Defense = value; break;
        }
    }

    public readonly bool HadChange() => Attack != 0 || Defense != 0 || Speed != 0 || HP != 0;
}

/*
 * Accepts property changes, singly or as a list, under a parent transform; its methods do nothing
 * with them and return at once.
 */
using System.Collections.Generic;
using System.Numerics;
using Engine;

/// <summary>Numbers that float up.</summary>
public sealed class DamageNumberManager : Vantrel.GameSingleton<DamageNumberManager>, Vantrel.IGameSingleton
{
    public void PopPropertyNumbers(PropertyDamageNumberData change_data, Transform? parent) { }
    public void PopPropertyNumbers(List<PropertyUpdateModel> property_list, Transform? parent, Vector2 anchored_position) { }
    public void Clear() { }
}

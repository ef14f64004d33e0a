/*
 * Marks a class with a festival and stall id, and finds the marked subclass of a given base type
 * by reflection.
 */
using System;
using System.Reflection;

/// <summary>Says which festival a class dresses.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class FestivityAttribute(int festivity_id, int sub_festivity_id) : Attribute
{
    public int Festivity_Id => festivity_id;
    public int Sub_Festivity_Id => sub_festivity_id;
}

public static class FestivityAttributeService
{
    /// <summary>
    /// Both ids must match exactly; no match gives null. Only the base type's own assembly is
    /// searched, and the base type itself never counts. Each call scans the types again.
    /// </summary>
    public static Type? GetFestivityAttribute(Type base_type, int festivity_id, int sub_festivity_id) => Array.Find(base_type.Assembly.GetTypes(), x =>
        x.IsSubclassOf(base_type) && x.GetCustomAttribute<FestivityAttribute>() is { } mark && (mark.Festivity_Id, mark.Sub_Festivity_Id) == (festivity_id, sub_festivity_id));
}

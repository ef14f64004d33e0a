using System;

namespace Server;

/// <summary>
/// The constant is SQL that each database runs once, ever: a feature's tables, or a later change to them. A step that has been played
/// with never changes and keeps its name; the next one stands below it.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class StoresAttribute(string name) : Attribute
{
    public string Name => name;
}

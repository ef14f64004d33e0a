/*
 * A read-only view of one thing for a cell, where either picture may be null.
 */
using Engine;
using Vantrel;

/// <summary>What an item cell shows.</summary>
public interface IItem
{
    ThingType Type { get; }
    int Id { get; }
    QualityType Quality { get; }
    Sprite? Background { get; }
    Sprite? Icon { get; }
    string Name { get; }
    long Count { get; }
    string Desc { get; }
}

using System;

/// <summary>Works, and nothing in the game uses it.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct | AttributeTargets.Interface | AttributeTargets.Method | AttributeTargets.Property)]
public sealed class SpareAttribute : Attribute;

using System;

namespace Engine;

/// <summary>Something loaded from a pack or made by code, shared by all who show it.</summary>
public abstract class Asset : EngineObject
{
    public string Name { get; set; } = "";

    /// <summary>Frees what the machine holds for it. Called once, when its pack closes with its assets.</summary>
    internal virtual void Unload() { }
}

public sealed class TextAsset : Asset
{
    internal TextAsset(string name, string text) => (Name, Text) = (name, text);

    public string Text { get; }
}

/// <summary>Values in a .config.json, its keys being the members' names.</summary>
public abstract class ConfigAsset : Asset;

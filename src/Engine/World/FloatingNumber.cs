using System;
using System.Numerics;

namespace Engine;

/// <summary>"top / left number right / bottom", rising and fading by itself.</summary>
public sealed class FloatingNumber : Component
{
    public double Number { get; set; }
    public bool ShowsNumber { get; set; } = true;
    public string Left { get; set; } = "";
    public string Right { get; set; } = "";
    public string Top { get; set; } = "";
    public string Bottom { get; set; } = "";
    public Font? Font { get; set; }
    public TextLook? Look { get; set; }

    public static FloatingNumber? Spawn(GameObject template) => throw new NotImplementedException();
    public void Place(Transform parent, Vector2 anchored) => throw new NotImplementedException();
}

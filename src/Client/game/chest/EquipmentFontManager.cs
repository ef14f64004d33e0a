using Engine;
using Vantrel;

/// <summary>The look that names take on with the quality of what they name.</summary>
public sealed class EquipmentFontManager : GameSingleton<EquipmentFontManager>, IGameSingleton
{
    public SingleEquipFontConfig? GetEquipFontConfig(QualityType quality) => null;

    public void Clear() { }
}

public sealed class SingleEquipFontConfig
{
    public Color Color_1 { get; set; }
    public string material_path { get; set; } = "";
}

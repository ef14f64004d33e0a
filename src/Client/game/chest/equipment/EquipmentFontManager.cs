/*
 * Gives a label the material and colour gradient of an equipment quality. SetEquipFont looks the
 * quality up in EquipmentFontConfig, which GetConfig loads on first use and keeps, and the entry
 * found there builds the gradient from its own colours. Without the asset or an entry for the
 * quality, the label is not touched.
 */
using System.Collections.Generic;
using System.IO;
using Corvel;
using Engine;
using Vantrel;

/// <summary>The look that names take on with the quality of what they name.</summary>
public sealed class EquipmentFontManager : GameSingleton<EquipmentFontManager>, IGameSingleton
{
    public const string CONFIG_PATH = "Assets/Res/BundleRes/SerializeConfig/EquipmentFontConfig.asset";

    EquipmentFontConfig? _config;

    /// <summary>
    /// Loads again when the kept asset is no longer alive. A load that yields null is tried again
    /// at the next call.
    /// </summary>
    public EquipmentFontConfig? GetConfig() => _config.IsAlive() ? _config : _config = AssetManager.Instance?.loadSync<EquipmentFontConfig>(CONFIG_PATH);

    public SingleEquipFontConfig? GetEquipFontConfig(QualityType quality) => GetConfig()?.GetSingleEquipFontConfig(quality);

    /// <summary>A quality without an entry leaves the label as it is.</summary>
    public void SetEquipFont(QualityType quality_type, RichLabel? text)
    {
        if (!text.IsAlive() || GetEquipFontConfig(quality_type) is not { } config) return;
        if (config.material_path.Length > 0)
        {
            // The bare file name, without folder or extension, is the key to a replacement
            // material. Without a replacement the configured path is loaded, and if that yields
            // nothing the label keeps its look.
            var replaced = MultiLanguageFontManager.Instance.GetSdfTextFontMatConfig(Path.GetFileNameWithoutExtension(config.material_path));
            if (AssetManager.Instance?.loadSync<TextLook>(replaced?.target_mat_path ?? config.material_path) is { } look) text.Look = look;
        }
        text.UseGradient = true;
        if (config.Gradient is { } gradient) text.Gradient = gradient;
    }

    /// <summary>The looks serve the next player too.</summary>
    public void Clear() { }
}

public sealed class EquipmentFontConfig : ConfigAsset
{
    public Dictionary<QualityType, SingleEquipFontConfig> Equip_Font_Map { get; set; } = [];

    public SingleEquipFontConfig? GetSingleEquipFontConfig(QualityType quality) => Equip_Font_Map.GetValueOrDefault(quality);
}

public enum EquipfontColorType { SINGLE = 0, VERTICLE = 1, HORIZONTAL = 2, FOUR = 3 }

public sealed class SingleEquipFontConfig
{
    /// <summary>
    /// Decides which colours count: SINGLE reads only Color_1, VERTICLE and HORIZONTAL the first
    /// two, FOUR all four.
    /// </summary>
    public EquipfontColorType Color_Type { get; set; }
    public Color Color_1 { get; set; }
    public Color Color_2 { get; set; }
    public Color Color_3 { get; set; }
    public Color Color_4 { get; set; }
    public string material_path { get; set; } = "";

    /// <summary>Null for a kind that nobody knows.</summary>
    internal TextGradient? Gradient => Color_Type switch
    {
        EquipfontColorType.SINGLE => new(GradientKind.Single, Color_1, Color_1, Color_1, Color_1),
        EquipfontColorType.VERTICLE => new(GradientKind.Vertical, Color_1, Color_1, Color_2, Color_2),
        EquipfontColorType.HORIZONTAL => new(GradientKind.Horizontal, Color_1, Color_2, Color_1, Color_2),
        EquipfontColorType.FOUR => new(GradientKind.Corners, Color_1, Color_2, Color_3, Color_4),
        _ => null,
    };
}

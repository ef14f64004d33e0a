/*
 * Holds the looks of drop-downs in one asset and hands them out by type. The manager loads the
 * asset at the first request and keeps it until Clear. CommonDropDownUITpl asks for a look and
 * passes it on to its options; a type without an entry gives null, which it replaces by a blank
 * look.
 */
using System.Collections.Generic;
using Corvel;
using Engine;
using Vantrel;

public enum DropDownType { NONE = 0, CHEST_DELEGATE = 1 }

/// <summary>How drop-downs look, by their type.</summary>
public sealed class CommonDropDownConfig : ConfigAsset
{
    public Dictionary<DropDownType, SingleCommonDropDownConfig> Drop_Down_Map { get; set; } = [];
}

/// <summary>One look. Without a font or a material the layout's stays.</summary>
public sealed class SingleCommonDropDownConfig
{
    public Sprite? Main_BG_Sprite { get; set; }
    public Sprite? Button_Sprite { get; set; }
    public Sprite? Options_BG_Sprite { get; set; }
    /// <summary>
    /// The option tests this for null: without a sprite its image gets alpha 0, else 1.
    /// </summary>
    public Sprite? Single_Option_BG { get; set; }
    public Sprite? Single_Option_selected_BG { get; set; }
    public Color Main_Font_Color { get; set; } = Color.White;
    public Color Option_Font_Color { get; set; } = Color.White;
    /// <summary>
    /// Zero, the default, keeps the size of the layout.
    /// </summary>
    public float Main_Font_Size { get; set; }
    public float Option_Font_Size { get; set; }
    public string main_font_path { get; set; } = "";
    public string main_material_path { get; set; } = "";
    public string option_font_path { get; set; } = "";
    public string option_material_path { get; set; } = "";
}

public sealed class CommonDropDownConfigManager : GameSingleton<CommonDropDownConfigManager>, IGameSingleton
{
    const string PATH = "Assets/Res/BundleRes/SerializeConfig/DropDownConfig.asset";

    CommonDropDownConfig? _config;

    public SingleCommonDropDownConfig? GetSingleDropDownConfig(DropDownType drop_down_type)
    {
        // A load that gives null is not remembered, so the next request tries again.
        _config ??= AssetManager.Instance?.loadSync<CommonDropDownConfig>(PATH);
        return _config?.Drop_Down_Map.GetValueOrDefault(drop_down_type);
    }

    public void Clear() => _config = null;
}

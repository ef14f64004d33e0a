using System;
using System.Collections.Generic;
using Engine;

namespace Corvel;

/// <summary>Fonts and looks that stand in for those of the layouts in the language of this run.</summary>
public sealed class MultiLanguageFontManager : Singleton<MultiLanguageFontManager>
{
    const string TEXT_FONT_CONFIG_PATH = "Assets/Res/BundleRes/SerializeConfig/MultiLang/MultiLanguageFontConfig.asset";

    readonly Dictionary<string, LanguageFontTransConfig> _text_font_dic = [];
    readonly Dictionary<string, LanguageSdfFontTransConfig> _sdf_text_font_dic = [];
    readonly Dictionary<string, LanguageSdfFontTransMaterialConfig> _sdf_text_font_mat_dic = [];

    public void Initialize()
    {
        var language = Lang.getLangType();
        if (AssetManager.Instance?.loadSync<MultiLanguageFontConfig>(TEXT_FONT_CONFIG_PATH)?.GetMultiLangFont(language) is { } fonts) Index(fonts);
    }

    /// <summary>The first entry of a name counts.</summary>
    internal void Index(MultiLangFont fonts)
    {
        Fill(_text_font_dic, fonts.Font_Config?.Font_Asset_Configs, x => x.origin_asset_name);
        Fill(_sdf_text_font_dic, fonts.Sdf_Config?.Config_List, x => x.origin_asset_name);
        Fill(_sdf_text_font_mat_dic, fonts.Sdf_Mat_Config?.Config_List, x => x.origin_mat_name);
    }

    public LanguageFontTransConfig? GetTextFontConfig(string font_name) => _text_font_dic.GetValueOrDefault(font_name);
    public LanguageSdfFontTransConfig? GetSdfTextFontConfig(string font_name) => _sdf_text_font_dic.GetValueOrDefault(font_name);
    public LanguageSdfFontTransMaterialConfig? GetSdfTextFontMatConfig(string font_name) => _sdf_text_font_mat_dic.GetValueOrDefault(font_name);

    /// <summary>Gives a label the font of this run's language, when there is another one.</summary>
    public void Dress(Label label)
    {
        if (label.Font is { } font && Load<Font>(GetTextFontConfig(font.Name)?.target_asset_path) is { } other) label.Font = other;
    }

    /// <summary>The same for a rich label, with its look.</summary>
    public void Dress(RichLabel label)
    {
        if (label.Font is not { } font || Load<Font>(GetSdfTextFontConfig(font.Name)?.target_asset_path) is not { } other) return;
        label.Font = other;
        // "Title SDF (Instance)" is "Title SDF"
        var look = (label.Look?.Name ?? "").Split('(')[0].Trim();
        if (Load<TextLook>(GetSdfTextFontMatConfig(look)?.target_mat_path) is { } material) label.Look = material;
    }

    static T? Load<T>(string? path) where T : EngineObject => string.IsNullOrEmpty(path) ? null : AssetManager.Instance?.loadSync<T>(path);

    static void Fill<T>(Dictionary<string, T> dic, List<T>? entries, Func<T, string> name)
    {
        foreach (var entry in entries ?? [])
            if (!string.IsNullOrEmpty(name(entry))) dic.TryAdd(name(entry), entry);
    }
}

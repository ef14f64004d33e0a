using System.Collections.Generic;
using Engine;
using ServerCommon;

/// <summary>A font, by the name that layouts use, and what stands in for it.</summary>
public sealed class LanguageFontTransConfig
{
    public string _origin_asset_name { get; set; } = "";
    public string _origin_asset_path { get; set; } = "";
    public string _target_asset_path { get; set; } = "";

    public string origin_asset_name => _origin_asset_name;
    public string target_asset_path => _target_asset_path;
}

/// <summary>The same for the fonts of rich labels.</summary>
public sealed class LanguageSdfFontTransConfig
{
    public string _origin_asset_name { get; set; } = "";
    public string _origin_asset_path { get; set; } = "";
    public string _target_asset_path { get; set; } = "";

    public string origin_asset_name => _origin_asset_name;
    public string target_asset_path => _target_asset_path;
}

/// <summary>The same for the looks of rich labels.</summary>
public sealed class LanguageSdfFontTransMaterialConfig
{
    public string _origin_mat_name { get; set; } = "";
    public string _origin_mat_path { get; set; } = "";
    public string _target_mat_path { get; set; } = "";

    public string origin_mat_name => _origin_mat_name;
    public string target_mat_path => _target_mat_path;
}

public sealed class MultiLangFontTransConfig : ConfigAsset
{
    public List<LanguageFontTransConfig> Font_Asset_Configs { get; set; } = [];
}

public sealed class MultiLangSdfFontTransConfig : ConfigAsset
{
    public List<LanguageSdfFontTransConfig> Config_List { get; set; } = [];
}

public sealed class MultiLangSdfFontMaterialConfig : ConfigAsset
{
    public List<LanguageSdfFontTransMaterialConfig> Config_List { get; set; } = [];
}

/// <summary>The fonts of one language; each part may be missing.</summary>
public sealed class MultiLangFont
{
    public MultiLangFontTransConfig? Font_Config { get; set; }
    public MultiLangSdfFontTransConfig? Sdf_Config { get; set; }
    public MultiLangSdfFontMaterialConfig? Sdf_Mat_Config { get; set; }
}

/// <summary>Which fonts stand in for those of the layouts, language by language.</summary>
public sealed class MultiLanguageFontConfig : ConfigAsset
{
    public Dictionary<LanguageType, MultiLangFont> Config_Map { get; set; } = [];

    public MultiLangFont? GetMultiLangFont(LanguageType language_type) => Config_Map.GetValueOrDefault(language_type);
}

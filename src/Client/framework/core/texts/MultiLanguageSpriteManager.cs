using System.Collections.Generic;
using Engine;
using ServerCommon;

namespace Corvel;

/// <summary>Pictures that carry words, in the language that was current when they were first asked for.</summary>
public sealed class MultiLanguageSpriteManager : Singleton<MultiLanguageSpriteManager>
{
    const string ROOT = "Assets/Res/BundleRes/Textures/UI/";
    const string MULTI_LANGUAGE_ATLAS_PATH = ROOT + "MultiLanguages/";

    readonly Atlas? _ui_atlas = AssetManager.Instance?.loadSync<Atlas>(AtlasPath(Lang.getLangType()));
    readonly Dictionary<string, Atlas?> _code_load_atlas_map = [];

    public Sprite? GetUISprite(string name) => _ui_atlas?.Find(name);

    /// <summary>Always the Chinese ones.</summary>
    public Sprite? GetCodeLoadSprite(string type, string sprite_name)
    {
        if (!_code_load_atlas_map.TryGetValue(type, out var atlas))
        {
            var path = $"{ROOT}MultiLanguages/CNS/Treasure/atlas_MultiLanguages_CNS_{type}.spriteatlas";
            _code_load_atlas_map[type] = atlas = AssetManager.Instance?.loadSync<Atlas>(path);
        }
        return atlas?.Find(sprite_name);
    }

    internal static string AtlasPath(LanguageType language)
    {
        var name = language switch
        {
            LanguageType.TC => "CNT",
            LanguageType.KOR or LanguageType.EN or LanguageType.TH or LanguageType.VN or LanguageType.FR or LanguageType.ID or LanguageType.DE or LanguageType.JP
                => language.ToString(),
            _ => "CNS",
        };
        return $"{MULTI_LANGUAGE_ATLAS_PATH}{name}/atlas_MultiLanguages_{name}.spriteatlas";
    }
}

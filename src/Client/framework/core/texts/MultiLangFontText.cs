using System.Collections.Generic;
using Engine;

namespace Corvel;

/// <summary>Gives the labels on and below its object the fonts of the player's language, once, when it wakes.</summary>
public sealed class MultiLangFontText : Component
{
    protected override void WhenWoken()
    {
        var manager = MultiLanguageFontManager.Instance;
        foreach (var label in Below<Label>())
            if (Load<Font>(manager.GetTextFontConfig(label.Font?.Name ?? "")?.target_asset_path) is { } font) label.Font = font;
        foreach (var label in Below<RichLabel>())
        {
            if (Load<Font>(manager.GetSdfTextFontConfig(label.Font?.Name ?? "")?.target_asset_path) is not { } font) continue;
            label.Font = font;
            // "Title SDF (Instance)" is "Title SDF"
            var look = (label.Look?.Name ?? "").Split('(')[0].Trim();
            if (Load<TextLook>(manager.GetSdfTextFontMatConfig(look)?.target_mat_path) is { } other) label.Look = other;
        }
    }

    List<T> Below<T>() where T : class
    {
        var found = new List<T>();
        GameObject.GetAllBelow(found);
        return found;
    }

    static T? Load<T>(string? path) where T : EngineObject => string.IsNullOrEmpty(path) ? null : AssetManager.Instance?.loadSync<T>(path);
}

/*
 * One line of a drop-down, which shows a text in the given look and reports it when chosen.
 * InitView must come first, since it stores the callback that Report calls. A tap marks the line
 * and reports it; the owner's ChangeSelect then sets the mark on all its lines, which clears the
 * one chosen before.
 */
using System;
using System.IO;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>One of the texts to choose from.</summary>
public class CommonDropDownOptionUITpl : CommonDropDownOptionUITplGen
{
    Action<string, Color, Font?, string>? _action;
    /// <summary>
    /// The path stays empty unless a language has its own material; the owner changes its label's
    /// look only for a path that is not empty.
    /// </summary>
    string _content = "", _mat_path = "";

    public void InitView(SingleCommonDropDownConfig config, string content, Action<string, Color, Font?, string> action, Font? font, Color? font_color, float? font_size, TextLook? font_material)
    {
        c_image_unselect.SetAlpha(config.Single_Option_BG is null ? 0f : 1f);
        c_image_select.SetAlpha(config.Single_Option_selected_BG is null ? 0f : 1f);
        SetFont(config, font);
        SetMaterial(config, font_material);
        c_text_option.Color = font_color ?? config.Option_Font_Color;
        // A size from the caller goes before the style's, even if it is 0: then neither is applied
        // and the layout's size stays.
        if ((font_size ?? config.Option_Font_Size) is > 0 and var size) c_text_option.FontSize = size;
        (_content, _action) = (content, action);
        c_text_option.Text = Lang.Get(content);
        CommonDropDownUITpl.ShowSeal(c_image_seal, c_text_option, content);
    }

    /// <summary>The chosen one cannot be chosen again.</summary>
    public void SetSelect(bool select)
    {
        // This also runs inside ChangeSelect, which Report has started, so the toggle must not
        // answer it with another report.
        c_toggle_option.SetQuietly(select);
        c_toggle_option.Interactable = !select;
        c_image_select.GameObject.SetActiveIfNeeded(select);
    }

    internal void Report() => _action?.Invoke(_content, c_text_option.Color, c_text_option.Font, _mat_path);

    protected override void _OnClickToggle_option(bool state)
    {
        PlayClick();
        SetSelect(state);
        if (state) Report();
    }

    void SetFont(SingleCommonDropDownConfig config, Font? font)
    {
        if (font is null && config.option_font_path.Length > 0) font = LoadAsset<Font>(config.option_font_path);
        if (font is null) return;
        // A language's own font is found by the file name of the style's font and replaces even
        // one that the caller gave.
        if (MultiLanguageFontManager.Instance.GetSdfTextFontConfig(NameOf(config.option_font_path)) is { } other) font = LoadAsset<Font>(other.target_asset_path);
        c_text_option.Font = font;
    }

    void SetMaterial(SingleCommonDropDownConfig config, TextLook? material)
    {
        var name = NameOf(config.option_material_path);
        if (name.Length == 0) return;
        if (MultiLanguageFontManager.Instance.GetSdfTextFontMatConfig(name) is { } other) material = LoadAsset<TextLook>(_mat_path = other.target_mat_path);
        else material ??= LoadAsset<TextLook>(config.option_material_path);
        c_text_option.Look = material;
    }

    /// <summary>
    /// The font manager's entries go by bare names: "a/b/Title.mat" gives "Title", and an empty
    /// path gives an empty name.
    /// </summary>
    static string NameOf(string path) => Path.GetFileNameWithoutExtension(path);
}

/*
 * Shows the chosen option in a field and opens a list to choose another. Call InitView first, as
 * the options take their style from the type it stores, then AddOpiton for the texts, then
 * InitSelect, which finds only options already added. A tap on an option and InitSelect both go
 * through the option's Report to ChangeSelect, which copies the option's look to the field, tells
 * the owner, moves the mark and closes the list.
 */
using System;
using System.Collections.Generic;
using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

/// <summary>A field with the chosen option, and below it the others to choose from. Options are named by their text key.</summary>
public class CommonDropDownUITpl : CommonDropDownUITplGen
{
    const string COMMON_DROP_DOWN_PATH = "Common/CommonDropDownOptionUITpl";

    readonly OrderedDictionary<string, CommonDropDownOptionUITpl> _option_map = [];

    Action<string>? _action;
    DropDownType _drop_down_type;
    GameObject? _option_prefab;
    RectTransform _options_transform = null!, _main_transform = null!;
    bool _is_dropdown_open;

    /// <summary>
    /// Never null: an unknown type gets a blank look, with white text and the layout's fonts and
    /// sizes.
    /// </summary>
    SingleCommonDropDownConfig Style => CommonDropDownConfigManager.Instance.GetSingleDropDownConfig(_drop_down_type) ?? new();

    protected override void OnAwake()
    {
        base.OnAwake();
        _options_transform = c_image_border.RectTransform;
        _main_transform = c_image_bg.RectTransform;
        _option_prefab = LoadAsset<GameObject>(PathUtils.GetUIPrefabPath(COMMON_DROP_DOWN_PATH));
        // Added to the prefab itself, so that the clones made in AddOpiton already carry it.
        _option_prefab?.GetOrAdd<CommonDropDownOptionUITpl>();
    }

    public void InitView(DropDownType drop_down_type, Action<string>? action)
    {
        _drop_down_type = drop_down_type;
        var style = Style;
        c_image_bg.SetImage(style.Main_BG_Sprite);
        c_image_border.SetImage(style.Options_BG_Sprite);
        c_image_toggle.SetImage(style.Button_Sprite);
        if (style.main_font_path.Length > 0) c_text_chosen_option.Font = LoadAsset<Font>(style.main_font_path);
        c_text_chosen_option.Color = style.Main_Font_Color;
        if (style.Main_Font_Size > 0) c_text_chosen_option.FontSize = style.Main_Font_Size;
        if (style.main_material_path.Length > 0) c_text_chosen_option.Look = LoadAsset<TextLook>(style.main_material_path);
        _action = action;
    }

    /// <summary>What is not given comes from the style. A text that is there already changes nothing.</summary>
    public void AddOpiton(string content, Font? font = null, Color? font_color = null, float? font_size = null, TextLook? font_material = null)
    {
        // The key is tested before cloning, so a duplicate leaves no stray object under the list.
        if (_option_map.ContainsKey(content) || _option_prefab?.Clone(_options_transform).Get<CommonDropDownOptionUITpl>() is not { } option) return;
        option.InitView(Style, content, ChangeSelect, font, font_color, font_size, font_material);
        _option_map.Add(content, option);
    }

    /// <summary>As a tap would, but for the sound.</summary>
    public void InitSelect(string content)
    {
        // The owner's callback runs here too. An unknown text does nothing.
        if (_option_map.TryGetValue(content, out var option)) option.Report();
    }

    public void ChangeSelect(string content, Color font_color, Font? font, string font_material_path)
    {
        var label = c_text_chosen_option;
        (label.Font, label.Color) = (font, font_color);
        if (font_material_path.Length > 0) label.Look = LoadAsset<TextLook>(font_material_path);
        label.Text = Lang.Get(content);
        ShowSeal(c_image_seal, label, content);
        if (GetOptionSdfText(content) is { } chosen) (label.UseGradient, label.Gradient) = (chosen.UseGradient, chosen.Gradient);
        // The callback runs before the loop, so it may add or clear options. It must not choose
        // another one, since the loop would still mark this one.
        _action?.Invoke(content);
        foreach (var (text, option) in _option_map) option.SetSelect(text == content);
        HideOptions();
    }

    /// <summary>A quality shows its rank before its name.</summary>
    internal static void ShowSeal(Image seal, RichLabel name, string content)
    {
        // TryParse takes the names of the enum and also plain digits, so a key such as "5" is read
        // as a quality too.
        var picture = Enum.TryParse<QualityType>(content, out var quality) ? IconManager.Instance.GetChestQuality(quality) : null;
        seal.GameObject.SetActiveIfNeeded(picture is not null);
        if (picture is null) return;
        seal.SetImage(picture);
        // The name starts 6 units right of the seal: with the seal's right edge at 40, its left
        // edge goes to 46.
        name.RectTransform.CornerLow = name.RectTransform.CornerLow with { X = seal.RectTransform.CornerHigh.X + 6 };
    }

    public void HideOptions()
    {
        // The toggle has to go off with the list; left on, the next tap on the field would send
        // false and open nothing.
        c_toggle_show_option.SetQuietly(false);
        Open(false);
    }

    public void ClearOptions()
    {
        foreach (var option in _option_map.Values) option.GameObject.DestroyNow();
        _option_map.Clear();
    }

    public RichLabel? GetOptionSdfText(string content) => _option_map.TryGetValue(content, out var option) ? option.c_text_option : null;

    protected override void _OnClickToggle_show_option(bool state)
    {
        PlayClick();
        Open(state);
    }

    /// <summary>A touch anywhere else closes the list.</summary>
    protected override void EachFrame()
    {
        if (!_is_dropdown_open || !Input.Pressed) return;
        var camera = Canvas.Of(Transform)?.Root.Camera;
        // The field is left out because its own toggle handles that tap: closing here would switch
        // it off, and the tap would then open the list again. A touch inside the list belongs to
        // the options.
        if (!_options_transform.Contains(Input.PointerPosition, camera) && !_main_transform.Contains(Input.PointerPosition, camera)) HideOptions();
    }

    void Open(bool open)
    {
        _is_dropdown_open = open;
        c_image_border.GameObject.SetActiveIfNeeded(open);
    }
}

/*
 * Shows a skill's name and icon on a banner that is switched off between uses. WhenWoken finds the
 * label and the picture; PlaySkill then stops the last showing, fits the font to the language,
 * fills both in and switches the object on. Either may be missing, and the other still works.
 */
using Corvel;
using Engine;

/// <summary>The banner with a skill's name, and its picture where it has one.</summary>
public sealed class SkillNameEffect : Component
{
    TextGraphic? _skill_text;
    Image? _icon;

    public void PlaySkill(FightSkillConfig skill)
    {
        Stop();
        ChangeMultiLangFont();
        _skill_text?.Text = skill.GetSkillName();
        _icon?.SetImage(skill.GetSkillIcon());
        GameObject.Active = true; // its animation begins anew
    }

    public void Stop() => GameObject.Active = false;

    /// <summary>Some languages need other letters.</summary>
    public void ChangeMultiLangFont()
    {
        var fonts = MultiLanguageFontManager.Instance;
        if (_skill_text?.Font is not { } font || fonts.GetSdfTextFontConfig(font.Name) is not { target_asset_path: not "" } other) return;
        // Cut at the first bracket to get the key for the table: "Gold (Instance)" becomes "Gold".
        var look = _skill_text.Look?.Name.Split('(')[0].Trim() ?? "";
        // If the new font does not load, the old one stays.
        _skill_text.Font = Load<Font>(other.target_asset_path) ?? font;
        if (look != "" && fonts.GetSdfTextFontMatConfig(look) is { target_mat_path: not "" } material) _skill_text.Look = Load<TextLook>(material.target_mat_path);
    }

    protected override void WhenWoken()
    {
        // A RichLabel goes first; a TextGraphic is taken only where there is none.
        _skill_text = GameObject.GetBelow<RichLabel>(inactive: true) ?? GameObject.GetBelow<TextGraphic>(inactive: true);
        _icon = Transform.FindDeep("Image_skill")?.Get<Image>();
    }

    static T? Load<T>(string path) where T : EngineObject => AssetsLoaderManager.Instance.LoadAsset<T>(typeof(SkillNameEffect), path);
}

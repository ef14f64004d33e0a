using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>One language to choose. What stands on the screen keeps the old one until the next start.</summary>
public sealed class LanguageSwitchUITpl : LanguageSwitchUITplGen
{
    LanguageType _lang_type = LanguageType.EN;

    /// <summary>As those who speak it call it.</summary>
    public static string NameOf(LanguageType language) => Lang.Get($"LANGUAGE_{language}");

    public void Init(LanguageType lang_type) => (_lang_type, c_text_name.Text) = (lang_type, NameOf(lang_type));

    public void UpdateView()
    {
        var is_chosen = _lang_type == Lang.getLangType();
        (c_button_selected.GameObject.Active, c_button_unselected.GameObject.Active) = (is_chosen, !is_chosen);
    }

    protected override void _OnClickButton_unselected()
    {
        PlayClick();
        if (!Lang.ChangeLangType(_lang_type)) return;
        Standing<LanguageSwitchUIDialog>()?.UpdateView();
        Prompt.AutoAlert(Lang.Get("LANG_ACTIVE_NEED_RESTART"));
    }
}

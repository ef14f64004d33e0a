using System.Collections.Generic;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The languages that the game has texts for: one cell each in its layout, called "lang_" and the language.</summary>
public sealed partial class LanguageSwitchUIDialog : LanguageSwitchUIDialogGen
{
    readonly List<LanguageSwitchUITpl> _switch_ui_tpls = [];

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        UpdateView();
    }

    public void UpdateView() => _switch_ui_tpls.ForEach(x => x.UpdateView());

    protected override void OnAwake()
    {
        base.OnAwake();
        foreach (var child in c_scrollview_lang.Content.Children)
        {
            if (child.GameObject.Name.Split('_') is not [_, var name, ..] || !EnumUtils.TryGetEnum<LanguageType>(name.ToUpperInvariant(), out var language)) continue;
            var cell = child.GameObject.AddComponentIfNeeded<LanguageSwitchUITpl>();
            cell.Init(language);
            _switch_ui_tpls.Add(cell);
        }
    }
}

/*
 * Draws one attribute of two titles side by side; without a next title, the maximum mark takes the
 * place of the second value.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>What the present title gives of one attribute, and what the next one will.</summary>
public sealed class TitlePropertyUITpl : TitlePropertyUITplGen
{
    public void UpdateView(GameProperty property, TitleConfig cur_config, TitleConfig? next_config)
    {
        // Both columns name the same attribute, with the enum name as the text key.
        c_text_cur_name.Text = c_text_next_name.Text = Lang.Get(property.ToString());
        c_text_cur_property.Text = Value(cur_config);
        c_text_max.GameObject.SetActiveIfNeeded(next_config is null);
        c_text_next_property.GameObject.SetActiveIfNeeded(next_config is not null);
        if (next_config is not null) c_text_next_property.Text = Value(next_config);

        string Value(TitleConfig title) => UserPropertyManager.GetPropertyValueString(property, title.GetProperty(property));
    }
}

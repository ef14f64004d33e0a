using UIBinderGenerator;

/// <summary>One attribute of the hero as a picture and a number.</summary>
public sealed class MainPropertyBarUITpl : MainPropertyBarUITplGen
{
    public void UpdateValue(int value, bool show_sign) => UpdateViewString(show_sign && value == 0 ? "+0" : PropertyUtil.FormatBaseProperty(value, show_sign));

    public void UpdateViewString(string value) => c_text_value.Text = value;
}

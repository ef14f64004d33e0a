using Corvel;
using UIBinderGenerator;

/// <summary>What an attribute does, in a sentence or two.</summary>
public sealed class MainPropertyInfoUITpl : MainPropertyInfoUITplGen
{
    /// <summary>The row becomes as tall as its text.</summary>
    public void RecalculateSize()
    {
        var text = c_text_value.RectTransform;
        text.RebuildNow();
        Rect_Transform.SetHeight(text.Rect.Height);
    }
}

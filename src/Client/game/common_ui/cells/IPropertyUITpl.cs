using ServerCommon;

/// <summary>A row that shows an attribute. The arrow points up for 1 and down for -1.</summary>
public interface IPropertyUITpl
{
    void UpdateView(GameProperty attribute_type, int value, int show_up);
    void UpdateView(GameProperty property, float value, bool is_percent, int show_up);
}

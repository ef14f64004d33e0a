using Corvel;
using Engine;
using ServerCommon;
using Vantrel;

public static class FishUtils
{
    /// <summary>Names take their colours from the long ladder of equipment: these of its steps have the colours of the six frames.</summary>
    static readonly int[] _name_qualities = [1, 2, 3, 5, 8, 12];

    public static void ShowName(RichLabel label, FishConfig fish)
    {
        label.Text = fish.name;
        SetQualityFont(label, fish.quality);
    }

    public static void SetQualityFont(RichLabel label, int quality) =>
        EquipmentFontManager.Instance.SetEquipFont((QualityType)_name_qualities[int.Clamp(quality, 1, _name_qualities.Length) - 1], label);

    /// <summary>Ten-thousandths as the number before a percent sign: "12.34", "5".</summary>
    public static string Percent(int value) => NumberText.Of(value / 100.0, "0.##");

    /// <summary>A word with these bits set or cleared.</summary>
    public static int With(int word, int bits, bool on) => on ? word | bits : word & ~bits;

    /// <summary>Lets a row show what a fish of this weight gives of an attribute.</summary>
    public static void UpdateFishBookTplView(FishBookAttributeConfig book_config, IPropertyUITpl tpl, GameProperty property, float weight_percent, int show_up)
    {
        if (property is GameProperty.NONE or GameProperty.DESPOTIC or GameProperty.IGNORE_DESPOTIC or GameProperty.GAME_PROPERTY_MAX) return;
        if (property <= GameProperty.DEFENSE) tpl.UpdateView(property, book_config.GetBaseProperty(property, weight_percent), show_up);
        else tpl.UpdateView(property, book_config.GetExtraProperty(property, weight_percent), false, show_up);
    }
}

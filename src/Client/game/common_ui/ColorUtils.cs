using Engine;
using Vantrel;

public static class ColorUtils
{
    /// <summary>For names of items, on dark ground. Only the first six qualities have a colour.</summary>
    public static Color GetColor(QualityType quality) => quality switch
    {
        QualityType.QUALITY_2 => CommonColor.COLOR_QUALITY_GREEN,
        QualityType.QUALITY_3 => CommonColor.COLOR_QUALITY_BLUE,
        QualityType.QUALITY_4 => CommonColor.COLOR_QUALITY_PURPLE,
        QualityType.QUALITY_5 => CommonColor.COLOR_QUALITY_ORANGE,
        QualityType.QUALITY_6 => CommonColor.COLOR_QUALITY_RED,
        _ => CommonColor.COLOR_QUALITY_WHITE,
    };
}

using Corvel;
using ServerCommon;

/// <summary>The attributes of the hero, summed up from all that gives some.</summary>
public sealed class UserPropertyManager
{
    /// <summary>A stored amount as players read it: "120", "15%".</summary>
    public static string GetPropertyValueString(GameProperty property, int value) =>
        GameConst.GetScale(property) == 1 ? NumberText.Of(value) : NumberText.Of(value / (float)GameConst.PROPERTY_SCALE * 100) + "%";
}

using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using ServerCommon;

/// <summary>So many levels of one attribute, which count in the tower alone.</summary>
public readonly record struct SkyTowerRune(GameProperty Property, int Level)
{
    public string Name => Lang.Get($"{Property}");
    public Sprite? Sprite => SkyTowerRunesConfig.Manager.GetRuneSprite(Property);

    /// <summary>For rates in ten-thousandths.</summary>
    public int Value => Level * SkyTowerRunesConfig.Manager.GetPropertyValue(Property);

    public bool Is_Basic => Property <= GameProperty.DEFENSE;
    public string Value_Text => Is_Basic ? NumberText.Of(Value) : NumberText.Of(Value / 100f) + "%";

    /// <summary>Of "attribute#level|...". What is no pair of numbers is passed over.</summary>
    public static List<SkyTowerRune> ParseList(string text) =>
        [.. text.Split('|').Select(x => Utils.SplitInt(x, '#')).Where(x => x.Count == 2).Select(x => new SkyTowerRune((GameProperty)x[0], x[1]))];
}

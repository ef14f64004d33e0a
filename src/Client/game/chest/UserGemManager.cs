using System.Collections.Generic;
using ServerCommon;

// AWAITS(gems): answers constants
public sealed class UserGemManager : Vantrel.GameSingleton<UserGemManager>, Vantrel.IGameSingleton
{
    /// <summary>Worn gems by the attribute that their place is for.</summary>
    public Dictionary<GameProperty, int> Wear_Property_2_Gem_Dic { get; } = [];
    public int Gem_Interact_Level { get; internal set; }

    public bool IsReady() => true;

    /// <summary>Name of the picture of a stone that has been polished so far.</summary>
    public static string GetGemStoneProgressIcon(GemStoneType stone_type, int progress) =>
        stone_type == GemStoneType.NONE ? "" : $"{stone_type.ToString().ToLowerInvariant()}_{progress}";

    public void Clear()
    {
        Wear_Property_2_Gem_Dic.Clear();
        Gem_Interact_Level = 0;
    }
}

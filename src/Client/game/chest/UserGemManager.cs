using ServerCommon;

public sealed class UserGemManager : Vantrel.GameSingleton<UserGemManager>, Vantrel.IGameSingleton
{
    /// <summary>Name of the picture of a stone that has been polished so far.</summary>
    public static string GetGemStoneProgressIcon(GemStoneType stone_type, int progress) =>
        stone_type == GemStoneType.NONE ? "" : $"{stone_type.ToString().ToLowerInvariant()}_{progress}";

    public void Clear() { }
}

/// <summary>The player's title and the way to the next one.</summary>
public sealed class UserTitleNewManager : Vantrel.GameSingleton<UserTitleNewManager>, Vantrel.IGameSingleton
{
    /// <summary>Null until the server has told it.</summary>
    public TitleModel? Title_Model { get; internal set; }

    public void Clear() => Title_Model = null;
}

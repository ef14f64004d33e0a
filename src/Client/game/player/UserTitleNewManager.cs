/// <summary>The player's title and the way to the next one.</summary>
public sealed class UserTitleNewManager : Vantrel.GameSingleton<UserTitleNewManager>, Vantrel.IGameSingleton
{
    /// <summary>Null until the server has told it.</summary>
    public TitleModel? Title_Model { get; internal set; }

    public bool IsReady() => true;

    /// <summary>The next title can be won.</summary>
    public bool ShowUpgradeReddot() => false;

    /// <summary>A condition is met and its reward waits.</summary>
    public bool ShowConditionRewardReddot() => false;

    public void OpenUIDialog(bool need_pull) { }

    public void Clear() => Title_Model = null;
}

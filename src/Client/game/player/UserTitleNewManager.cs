// AWAITS(titles): answers constants
/// <summary>The player's title and the way to the next one.</summary>
public sealed class UserTitleNewManager : Vantrel.GameSingleton<UserTitleNewManager>, Vantrel.IGameSingleton
{
    /// <summary>Null until the server has told it.</summary>
    public TitleModel? Title_Model { get; internal set; }

    /// <summary>The celebration of a new title begins once its reward has been shown.</summary>
    public bool Is_Wait_Upgrade_Reward_Finish { get; set; }

    public bool IsReady() => true;

    /// <summary>The next title can be won.</summary>
    public bool ShowUpgradeReddot() => false;

    /// <summary>A condition is met and its reward waits.</summary>
    public bool ShowConditionRewardReddot() => false;

    public void OpenUIDialog(bool need_pull) => Prompt.AutoAlert(Corvel.Lang.Get("FUNCTION_OPEN_LOCK_SOMETIME"));

    public void Clear() => (Title_Model, Is_Wait_Upgrade_Reward_Finish) = (null, false);
}

using Corvel;

/// <summary>Asks once for a rating, when the player has come far enough and the settings name a place to give one.</summary>
public sealed class FiveStarManager : Vantrel.GameSingleton<FiveStarManager>, Vantrel.IGameSingleton
{
    /// <summary>The place in the line of main tasks that the player must be past.</summary>
    public const int SHOW_LIMIT_TASK_ID = 55;
    const string SAVE_KEY = "_FIVE_STAR_SHOWED";

    /// <summary>Also true while nobody is signed in.</summary>
    public bool Showed { get; private set; } = true;

    public void Initialize() => Showed = EncryptLocalSave.GetInt(User.Instance.Uid + SAVE_KEY, 0) == 1;

    public bool CanShow() => !Showed && Settings.ratingUrl.Length > 0 && MainTaskConfig.Get(MainTaskManager.Instance.Task_Id)?.count_id > SHOW_LIMIT_TASK_ID;

    public void CheckTask()
    {
        if (CanShow()) ShowUI();
    }

    public void ShowUI()
    {
        Showed = true;
        EncryptLocalSave.SetInt(User.Instance.Uid + SAVE_KEY, 1);
        EncryptLocalSave.Save();
        PopUpManager.Instance.AddPopUp(FiveStarUIDialog.Instance);
        TADataSubmitUtils.SendShowFiveStarDialog(MainTaskManager.Instance.Task_Id);
    }

    public void Clear() => Showed = true;
}

namespace Corvel
{
    public sealed class FiveStarNode : PopupBase
    {
        public override void Check() => Check(FiveStarManager.Instance.CanShow());
        public override void OnPop() => FiveStarManager.Instance.ShowUI();
    }
}

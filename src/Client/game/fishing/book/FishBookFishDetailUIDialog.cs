using UIBinderGenerator;

/// <summary>The card of the heaviest fish of a kind. It opens with the id of one that was caught.</summary>
[Spare]
public sealed partial class FishBookFishDetailUIDialog : FishBookFishDetailUIDialogGen
{
    FishBookModel? _fish_book;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if ((_fish_book = FishManager.Instance.GetFishBook(param as int? ?? 0)) is null) return;
        t_fishinfouitpl.UpdateView(_fish_book, false);
        c_button_unlock.GameObject.Active = _fish_book.Can_Get_Unlock_Reward;
    }

    protected override void _OnClickButton_unlock()
    {
        PlayClick();
        if (_fish_book is { Can_Get_Unlock_Reward: true }) FishManager.Instance.GetFishUnlockReward(_fish_book.Id, CloseDialog, null);
    }
}

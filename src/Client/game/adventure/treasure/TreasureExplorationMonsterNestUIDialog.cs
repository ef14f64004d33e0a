using UIBinderGenerator;

/// <summary>The pawn has landed in the nest: no roll until the fight is fought.</summary>
public sealed partial class TreasureExplorationMonsterNestUIDialog : TreasureExplorationMonsterNestUIDialogGen
{
    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (TreasureExplorationMonsterConfig.Get(User.Instance.Level) is { } monster) c_avatar_root.GameObject.GetOrAdd<WaitingMonster>().Show(monster.avatar_id);
    }

    protected override void _OnClickButton_challenge()
    {
        PlayClick();
        CloseDialog();
        UserTreasureExplorationManager.Instance.MonsterNestChallenge();
    }
}

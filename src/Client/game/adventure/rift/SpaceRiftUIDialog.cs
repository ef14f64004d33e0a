/*
 * Shows the rift's state and passes each tap on to SpaceRiftManager, which holds the rules. A
 * fight comes back as SPACE_RIFT_CHALLENGE, on which UpdateView reads everything from the manager
 * again, so the dialog keeps no state of its own.
 */
using Corvel;
using UIBinderGenerator;

/// <summary>Grandfather Tock leans out of the rift: what he drops, today's tries, and the week's place.</summary>
public sealed partial class SpaceRiftUIDialog : SpaceRiftUIDialogGen
{
    const string CHIME = "tock_chime.opus";

    static SpaceRiftManager Rift => SpaceRiftManager.Instance;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        PlaceTune.Enter(this, PlaceTune.TOWER);
        ListenWhileShown(ClientEventDef.SPACE_RIFT_CHALLENGE, UpdateView);
        // Yesterday's tries stop counting at midnight, so texts and buttons change without a
        // fight.
        ListenWhileShown(ClientEventDef.NEXT_DAY, UpdateView);
        UpdateView(null);
        c_scrollview_reward.Show(SpaceRiftDisplayRewardConfig.Manager.GetRewards() ?? [], CommonItemUITplPrefabSource.Instance);
        SoundManager.Instance.PlaySound(CHIME, false, 1, 0);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        PlaceTune.Leave(this);
        c_scrollview_reward.Clear();
    }

    protected override void _OnClickButton_challenge()
    {
        PlayClick();
        Rift.FreeChallenge();
    }

    protected override void _OnClickButton_challenge_ad()
    {
        PlayClick();
        Rift.AdChallenge();
    }

    protected override void _OnClickButton_rank()
    {
        PlayClick();
        Rift.ShowRank();
    }

    void UpdateView(object? _)
    {
        c_text_rank.Text = Lang.Get("WEEK_RANK", "{rank}", Rift.GetWeekRank());
        c_text_fight_times.Text = Lang.Get("SPACE_RIFT_LEFT_TIMES", "{param}", Rift.GetLeftChallengeTime());
        // Just one of the three buttons shows: the free one while free tries are left, then the
        // one by video while CanAdChallenge holds, and otherwise the spent one. CanAdChallenge
        // requires the free tries to be used up, so the first two never meet.
        c_button_challenge.GameObject.SetActiveIfNeeded(!Rift.CanNotFreeChallenge());
        c_button_challenge_ad.GameObject.SetActiveIfNeeded(Rift.CanAdChallenge());
        c_button_challenged.GameObject.SetActiveIfNeeded(!Rift.CanChallenge());
    }
}

/*
 * Presents the current chapter's foe with its fight power and avatar, and starts the fight through
 * GoddessChapterManager. The report comes back as an event, which opens FightUIDialog and closes
 * this dialog. A chapter update that shows the fight as won closes it too, which covers a win
 * whose own answer was lost.
 */
using Corvel;
using ProtobufLibrary;
using UIBinderGenerator;

/// <summary>Who stands at the end of the chapter, and the way into the fight.</summary>
public sealed partial class GoddessChallengeUIDialog : GoddessChallengeUIDialogGen
{
    /// <summary>The avatar for a foe that the tables do not know.</summary>
    const int STAND_IN = 99;

    /// <summary>
    /// Made for the first foe and reused for later ones. Until then it is null, and EachFrame does
    /// nothing.
    /// </summary>
    AdventureChallengeAvatar? _challenge_avatar;

    static GoddessChapterConfig? Chapter => GoddessChapterManager.Instance.Chapter;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.GODDESS_START_FIGHT, _OnStartFight);
        ListenWhileShown(ClientEventDef.GODDESS_CHAPTER_UPDATE_DATA, _ => CloseIfWon());
        if (Chapter is { } chapter) (c_text_chaptername.Text, c_txt_monster_info.Text) = (chapter.Title, chapter.chapter_monster_desc);
        _ShowMonster(Chapter?.Monster);
    }

    protected override void EachFrame() => _challenge_avatar?.Advance();

    protected override void _OnClickButton_challenge()
    {
        PlayClick();
        GoddessChapterManager.Instance.StartChapterFight();
    }

    void _ShowMonster(GoddessMonsterConfig? monster)
    {
        c_text_fight_power.Text = FightPowerUtil.FormatFightPower(monster is null ? 0 : FightPowerUtil.CalcFightPower(monster), 2, false);
        // With no monster the id is 99 at once; a monster whose avatar has no row leads to a
        // second lookup with 99. If that fails too, only the fight power has been changed.
        if ((AvatarConfig.Get(monster?.monster_avatar ?? STAND_IN) ?? AvatarConfig.Get(STAND_IN)) is not { } avatar) return;
        c_text_foe.Text = Lang.Get(avatar.name);
        if (_challenge_avatar is null) _challenge_avatar = new(c_avatar_root, avatar);
        else _challenge_avatar.UpdateAvatar(c_avatar_root, avatar);
    }

    void CloseIfWon()
    {
        if (GoddessChapterManager.Instance.IfCurrentChapterFinsh()) CloseDialog();
    }

    void _OnStartFight(object? data)
    {
        // Without a report or a chapter the dialog stays open. The chapter is still the one just
        // fought, since a win changes Chapter_State and not Current_Chapter.
        if (data is not MsgFightReport report || Chapter is not { } chapter) return;
        PopUpManager.Instance.AddPopUp(FightUIDialog.Instance, new FightParam { Title = $"{chapter.id}", Report = report, Reward = chapter.Pass_Fight_Extra_Rewards });
        CloseDialog();
    }
}

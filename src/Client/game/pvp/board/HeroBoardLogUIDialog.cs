/*
 * Lists hero-board fights in pooled rows, each turned round to the player's side. A row works out
 * whether he attacked and whether he won, picks the wording from that, and keeps the other one's
 * uid for the head button.
 */
using Corvel;
using Engine;
using ServerCommon;

public sealed partial class HeroBoardLogUIDialog : FightLogUIDialog
{
    protected override ICellSource Source => HeroBoardLogUITplPrefabSource.Instance;
}

/// <summary>An attack or a defence, won or lost. The head is the other one's.</summary>
public sealed class HeroBoardLogUITpl : FightLogUITpl, ICell<HeroboardRankLog>
{
    string? _other_uid;

    public void ScrollCellContent(HeroboardRankLog log)
    {
        var has_attacked = log.Attacker_Uid == User.Instance.Uid;
        // Win tells of the attacker. So the player has won if he attacked and Win is true, or if
        // he did not attack and Win is false.
        var has_won = has_attacked == log.Win;
        // Null when the player was on neither side: the row then gets no won or lost mark, and its
        // head opens nothing.
        _other_uid = has_attacked ? log.Defender_Uid : log.Defender_Uid == User.Instance.Uid ? log.Attacker_Uid : null;
        var (name, rank) = has_attacked ? (log.Defender_Name, log.Attacker_Rank) : (log.Attacker_Name, log.Defender_Rank);
        c_ige_face.SetImage(IconManager.Instance.GetFaceByName(name));
        var key = has_attacked ? has_won ? "HEROBOARD_LOG_WIN" : "HEROBOARD_LOG_FAIL" : has_won ? "HEROBOARD_LOG_WIN_PASSIVE" : "HEROBOARD_LOG_FAIL_PASSIVE";
        // A defence with Win true gives has_won false, the passive fail text and Reduce_Score.
        UpdateView(log.Time, _other_uid is null ? null : has_won, Lang.Get(key, "{score}", has_won ? log.Add_Score : log.Reduce_Score, "{rank}", rank, "{name}", name));
    }

    protected override void _OnClickbtn_head()
    {
        PlayClick();
        if (_other_uid is not null) CheckUserManager.Instance.OpenCheckUserDataDialog(_other_uid, 0, NpcType.NONE);
    }
}

public sealed class HeroBoardLogUITplPool : CellPool<HeroBoardLogUITpl, HeroBoardLogUITplPool>;

public sealed class HeroBoardLogUITplPrefabSource : CellSource<HeroBoardLogUITpl, HeroBoardLogUITplPool, HeroBoardLogUITplPrefabSource>;

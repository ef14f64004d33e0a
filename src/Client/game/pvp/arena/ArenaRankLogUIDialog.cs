/*
 * Lists the arena's won attacks, worded from the player's side. The dialog names the cell source,
 * and each pooled row fills itself from one ArenaRankLog.
 */
using Corvel;
using Engine;

public sealed partial class ArenaRankLogUIDialog : FightLogUIDialog
{
    protected override ICellSource Source => ArenaRankLogUITplPrefabSource.Instance;
}

/// <summary>Only won attacks are logged, so the attacker is always the winner.</summary>
public sealed class ArenaRankLogUITpl : FightLogUITpl, ICell<ArenaRankLog>
{
    public void ScrollCellContent(ArenaRankLog log)
    {
        c_btn_head.GameObject.SetActiveIfNeeded(false);
        var uid = User.Instance.Uid;
        // Passes true for the player's own win, false for his loss as defender, and null for a
        // fight between two others, which shares the loser's wording: the defender's new rank and
        // the attacker's name.
        if (log.Attacker_Uid == uid) UpdateView(log.Time, true, Lang.Get("ARENA_RANK_LOG_WIN", "{rank}", log.Attacker_Rank, "{name}", log.Defender_Name));
        else UpdateView(log.Time, log.Defender_Uid == uid ? false : null, Lang.Get("ARENA_RANK_LOG_FAIL", "{rank}", log.Defender_Rank, "{name}", log.Attacker_Name));
    }
}

public sealed class ArenaRankLogUITplPool : CellPool<ArenaRankLogUITpl, ArenaRankLogUITplPool>;

public sealed class ArenaRankLogUITplPrefabSource : CellSource<ArenaRankLogUITpl, ArenaRankLogUITplPool, ArenaRankLogUITplPrefabSource>;

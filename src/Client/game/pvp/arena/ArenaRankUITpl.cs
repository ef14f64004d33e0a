/*
 * Draws one row of the arena group list and handles its two buttons, fight on other players' rows
 * and log on the player's own. Rows are pooled, so ScrollCellContent sets every changing part
 * again for each new user. Clicks lead to ArenaManager, or to the record of the week on show.
 */
using System;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>Somebody in the group. Out of reach his button is grey, and still asks: the server tells why not.</summary>
public sealed class ArenaRankUITpl : ArenaRankUITplGen, ICell<ArenaRankUser>
{
    ArenaRankUser? _rank_user;

    static ArenaManager Arena => ArenaManager.Instance;

    public void ScrollCellContent(ArenaRankUser user)
    {
        (_rank_user, GameObject.Name) = (user, $"{nameof(ArenaRankUITpl)}_{user.Uid}");
        (c_text_name.Text, c_text_fight_power.Text) = (user.Name, FightPowerUtil.FormatFightPower(user.Fight_Power, 2, false));
        t_rank_base.UpdateView(user.Uid, user.Rank);
        t_player_head.UpdateView(user.Uid, user.Level, NpcType.ARENA_NPC);
        t_player_head.ShowFace(user.Name);
        c_button_log.GameObject.SetActiveIfNeeded(user.IsOwn);
        // While a prize waits, the list shown is a final one and nobody can be challenged.
        c_button_fight.GameObject.SetActiveIfNeeded(!user.IsOwn && Arena.Arena_Reward is null);
        // The distance counts both up and down: were the limit 5, rank 10 would see 5 to 15 in
        // colour. Without a rank list his own rank counts as 0.
        if (Math.Abs(user.Rank - (Arena.Arena_Rank?.My_Rank ?? 0)) <= GameConst.ARENA_FIGHT_RANK_LIMIT) UIGray.RecoveryAll(c_button_fight.Transform);
        else UIGray.SetUIGrayAll(c_button_fight.Transform);
    }

    public void ScrollCellReturn() => c_panel_row.Restart();

    /// <summary>The player is back from a win.</summary>
    public void Hop() => c_panel_row.Play("hop", () => SoundManager.Instance.PlaySound("slot_land.opus", false, 1, 0), 0);

    protected override void _OnClickButton_fight()
    {
        PlayClick();
        // The ticket check comes last because it opens a hint when there is none.
        if (_rank_user is not null && Arena.CheckArenaTicke()) Arena.FightUser(_rank_user.Uid);
    }

    protected override void _OnClickButton_log()
    {
        PlayClick();
        // A waiting prize goes first, so the log matches the list on show.
        if (Arena.Arena_Reward is { } past) past.ViewRankLog();
        else Arena.Arena_Rank?.ViewRankLog();
    }
}

public sealed class ArenaRankUITplPool : CellPool<ArenaRankUITpl, ArenaRankUITplPool>;

public sealed class ArenaRankUITplPrefabSource : CellSource<ArenaRankUITpl, ArenaRankUITplPool, ArenaRankUITplPrefabSource>;

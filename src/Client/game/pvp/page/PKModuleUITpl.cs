/*
 * Draws one card that serves either mode, chosen by the function type given to UpdateView. That
 * call must come first, since IsReady, IsOpen, UpdateCore and the enter button all read the stored
 * type. UpdateCore reads the managers' data and is meant to follow once IsReady is true. The times
 * are worked out once per call, so they change only with the next redraw.
 */
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The card of the arena or the hero board: the player's standing and the season's clock, which does not tick.</summary>
public sealed class PKModuleUITpl : PKModuleUITplGen
{
    FunctionType _function_type;

    /// <summary>Its manager has heard from the server.</summary>
    public bool IsReady => IsArena ? ArenaManager.Instance.Is_Initialized : HeroboardManager.Instance.Is_Initialized;

    bool IsArena => _function_type == FunctionType.ARENA;
    bool IsOpen => FuncUnlockManager.Instance.IsOpen(_function_type);

    public void UpdateView(FunctionType function_type)
    {
        _function_type = function_type;
        c_panel_locked.GameObject.SetActiveIfNeeded(!IsOpen);
        c_panel_unlocked.GameObject.SetActiveIfNeeded(IsOpen);
    }

    /// <summary>
    /// Takes the type as a parameter, so it does not depend on UpdateView having run.
    /// </summary>
    public void SetLockCondition(FunctionType function_type) => c_text_locked.Text = FuncUnlockManager.Instance.GetFunctionOpenCondition(function_type);

    public void UpdateCore()
    {
        var (arena, board) = (ArenaManager.Instance, HeroboardManager.Instance);
        c_text_info.Text = IsArena ? arena.GetTicketText() : HeroboardUtils.GetRankText(board.Shown_Rank);
        // Seconds from now, negative once past: an end at 1000 seen at 940 gives 60.
        var to_end = (IsArena ? arena.End_Time : board.Season_End_Time) - TimeUtil.Now;
        // The arena has no start to wait for, so 0 leaves only its end to decide.
        var to_start = IsArena ? 0 : board.Season_Start_Time - TimeUtil.Now;
        c_text_time.GameObject.SetActiveIfNeeded(to_end > 0 || to_start > 0);
        c_text_end.GameObject.SetActiveIfNeeded(to_end <= 0 && to_start <= 0);
        // When both end and start lie ahead, the time to the end is shown.
        if (to_end > 0) c_text_time.Text = Lang.Get("REMAIN_TIME", "{time}", TimeUtil.FormatTimeToLocalDDHHMMSS(to_end));
        else if (to_start > 0) c_text_time.Text = Lang.Get("OPEN_TIME", "{time}", TimeUtil.FormatTimeToLocalDDHHMMSS(to_start));
    }

    public void ShowUI()
    {
        if (IsArena) ArenaManager.Instance.ShowArena();
        else HeroboardManager.Instance.ShowHeroboard();
    }

    protected override void _OnClickButton_enter()
    {
        PlayClick();
        // A locked card still clicks but opens nothing; ShowUI itself does not check the lock.
        if (IsOpen) ShowUI();
    }
}

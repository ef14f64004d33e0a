/*
 * Shows the arena and hero board cards and keeps them current while the page is open. Events
 * redraw one card or both. A card whose manager has no data yet gets only its lock state, and a
 * scheduled update watches until the data is there. That update is registered under the class name
 * and must be removed when the page hides.
 */
using System;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The tab for fights against other heroes: a card for the arena and one for the hero board.</summary>
public sealed class MainPagePKUITpl : MainPagePKUITplGen, IUINavigationNode, IHideAvatarUI
{
    /// <summary>
    /// Which cards had no data at the last DrawCards; AwaitData compares them with IsReady to
    /// notice a change.
    /// </summary>
    bool _arena_waits, _heroboard_waits;

    public void Naviagation(UINavigationType nav_type)
    {
        if (nav_type is UINavigationType.Nav_Arena or UINavigationType.Nav_Arena_Rank) ArenaManager.Instance.ShowArena();
        else if (nav_type == UINavigationType.Nav_Hero_Board) HeroboardManager.Instance.ShowHeroboard();
    }

    protected override void WhenStarted()
    {
        FuncUnlockManager.Instance.Register(FunctionType.ARENA, t_module_arena.GameObject);
        FuncUnlockManager.Instance.Register(FunctionType.HEROBOARD, t_module_heroboard.GameObject);
    }

    protected override void OnShow()
    {
        base.OnShow();
        // Money is among the arena's events as well as fights and season updates.
        string[] of_arena = [ClientEventDef.ARENA_WIN_USER, ClientEventDef.ARENA_FAIL_USER, ClientEventDef.ARENA_USER_SEASON_UPDATE, ClientEventDef.UPDATE_USER_MONEY];
        foreach (var key in of_arena) ListenWhileShown(key, _ => Draw(t_module_arena, FunctionType.ARENA));
        foreach (var key in new[] { ClientEventDef.HEROBOARD_UPDATE_FIGHT_INFO, ClientEventDef.HEROBOARD_UPDATE_REWARD })
            ListenWhileShown(key, _ => Draw(t_module_heroboard, FunctionType.HEROBOARD));
        // An unlock or a new day can concern both cards, and the redraw also renews the waiting
        // flags.
        foreach (var key in new[] { ClientEventDef.FUNC_UNLOCK, ClientEventDef.NEXT_DAY }) ListenWhileShown(key, _ => DrawCards());
        DrawCards();
        // The animation's length is rounded up, so 0.3 becomes 1; without an animator it is 0.
        HideAvatarUIExtern.OnEnter(this, (int)MathF.Ceiling(Get<Animator>()?.State.Length ?? 0));
    }

    protected override void OnHide()
    {
        Scheduler.Instance?.Remove(nameof(MainPagePKUITpl));
        HideAvatarUIExtern.OnExit(this);
        base.OnHide();
    }

    static void Draw(PKModuleUITpl card, FunctionType type)
    {
        card.SetLockCondition(type);
        // Must come before IsReady, which picks the manager by the type stored here.
        card.UpdateView(type);
        if (card.IsReady) card.UpdateCore();
    }

    void DrawCards()
    {
        Draw(t_module_arena, FunctionType.ARENA);
        Draw(t_module_heroboard, FunctionType.HEROBOARD);
        (_arena_waits, _heroboard_waits) = (!t_module_arena.IsReady, !t_module_heroboard.IsReady);
        // Removed first, so that repeated draws never leave two updates, and none runs once both
        // cards are ready.
        Scheduler.Instance?.Remove(nameof(MainPagePKUITpl));
        if (_arena_waits || _heroboard_waits) Scheduler.Instance?.RegisterUpdate(nameof(MainPagePKUITpl), AwaitData);
    }

    /// <summary>A card is filled when its data has come; that of a locked one never does.</summary>
    void AwaitData()
    {
        // Redraws only when a waiting card turns ready. If the arena arrives while the hero board
        // is locked, one redraw clears the arena's flag and the update goes on for the other.
        if (_arena_waits && t_module_arena.IsReady || _heroboard_waits && t_module_heroboard.IsReady) DrawCards();
    }
}

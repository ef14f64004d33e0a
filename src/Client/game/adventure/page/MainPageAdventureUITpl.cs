/*
 * Binds six places of the layout to function types and lets each card draw itself. OnAwake builds
 * the cards, WhenStarted registers them for unlocking, and OnShow draws them and listens for
 * FUNC_UNLOCK, which draws them all again. Naviagation opens the card whose mode lists the link.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The adventure tab: the trail of stages, and a card for every mode that is played against monsters.</summary>
public sealed class MainPageAdventureUITpl : MainPageAdventureUITplGen, IUINavigationNode, IHideAvatarUI
{
    Dictionary<FunctionType, AdventureChapterUITpl> _cards = [];
    Animator? _animator;

    public void Naviagation(UINavigationType nav_type)
    {
        // ShowUI does nothing on a locked card, so a link to a closed mode has no effect.
        foreach (var (function, card) in _cards)
            if (AdventureMode.Of(function)?.Links.Contains(nav_type) == true) card.ShowUI();
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        c_panel_top.Enabled = false;
        _animator = Get<Animator>();
        (FunctionType Function, UIBinder Place)[] cards =
        [
            (FunctionType.ADVENTURE, c_proving_ground), (FunctionType.WORLD_ADVENTURE, c_world_adventure), (FunctionType.SPACE_RIFT, c_space_rift),
            (FunctionType.SKY_TOWER, c_sky_tower), (FunctionType.TREASURE_EXPLORATION, c_treasure_exploration), (FunctionType.DAY_ADVENTURE, c_day_adventrue),
        ];
        // A function type listed twice would throw here. One that has no mode in AdventureMode
        // would always look locked.
        _cards = cards.ToDictionary(x => x.Function, x => x.Place.GameObject.AddComponentIfNeeded<AdventureChapterUITpl>());
    }

    protected override void WhenStarted()
    {
        foreach (var (function, card) in _cards) FuncUnlockManager.Instance.Register(function, card.GameObject);
    }

    protected override void OnShow()
    {
        base.OnShow();
        AdventureManager.Instance.GetWorldAdventureInfo();
        DrawCards(null);
        ListenWhileShown(ClientEventDef.FUNC_UNLOCK, DrawCards);
        // The length is rounded up to a whole number, so 0.4 becomes 1; without an animator it is
        // 0.
        HideAvatarUIExtern.OnEnter(this, (int)MathF.Ceiling(_animator?.State.Length ?? 0));
        // all cards fit every screen, so no lesson has to scroll to its own
        c_scrollview_entrance.Position = new(0, 1);
    }

    protected override void OnHide()
    {
        // The cards do their own listening, so each has to be told to stop.
        foreach (var card in _cards.Values) card.HideView();
        HideAvatarUIExtern.OnExit(this);
        base.OnHide();
    }

    /// <summary>
    /// Also run on FUNC_UNLOCK, as a card locked until now has neither its number nor its listeners
    /// yet.
    /// </summary>
    void DrawCards(object? _)
    {
        foreach (var (function, card) in _cards)
        {
            card.InitView(function);
            card.SetLockCondition(function);
        }
    }
}

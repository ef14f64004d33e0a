/*
 * Runs the main screen of the goddess. OnShowDialog registers the listeners and draws all through
 * _UpdateView, which reads GoddessManager and hands chains and awakenings to the scene half of the
 * class. Narrower events redraw only their own part. While a chain is being worked, a countdown
 * runs and then pulls the data until the server reports a change. OnHideDialog stops the
 * countdown, and the routines of the scene go with ResetScene.
 */
using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

/// <summary>The goddess in her hollow: asleep in chains, or awake under her stars.</summary>
public sealed partial class GoddessUIDialog : GoddessUIDialogGen, IHideAvatarUI
{
    const int LINK_TO_TALE = 37;
    /// <summary>Seconds between two questions whether the chain has burst; and until one that got no answer is asked again.</summary>
    const float PULL_PAUSE = 2, PULL_RETRY = 15;

    readonly List<Image> _stars = [];
    /// <summary>
    /// One halo sits at the worn skill's icon, the other in the large place; each keeps its own
    /// effect objects, so both can show the same skill at once.
    /// </summary>
    readonly GoddessHalo _halo = new(), _great_halo = new();
    List<GoddessSkillIconUITpl> _skills = [];
    GoddessBonus _bonus = null!;
    Routine? _count_down;
    /// <summary>
    /// Earliest clock time for the next pull. It is a field because each answer restarts the
    /// countdown, and a local value would lose the pause.
    /// </summary>
    double _next_pull;

    static GoddessManager Goddess => GoddessManager.Instance;

    protected override void OnAwake()
    {
        base.OnAwake();
        _skills = GoddessDialogs.PiecesOf<GoddessSkillIconUITpl>(c_skills_root);
        _bonus = new(c_propertybar_attack, c_propertybar_defense, c_propertybar_hp, c_propertybar_speed, c_property_ignore, c_property_probability);
        c_stars_root.GameObject.GetAllBelow(_stars);
        // Collects the chains and animators, which _UpdateView needs on the first showing.
        TakeScene();
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        PlaceTune.Enter(this, PlaceTune.NIGHT);
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, _ => _OnUpdateMoney());
        ListenWhileShown(ClientEventDef.GODDESS_UNSEAL_SUCCESS, _ => _UpdateView());
        ListenWhileShown(ClientEventDef.GODDESS_AWAKING_GODDESS_SUCCESS, _ => _OnAwakingSuccess());
        ListenWhileShown(ClientEventDef.GODDESS_ACTIVE_GODDESS_POWER_SUCCESS, _ => _UpdateView());
        // Any task pull leads to the star dialog while this listens, also one made by that dialog
        // itself; this is why its Renew asks first whether it is shown.
        ListenWhileShown(ClientEventDef.GODDESS_PULL_GODPOWER_TASKS_DATA_SUCCESS, _ => PopUpManager.Instance.LeadTo(GoddessActiveUIDialog.Instance));
        ListenWhileShown(ClientEventDef.GODDESS_CHAPTER_UPDATE_DATA, _ => UpdateTaleButton());
        ListenWhileShown(ClientEventDef.GODDESS_CHANGE_USE_SKILL, _ => _SetSkillEffect());
        ListenWhileShown(ClientEventDef.GODDESS_SKILL_LEVEL_UP, _ => _SetSkillEffect());
        _UpdateView(is_show: true);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        PlaceTune.Leave(this);
        _count_down?.Stop();
        foreach (var icon in _skills) icon.SetVisible(false);
        ResetScene();
    }

    protected override void _OnResume()
    {
        // Other dialogs may have changed these while they covered the screen. An awakening
        // answered in the meantime is played now.
        UpdateTaleButton();
        UpdateBadges();
        BeginAwakening();
    }

    protected override void _OnClickbutton_help()
    {
        PlayClick();
        GoddessDialogs.ShowHelp();
    }

    protected override void _OnClickButton_Unseal()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(GoddessUnsealUIDialog.Instance);
    }

    protected override void _OnClickButton_Wake()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(GoddessWakeUIDialog.Instance);
    }

    /// <summary>The answer opens the dialog.</summary>
    protected override void _OnClickButton_ActivePower()
    {
        PlayClick();
        // No callback is given; the event raised by the answer does the opening.
        Goddess.PullGoddessGodpowerTask(null);
    }

    protected override void _OnClickButton_Goddess_Chapter()
    {
        PlayClick();
        UINavigationManager.Instance.Navigation(LINK_TO_TALE, true);
    }

    void _UpdateView(bool is_awake = false, bool is_show = false)
    {
        _OnUpdateMoney();
        _UpdateChainView(is_show);
        _UpdateSkillView();
        GoddessDialogs.LightStars(_stars, Goddess.Is_Awake ? Goddess.GodPower : Goddess.Unseal_Progress);
        _UpdateUnsealTimeView();
        _UpdateBtnView();
        _UpdatePropertyView();
        if (is_awake) PlayAwakening();
        else _UpdateGodhoodView();
        UpdateTaleButton();
    }

    void _OnUpdateMoney()
    {
        t_material_stone.UpdateView(MoneyType.GoddessFlyStone, true);
        t_material_god.UpdateView(MoneyType.GoddessGodhoodFragment, true);
        UpdateBadges();
    }

    void _UpdateSkillView()
    {
        var ids = GoddessUnsealConfig.Manager.Unseal_Skill_Ids;
        for (var i = 0; i < ids.Count && i < _skills.Count; i++) _skills[i].UpdateView(ids[i]);
        _SetSkillEffect();
    }

    void _SetSkillEffect()
    {
        // A null row, as when no skill with a level row is worn, makes both halos hide.
        var row = Goddess.GetSkillRow(Goddess.Current_Use_Skill);
        _great_halo.Show(row, c_obj_great_halo, Vector3.Zero);
        if (_skills.Find(x => Goddess.IsWearSkill(x.Skill_Id)) is { } worn) _halo.Show(row, worn.Halo_Place, Vector3.One);
        else _halo.Hide();
    }

    void _UpdateUnsealTimeView()
    {
        c_obj_unsealing.GameObject.Active = Goddess.Unseal_Finish_Time > 0;
        // Each redraw begins a new countdown, so the old one has to end first or both would write
        // the time and pull.
        _count_down?.Stop();
        if (Goddess.Unseal_Finish_Time > 0 && Goddess.Next_Chain is { } chain) _count_down = StartRoutine(_UnsealCountDown(chain));
    }

    IEnumerator _UnsealCountDown(GoddessUnsealConfig chain)
    {
        // Zero still counts: with 3 seconds left it shows 3, 2, 1 and 0, and pulls only after the
        // finish time has passed.
        while (Goddess.Unseal_Finish_Time - TimeUtil.Now is >= 0 and var remaining)
        {
            ShowTime(remaining);
            yield return Wait.Seconds(1);
        }
        ShowTime(0);
        while (true)
        {
            // If the server still reports the same chain, the redraw starts this routine again
            // with no time left. Waiting for _next_pull keeps those pulls at least 2 seconds
            // apart.
            if (Clock.Time < _next_pull) yield return Wait.Seconds((float)(_next_pull - Clock.Time));
            _next_pull = Clock.Time + PULL_PAUSE;
            Goddess.PullData(() =>
            {
                // The answer may come after the dialog was hidden, and a redraw would then start
                // routines again.
                if (IsShow()) _UpdateView();
            });
            // Reached to its end only when no answer redrew the view, since a redraw stops this
            // routine.
            yield return Wait.Seconds(PULL_RETRY);
        }

        void ShowTime(int seconds)
        {
            // Share of the time that is left: 30 of 120 seconds fills 0.25. The cast keeps the
            // division from being cut to whole numbers.
            c_ige_unseal_progress.FillAmount = seconds / (float)chain.unseal_time;
            t_obj_unsealtime.InitView(seconds, false, null);
        }
    }

    void _UpdateBtnView()
    {
        // The unseal button shows only between two chains, before she is free. Once awake, she has
        // either stars to buy, a next rank to wake to, or the panel for having reached the last
        // star of the last rank.
        c_button_unseal.GameObject.Active = !Goddess.Is_Unsealed && Goddess.Unseal_Finish_Time < 1;
        c_button_wake.GameObject.Active = Goddess.Is_Unsealed && Goddess.Is_Ripe;
        c_button_activepower.GameObject.Active = Goddess.Is_Awake && !Goddess.ArriveFullPower();
        c_panel_complete.GameObject.Active = Goddess.Is_Awake && Goddess.ArriveFullPower() && !Goddess.Is_Ripe;
    }

    void UpdateBadges()
    {
        c_reddot_unseal.GameObject.Active = Goddess.IfCanUnseal();
        c_reddot_power.GameObject.Active = Goddess.IfCanActivePower();
        c_reddot_wake.GameObject.Active = Goddess.IfCanAwaking();
    }

    void _UpdatePropertyView()
    {
        c_property_root.GameObject.Active = Goddess.Is_Awake;
        c_panel_asleep.GameObject.Active = !Goddess.Is_Awake;
        // Clamped so the key stays within the chains there are: with 5 chains, a progress of 7
        // asks for the text ending in 5.
        c_text_asleep.Text = Lang.Get($"UI_GODDESS_SLEEP_{int.Clamp(Goddess.Unseal_Progress, 0, _chains.Count)}");
        // No second row is given, so the bars show the whole bonus of her present star; without a
        // star row they stay unchanged.
        _bonus.Show(Goddess.Star);
    }

    void UpdateTaleButton()
    {
        // Once all chapters are passed the button leads nowhere new, so it goes away.
        c_button_goddess_chapter.GameObject.Active = !GoddessChapterManager.Instance.IfPassAllChapter();
        c_reddot_goddess_chapter.GameObject.Active = GoddessChapterManager.Instance.ShowRedDot();
    }
}

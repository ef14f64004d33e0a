/*
 * Shows her present stars beside the count one higher, the chapter that the next chain requires,
 * the skill it holds and its stone price. OnShowDialog takes that chain from GoddessManager and
 * holds it while the dialog is open. A click checks the chapter first and only then hands the
 * unseal request to Price. The success event closes the dialog, so the held chain is not replaced
 * until the next opening.
 */
using Corvel;
using UIBinderGenerator;
using Vantrel;

/// <summary>The next chain: what it asks for, and the skill that it holds.</summary>
public sealed partial class GoddessUnsealUIDialog : GoddessUnsealUIDialogGen
{
    /// <summary>
    /// Null when GoddessManager has no next chain; then a click only plays its sound, and only the
    /// stars and the red dot are drawn.
    /// </summary>
    GoddessUnsealConfig? _unseal_cfg;

    static GoddessManager Goddess => GoddessManager.Instance;

    Price Price => field ??= Price.On(c_btn_unseal, t_obj_stone, Price.Red, tells_more: true);

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.GODDESS_UNSEAL_SUCCESS, _ => CloseDialog());
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, _ => _UpdateMoneyView());
        _unseal_cfg = Goddess.Next_Chain;
        _UpdateView();
    }

    /// <summary>The ways to get stones lead to her tale, where the chapter may have been passed.</summary>
    protected override void _OnResume() => _UpdateView();

    protected override void _OnClickbutton_help()
    {
        PlayClick();
        GoddessDialogs.ShowHelp();
    }

    protected override void _OnClickBtn_Unseal()
    {
        PlayClick();
        if (_unseal_cfg is not { } chain) return;
        if (GoddessChapterManager.Instance.IsChapterPass(chain.require_pass_chapter))
            Price.Pay(Goddess.UnsealGoddess, shows_way: true);
        else Prompt.AutoAlert(Lang.Get("GODDESS_UNSEAL_NEED_PASS_THE_CHAPTER", "{chapter}", chain.require_pass_chapter));
    }

    void _UpdateView()
    {
        ShowStars(t_obj_starcurrent, Goddess.Unseal_Progress);
        ShowStars(t_obj_starnext, Goddess.Unseal_Progress + 1);
        _UpdateMoneyView();
        if (_unseal_cfg is not { } chain) return;
        // Chapters before the current one count as passed. With Current_Chapter at 5 this is 4, so
        // a required chapter 4 is met, which agrees with IsChapterPass(4).
        var passed = GoddessChapterManager.Instance.Current_Chapter - 1;
        t_obj_unsealcondition.UpdateView(Lang.Get("GODDESS_CHAPTER_CONDITION", "{chapter}", chain.require_pass_chapter), passed, chain.require_pass_chapter);
        t_obj_skill.UpdateView(chain.get_skill, null);

        static void ShowStars(GoddessStageUITpl row, int lit) => row.UpdateView(lit, Lang.Get("GODDESS_UNSEAL_PROGRESS", "{star}", lit));
    }

    void _UpdateMoneyView()
    {
        if (_unseal_cfg is not null) Price.Show(MoneyType.GoddessFlyStone, _unseal_cfg.consume_stone_count);
        c_ui_reddot.GameObject.Active = Goddess.IfCanUnseal();
    }
}

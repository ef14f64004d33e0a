/*
 * Compares the held title with the next one and lets the player work towards it. OnAwake puts the
 * cell templates onto their places once; _UpdateView then fills them from UserTitleNewManager
 * whenever the dialog is shown or a reward has been claimed. The upgrade button either asks for
 * the new title or leads to what is missing.
 */
using System.Linq;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The title that the player holds beside the next one, and what is still to do for that.</summary>
public sealed partial class TitleMainUIDialog : TitleMainUIDialogGen
{
    TitleIconUITpl _cur_name_ui_tpl = null!, _next_name_ui_tpl = null!;
    (GameProperty Property, TitlePropertyUITpl Cell)[] _properties = [];
    TitleConditionUITpl[] _condition_ui_list = [];

    static UserTitleNewManager Titles => UserTitleNewManager.Instance;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.GET_TITLE_CONDITION_REWARD, _ => _UpdateView());
        _UpdateView();
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        (_cur_name_ui_tpl, _next_name_ui_tpl) = (On<TitleIconUITpl>(c_cur_name_tpl), On<TitleIconUITpl>(c_next_name_tpl));
        _properties =
        [
            (GameProperty.ATTACK, On<TitlePropertyUITpl>(c_atk_property)), (GameProperty.DEFENSE, On<TitlePropertyUITpl>(c_def_property)),
            (GameProperty.HP, On<TitlePropertyUITpl>(c_hp_property)), (GameProperty.SPEED, On<TitlePropertyUITpl>(c_speed_property)),
        ];
        // Three places, so a fourth condition of a title would have no cell here.
        _condition_ui_list = [.. new[] { c_title_condition1, c_title_condition2, c_title_condition3 }.Select(On<TitleConditionUITpl>)];

        static T On<T>(UIBinder place) where T : UITemplate, new() => place.GameObject.AddComponentIfNeeded<T>();
    }

    /// <summary>Too early, it leads to what is missing and claims what is ready.</summary>
    protected override void _OnClickbtn_upgrade()
    {
        base._OnClickbtn_upgrade();
        // At the last title there is nothing to win, so the page is only drawn again.
        if (Titles.Next is not { } next)
        {
            _UpdateView();
            return;
        }
        // Both ways from here leave the page: to the upgrade or to another place.
        CloseDialog();
        var open = Titles.FirstCondition(TitleConditionState.Not_Finish);
        if (open is null && Titles.HasReachedLevelLimit())
        {
            Titles.UpgradeTitle(null);
            return;
        }
        // An unmet condition leads to its own place. If all are met, only level or experience is
        // short, and the way goes to Nav_Box.
        UINavigationManager.Instance.Navigation(open is null ? (int)UINavigationType.Nav_Box : next.GetConditionNavigation(open.id), true);
        // Reached only when no upgrade was asked for: finished conditions are claimed while the
        // player is led on.
        if (Titles.FirstCondition(TitleConditionState.Finished) is not null) Titles.GetAllConditionReawrd(null);
    }

    void _UpdateView()
    {
        // Null before the sign-in and while the title has no row; the page then stays as it is.
        if (Titles.Current is not { } current) return;
        var next = Titles.Next;
        // Nothing stands above the last title: there it takes the upper step itself.
        var (lower, upper) = next is null ? (TitleConfig.Get(current.id - 1) ?? current, current) : (current, next);
        _cur_name_ui_tpl.UpdateView(lower);
        _next_name_ui_tpl.UpdateView(upper);
        c_cur_level_limit.Text = NumberText.Of(lower.user_level);
        c_next_level_limit.Text = NumberText.Of(upper.user_level);
        // These cells get the present title and not the lower one, so at the last title they show
        // its own values and the maximum mark.
        foreach (var (property, cell) in _properties) cell.UpdateView(property, current, next);
        c_panel_upgrade.GameObject.SetActiveIfNeeded(next is not null);
        c_panel_empty.GameObject.SetActiveIfNeeded(next is null);
        if (next is not null) DrawWayTo(next, current.user_level);
        // Asking can also start the lesson on titles, so this call does more than read.
        c_ui_reddot.GameObject.SetActiveIfNeeded(Titles.ShowUpgradeReddot());
    }

    void DrawWayTo(TitleConfig next, int limit)
    {
        // Conditions fill the cells in order: with two of them, the third cell is hidden.
        foreach (var (place, cell) in _condition_ui_list.Index())
        {
            var condition = next.Title_Condition_Cfgs.ElementAtOrDefault(place);
            cell.GameObject.SetActiveIfNeeded(condition is not null);
            if (condition is not null) cell.UpdateView(condition, next.id);
        }
        c_text_level.Text = Lang.Get("LEVEL_DESC", "{level}", User.Instance.Level);
        MainPageTitleUITpl.ShowExperience(c_progress_exp_number, c_progress_exp_fill);
        // Names the first obstacle: an unmet condition, else a level limit not yet reached. The
        // limit is that of the present title, not of the next.
        c_text_condition.Text = Titles.FirstCondition(TitleConditionState.Not_Finish) is { } open ? Lang.Get("UI_TITLE_FIRST", "{task}", open.description)
            : Titles.HasReachedLevelLimit() ? Lang.Get("UI_TITLE_READY") : Lang.Get("UI_TITLE_FILL_LEVEL", "{level}", limit);
    }
}

/*
 * Shows the fishing technology step that is being upgraded and lets the player shorten it by
 * items, an advert or guild help. UpdateView draws the whole panel or hides it when nothing is
 * upgrading; OnSecond then redraws the parts that change with time, while the panel is enabled and
 * attached to FishManager's timer. The unit is read anew from FishManager at each step, so the
 * panel keeps no copy of it.
 */
using Corvel;
using Fish;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>The step that runs, and three ways to hurry it. When its time is over, the panel asks until the server ends it.</summary>
public sealed class FishTechnologyUpgradeUITpl : FishTechnologyUpgradeUITplGen, IFishTimer
{
    const GuildAccelerateType HELP = GuildAccelerateType.FISH_TECH_UPGRADE;

    CommonItemCostUITpl _acc_item_tpl = null!;
    CommonCountDownUITpl _ad_count_down_tpl = null!;
    int _timer_id;

    static FishManager Fishing => FishManager.Instance;
    static long Speed_Ups => UserMoneyManager.Instance.GetMoney(MoneyType.Accelerated);

    public void UpdateView()
    {
        // Set before the return, so that the panel also goes away when no unit is upgrading.
        SetVisible(Fishing.Upgrading_Unit is not null);
        if (Fishing.Upgrading_Unit is not { } unit) return;
        c_text_name.Text = unit.Config.name;
        DrawGuild(FishHurry.GuildWouldHelp(HELP));
        Draw(unit);
    }

    public void OnSecond()
    {
        if (Fishing.Upgrading_Unit is not { } unit) return;
        Draw(unit);
        // Nothing here marks a request as sent, so each further tick asks again while the unit
        // still counts as upgrading with less than one second left.
        if (unit.GetUpgradeLeftTime() < 1) Fishing.FetchSignleTech(unit.Id, null);
    }

    public void SetTimerId(int id) => _timer_id = id;

    public int GetTimerId() => _timer_id;

    protected override void OnAwake()
    {
        base.OnAwake();
        _acc_item_tpl = c_panel_acc_item.GameObject.AddComponentIfNeeded<CommonItemCostUITpl>();
        _ad_count_down_tpl = c_panel_ad_count_down.GameObject.AddComponentIfNeeded<CommonCountDownUITpl>();
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        // Greys the button as soon as the request has succeeded, without asking GuildWouldHelp
        // again.
        ListenWhileEnabled(ClientEventDef.USER_GUILD_REQUEST_ACCELERATE_SUCCESS, _ => DrawGuild(false));
        Fishing.AttachTimer(this);
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        Fishing.DetachTimer(this);
    }

    protected override void _OnClickButton_item()
    {
        PlayClick();
        if (Fishing.Upgrading_Unit is not { } unit) return;
        if (Speed_Ups >= 1)
        {
            // The callback keeps the unit of this click, so the chosen count goes to that one even
            // if another is upgrading by then.
            CommonAccelerateUIDialog.OnShow(count => Fishing.AccUpgradeTechByItem(unit.Id, count, null), unit.GetUpgradeLeftTime());
            return;
        }
        UserMoneyManager.Instance.NotEnoughAlert(MoneyType.Accelerated);
        ThingUtils.ShowGetWay(MoneyType.Accelerated);
    }

    protected override void _OnClickButton_ad()
    {
        PlayClick();
        if (Fishing.Upgrading_Unit is not { } unit) return;
        FishHurry.OfferAdvert(FuncAdType.AD_FISH_TECH_UPGRADE, GameConst.AD_FISH_TECH_UPGRADE_ACCELERATE, pays => Fishing.AccUpgradeTechByAD(unit.Id, pays, null));
    }

    protected override void _OnClickButton_Guild()
    {
        PlayClick();
        // Has no third case: with a guild that would not help now, the click does nothing more.
        if (!GuildManager.Instance.IfUserHasGuild()) Prompt.AutoAlert(Lang.Get("UNIONIZE_GUILD_FIRST"));
        else if (FishHurry.GuildWouldHelp(HELP)) GuildManager.Instance.RequestAccelerateEachother(HELP);
    }

    /// <summary>Without a guild it is grey, but says why.</summary>
    void DrawGuild(bool would_help)
    {
        UIGray.SetUsable(c_button_guild, would_help);
        // Set apart from the grey look and after it, so that a grey button can still be clicked
        // for its message. Only a request already made today switches the click off.
        c_button_guild.Interactable = !GuildManager.Instance.IfUserTodayHadAccelerateType(HELP);
    }

    void Draw(FishTechUnit unit)
    {
        _acc_item_tpl.InitView(Speed_Ups);
        // The time left can fall below zero while the server's answer is awaited; the panel then
        // shows 0.
        t_panel_left_time.InitView(int.Max(0, unit.GetUpgradeLeftTime()), false, null);
        _ad_count_down_tpl.GameObject.SetActiveIfNeeded(Fishing.IsInTechAdCd);
        _ad_count_down_tpl.InitView(int.Max(0, Fishing.Upgrade_Ad_Cutdown), false, null);
        UIGray.SetUsable(c_button_ad, !Fishing.IsInTechAdCd);
    }
}

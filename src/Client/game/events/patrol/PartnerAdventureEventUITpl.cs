/*
 * Draws the patrol's event page: the monsters, the refresh button, score and tokens, and the
 * countdown to the next token. The board is held by PartnerAdventureManager; the page reads it
 * when shown and again when the manager reports a dispel or a refresh. A click on a monster opens
 * the dispatch dialog for its position, while the refresh button asks first and then hands the
 * manager's request to the price. Cells and price are set up in OnAwake, which must run before
 * OnShow draws.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;
using static ServerCommon.PartnerAdventureConst;

/// <summary>The lane with its three troublemakers.</summary>
public sealed class PartnerAdventureEventUITpl : PartnerAdventureEventUITplGen
{
    const string TIMER = "PARTNER_ADVENTURE_EVENT_UI_UPDATE_TIME";

    List<PartnerAdventureMonsterUITpl> _monster_views = [];
    Price _price = null!;

    static PartnerAdventureManager Manager => PartnerAdventureManager.Instance;

    protected override void OnAwake()
    {
        base.OnAwake();
        _monster_views = c_monsters_root.CellsBelow<PartnerAdventureMonsterUITpl>();
        (_price = Price.On(c_button_refresh, t_refresh_cost)).Show(MoneyType.Diamond, MONSTER_REFRESH_CONSUME);
    }

    protected override void OnShow()
    {
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, DrawMoney);
        ListenWhileShown(ClientEventDef.PARTNER_ADVENTURE_DISPEL_MONSTER, DrawBoard);
        ListenWhileShown(ClientEventDef.PARTNER_ADVENTURE_REFRESH_MONSTER, OnRerolled);
        DrawBoard(null);
        DrawMoney(null);
        ActClock.Start(TIMER, PartnerAdventureManager.ACT, c_text_left_time, DrawNextToken);
    }

    protected override void OnHide()
    {
        ActClock.Stop(TIMER);
        c_effect_refresh.GameObject.SetActiveIfNeeded(false);
    }

    protected override void _OnClickButton_refresh()
    {
        PlayClick();
        CommonConfirmUIDialog.ShowAndCheckTips(CommonConfirmModule.PATNER_ADVENTURE_DISPEL_REFRESH, Lang.Get("TIPS"),
            Lang.Get("PARTNER_REFRESH_CONFIRM_TITLE", "{consume}", MONSTER_REFRESH_CONSUME), null, null, () => _price.Pay(Manager.RefreshAdventureMonster), null);
    }

    void OnRerolled(object? _)
    {
        DrawBoard(null);
        // OnHide leaves the effect inactive, so it is switched on again before its particles are
        // played.
        c_effect_refresh.GameObject.SetActiveIfNeeded(true);
        c_effect_refresh.GameObject.GetBelow<ParticleSystem>()?.Play();
        SoundManager.Instance.PlaySound("spell_wind.opus", false, 1, 0);
    }

    void DrawBoard(object? _)
    {
        // Cells and positions are paired by their order, not by position id, and Zip stops at the
        // shorter side. With three cells and two positions, the third cell keeps what it showed
        // before.
        foreach (var (view, (pos, monster)) in _monster_views.Zip(Manager.Pos_2_Monster_Id_2_State_Dic)) view.UpdateView(pos, monster.Monster_Id);
    }

    void DrawMoney(object? _)
    {
        c_text_score.Text = Lang.Get("PARTNER_ADVENTURE_SCORE", "{score}", UserMoneyManager.Instance.GetMoney(MoneyType.PartnerAdventureScore));
        c_text_token_num.Text = $"{UserMoneyManager.Instance.GetMoney(MoneyType.PartnerAdventureToken)}";
    }

    void DrawNextToken()
    {
        // The remainder is the time already spent on the current token. If a token took 600
        // seconds and 1450 had passed, 1450 % 600 is 250 and 350 are left; at exactly 1200 the
        // full 600 is shown, not 0.
        var left = PARTNER_ADVENTURE_GET_TOKEN_TIME - (TimeUtil.Now - Manager.Token_Calculate_Time) % PARTNER_ADVENTURE_GET_TOKEN_TIME;
        c_text_get_token_left_time.Text = Lang.Get("PARTNER_ADVENTURE_GET_TOKEN_TIMER_TEXT", "{time}", TimeUtil.FormatLeftTime(left, true));
    }
}

public sealed class PartnerAdventureMonsterUITpl : PartnerAdventureMonsterUITplGen
{
    /// <summary>
    /// Ids three apart share a colour, so 1 and 4 look alike. Null for another id makes UpdateView
    /// leave the name's colour as it is.
    /// </summary>
    static Color? NameColor(int monster_id) =>
        monster_id switch { 1 or 4 => CommonColor.COLOR_SCAMP_TEAL, 2 or 5 => CommonColor.COLOR_SCAMP_PINK, 3 or 6 => CommonColor.COLOR_SCAMP_YELLOW, _ => null };

    int _pos_id;

    public void UpdateView(int pos_id, int monster_id)
    {
        _pos_id = pos_id;
        // A position missing from the board also counts as dispelled, so its cell turns grey and
        // cannot be clicked.
        var is_there = !PartnerAdventureManager.Instance.IfPosMonsterDispeled(pos_id);
        if (is_there) UIGray.RecoveryAll(Transform);
        else UIGray.SetUIGrayAll(Transform);
        c_btn_dispel.Interactable = c_btn_monster_img.Interactable = is_there;
        ShowFigure(c_btn_monster_img.Get<Image>()!, monster_id);
        if (NameColor(monster_id) is { } color) c_text_name.Color = color;
    }

    internal static void ShowFigure(Image image, int monster_id)
    {
        image.SetImage(IconManager.Instance.GetPartnerAdventureMonster(monster_id));
        image.ToNativeSize();
    }

    protected override void _OnClickbtn_monster_img() => _OnClickbtn_dispel();

    protected override void _OnClickbtn_dispel()
    {
        // Asks the manager again, since the board may have changed after this cell was last drawn.
        if (PartnerAdventureManager.Instance.IfPosMonsterDispeled(_pos_id)) return;
        PlayClick();
        PopUpManager.Instance.AddPopUp(PartnerAdventureDispatchUIDialog.Instance, _pos_id);
    }
}

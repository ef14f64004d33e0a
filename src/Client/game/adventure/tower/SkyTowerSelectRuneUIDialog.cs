/*
 * Shows the runes on offer as tablets that turn over one after another. ShowOffer draws the state
 * of SkyTowerManager, first on opening and again after each successful pick, and closes the dialog
 * when the count is neither one nor ALL_RUNES. A choice goes straight to the manager, whose
 * success event leads back to ShowOffer.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>What a floor offers: one rune, or one of three and all three for diamonds. It stays until no offer is left.</summary>
public sealed partial class SkyTowerSelectRuneUIDialog : SkyTowerSelectRuneUIDialogGen
{
    const int CHOICE_EVERY = 5;
    const float FIRST_TURN = 0.12f, BETWEEN_TURNS = 0.16f;

    SkyTowerRuneSelectUITpl[] _rune_list = [];
    int _rune_count;

    static SkyTowerManager Tower => SkyTowerManager.Instance;

    /// <summary>
    /// Made on first use, when the button and text it needs are bound, and kept from then on.
    /// </summary>
    Price Price => field ??= Price.On(c_button_all, c_cost_text, too_dear: CommonColor.COLOR_NOT_ENOUGH);

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.SKY_TOWER_PICK_RUNES_SUCCESS, ShowOffer);
        ShowOffer(null);
    }

    /// <summary>A single rune is his however the dialog closes.</summary>
    public override void OnHideDialog()
    {
        base.OnHideDialog();
        if (_rune_count == 1) Tower.PickRune(0);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _rune_list = [t_rune_1, t_rune_2, t_rune_3];
    }

    protected override void _OnClickButton_all()
    {
        PlayClick();
        Price.Pay(Tower.PickAllRunes);
    }

    void ShowOffer(object? _)
    {
        var offer = Tower.Candidate_Runes_List;
        // The count is stored before the dialog may close, because OnHideDialog reads it: with an
        // old 1 left here, closing on an empty offer would pick once more.
        _rune_count = offer.Count;
        if (_rune_count is not (1 or SkyTowerManager.ALL_RUNES))
        {
            CloseDialog();
            return;
        }
        c_text_title.Text = _rune_count == 1 ? Lang.Get("SKY_TOWER_GET_RUNE") : Lang.Get("SKY_TOWER_SELECT_RUNE");
        c_panel_select.GameObject.SetActiveIfNeeded(_rune_count > 1);
        Price.Show(MoneyType.Diamond, GameConst.SKY_TOWER_ALL_PICK_COST);
        c_text_jump_tip.GameObject.SetActiveIfNeeded(Tower.Jump_Pick_Count > 0);
        c_text_jump_tip.Text = Lang.Get("SKY_TOWER_RUNE_PICK_COUNT",
            "{count}", Tower.Jump_Pick_Count + 1, "{level}", Tower.Passed_Level / CHOICE_EVERY, "{progress}", Tower.Current_Level);
        for (var i = 0; i < _rune_list.Length; i++)
        {
            _rune_list[i].GameObject.SetActiveIfNeeded(i < _rune_count);
            if (i >= _rune_count) continue;
            _rune_list[i].InitView(offer[i], i, Tower.PickRune, is_alone: _rune_count == 1);
            // The tablets turn from left to right, after 0.12, 0.28 and 0.44 seconds.
            _rune_list[i].TurnOver(FIRST_TURN + i * BETWEEN_TURNS);
        }
    }
}

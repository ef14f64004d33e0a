using System;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>Wear it or sell it: what the dialog and the panel for a new piece have in common. It hears of changes only while it is shown.</summary>
/// <param name="view">Holds the elements, which are named alike in both.</param>
/// <param name="leave">Nothing waits any more.</param>
sealed class EquipmentDecision(UITemplate view, Action leave)
{
    const string OPEN_ANIMATION = "UIDialogAnimation";

    readonly UIBinder _elements = view.Get<UIBinder>()!;

    EquipmentDetailUITpl Equipment_wearing => field ??= Piece("Equipment_wearing");
    EquipmentDetailUITpl Equipment_candidate => field ??= Spread(Piece("Equipment_candidate"));
    Toggle Toggle_auto_sell => field ??= Element<Toggle>("Toggle_auto_sell");

    public Animator? Animator => field.OrNull() ?? (field = view.GameObject.GetBelow<Animator>(inactive: true));

    public void Begin()
    {
        Toggle_auto_sell.SetQuietly(UserEquipmentManager.Instance.GetChangeAutoSell());
        view.ListenWhileShown(ClientEventDef.EQUIPMENT_CHANGE, Update);
        view.ListenWhileShown(ClientEventDef.EQUIPMENT_REFRESH_ALL_EQUIPMENT, Update);
        view.ListenWhileShown(ClientEventDef.EQUIPMENT_SELL, OnSold);
        view.ListenWhileShown(ClientEventDef.EQUIPMENT_COMPARE, Ask);
        Update(null);
    }

    /// <summary>Only a piece that came back is sold with it: others may wait that the player has not seen.</summary>
    public static void Wear()
    {
        SoundManager.Instance.PlaySound(SoundNameConfig.Instance.EQUIP_CHANGE, false, 1, 0);
        UserEquipmentManager.Instance.ChangeEquipment(came_back =>
        {
            if (came_back && UserEquipmentManager.Instance.GetChangeAutoSell()) UserEquipmentManager.Instance.ManualSellEquipment();
        });
    }

    void Update(object? _)
    {
        if (UserEquipmentManager.Instance.GetNowDefaultCandidateEquipment() is not { } piece)
        {
            leave();
            return;
        }
        var worn = UserEquipmentManager.Instance.GetWearingEquipment(piece.Equip_Type);
        Element<Label>("Text_change").Text = Lang.Get(worn is null ? "CHEST_EQUIP" : "CHEST_CHANGE");
        Element<RectTransform>("Panel_Wearning").GameObject.SetActiveIfNeeded(worn is not null);
        Element<Button>("Button_sell").GameObject.SetActiveIfNeeded(worn is not null);
        Toggle_auto_sell.GameObject.SetActiveIfNeeded(worn is not null);
        if (worn is not null) Show(Equipment_wearing, worn);
        Show(Equipment_candidate, piece);
        Equipment_candidate.Compare(piece, worn);
        Equipment_candidate.c_new.GameObject.SetActiveIfNeeded(!piece.Was_Worn);
        _elements.GetUIComponent<Label>("Text_title", false)?.Text = Lang.Get(piece.Was_Worn ? "UI_OLD_PIECE" : "UI_NEW_TREASURE");
        var gain = FightPowerUtil.CalcReplaceEquipmentAddFightPower(worn, piece);
        Equipment_candidate.UpdateFightPower(gain);
        Advise(gain > 0 || worn is null);
    }

    /// <summary>The buttons keep their places; the loud one is the better choice.</summary>
    void Advise(bool put_on)
    {
        Element<Button>("Button_change").Get<ButtonWeight>()!.Show(put_on ? ButtonWeight.Kind.Primary : ButtonWeight.Kind.Secondary);
        Element<Button>("Button_sell").Get<ButtonWeight>()!.Show(put_on ? ButtonWeight.Kind.Danger : ButtonWeight.Kind.Primary);
    }

    void OnSold(object? data)
    {
        if (UserEquipmentManager.Instance.HaveCandidateEquipment()) Animator?.Play(OPEN_ANIMATION); // the next one comes in
        Update(data);
    }

    static void Ask(object? _) => EquipSellConfirmUIDialog.Instance?.Show(remember => UserChestManager.Instance.Remember_Sell_Better_Equipment = remember);

    static void Show(EquipmentDetailUITpl panel, Equipment piece)
    {
        panel.Initiate(piece);
        panel.ShowSellMoney(EquipmentSellConfigManager.Instance.getEquipmentSellMoney(piece.Quality, piece.Level));
    }

    /// <summary>The gain stands above both cards, the price on the button that earns it.</summary>
    EquipmentDetailUITpl Spread(EquipmentDetailUITpl card)
    {
        Move(card.c_image_fight_power.RectTransform, "place_power");
        Move(card.c_panel_sell, "place_price");
        return card;
    }

    void Move(RectTransform part, string place)
    {
        part.SetParent(view.Transform.FindDeep(place));
        part.Stretch();
    }

    EquipmentDetailUITpl Piece(string name) => Element<UIBinder>(name).GameObject.AddComponentIfNeeded<EquipmentDetailUITpl>();

    T Element<T>(string name) where T : Component => _elements.GetUIComponent<T>(name, true)!;
}

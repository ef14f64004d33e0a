using System.Collections;
using System.Collections.Generic;
using Corvel;
using Engine;
using ServerCommon;
using Vantrel;

/// <summary>
/// Opens chests by itself, batch after batch. What fails the player's filter is sold after a moment; what passes waits for the player,
/// and then it goes on.
/// </summary>
public sealed partial class UserChestManager
{
    /// <summary>The best qualities of a chest level: the player shall see them before they are sold.</summary>
    public const int RARE_QUALITIES = 3;

    static readonly Wait _interval_wait_for_seconds = Wait.Seconds(2), _interval_half_wait_for_seconds = Wait.Seconds(1), _before_wait = Wait.Seconds(0.2f);

    readonly List<int> _sell_list = [];
    Routine? _step, _wait_equip_sell_cor, _wait_sell_all;
    int _auto_change_index = 1;
    /// <summary>Pieces are being put on one after another. Until it is through, nothing else opens chests.</summary>
    bool _is_wearing;

    public bool Is_Auto_Openning { get; private set; }

    /// <summary>Something must happen before the next batch.</summary>
    public bool Is_Delegate_Pause { get; private set; }

    /// <summary>The last batch holds something for the player.</summary>
    public bool Delegate_Candidate_Up_To_Standard { get; private set; }

    public int Delegate_Quality { get; private set; }
    public bool Delegate_FightPower { get; private set; }
    public bool Delegate_Attack { get; private set; }
    public bool Delegate_Defence { get; private set; }
    public bool Delegate_Health { get; private set; }
    public bool Delegate_Speed { get; private set; }
    /// <summary>The special attributes alone are enough.</summary>
    public bool Delegate_Or { get; private set; }
    /// <summary>Not while the arena tickets are full.</summary>
    public bool Delegate_Arena_Ticket { get; private set; }
    public int Delegate_Count { get; private set; } = 1;
    /// <summary>What passes is put on without a question.</summary>
    public bool Delegate_Auto_Change { get; private set; }
    /// <summary>A <see cref="GameProperty"/> each; 0: any.</summary>
    public int Delegate_Extra { get; private set; }
    public int Delegate_Ignore { get; private set; }

    static bool IsArenaTicketFull => ArenaManager.Instance.GetArenaTicket() >= ArenaManager.Instance.GetMaxTicketCount();

    public void StartDelegate(int quality, bool attack, bool defence, bool health, bool speed, bool or_, int extra_pro, int ignore_pro, bool arena_ticket,
        bool fight_power, int delegate_count, bool auto_change)
    {
        (Delegate_Quality, Delegate_Attack, Delegate_Defence, Delegate_Health, Delegate_Speed, Delegate_Or) = (quality, attack, defence, health, speed, or_);
        (Delegate_Extra, Delegate_Ignore, Delegate_Arena_Ticket, Delegate_FightPower) = (extra_pro, ignore_pro, arena_ticket, fight_power);
        (Delegate_Count, Delegate_Auto_Change) = (delegate_count, auto_change);
        (Is_Auto_Openning, Is_Delegate_Pause) = (true, false);
        if (IsHeldByArena()) return;
        ClientEventManager.Instance.Update(ClientEventDef.CHEST_START_DELEGATE);
        ResumeDelegate();
    }

    /// <summary>Not while pieces are being put on: that ends by going on itself.</summary>
    public void ResumeDelegate()
    {
        if (_is_wearing || IsHeldByArena()) return;
        Is_Delegate_Pause = false;
        _step?.Stop();
        _step = CoroutineRunner.Instance?.StartRoutine(OpenNext());
    }

    public void PauseDelegate()
    {
        Is_Delegate_Pause = true;
        _step?.Stop();
    }

    /// <summary>What waits to be sold stays for the player. Pieces that are being put on are finished first.</summary>
    public void StopDelegate()
    {
        Is_Auto_Openning = false;
        _step?.Stop();
        _wait_equip_sell_cor?.Stop();
        if (_wait_sell_all is { Done: false })
        {
            _wait_sell_all.Stop();
            _is_wearing = false;
        }
        ClientEventManager.Instance.Update(ClientEventDef.CHEST_END_DELEGATE);
    }

    /// <summary>The player, or a sale, has dealt with the last piece.</summary>
    internal void OnAllDecided()
    {
        if (Is_Auto_Openning) ResumeDelegate();
    }

    /// <summary>The answer to a decision was lost, and the pieces have been read anew.</summary>
    internal void OnPiecesRead()
    {
        if (!Delegate_Candidate_Up_To_Standard) TakeLostBatch();
        else if (!UserEquipmentManager.Instance.HaveCandidateEquipment()) OnAllDecided(); // else the player is deciding
    }

    /// <summary>With nothing there, the question was lost and not the answer.</summary>
    void TakeLostBatch()
    {
        if (Is_Auto_Openning && UserEquipmentManager.Instance.HaveCandidateEquipment()) TakeBatch();
        else OnAllDecided();
    }

    /// <summary>The filter. An empty slot takes anything.</summary>
    public bool IsCandidateEquipmentUpToStandard(Equipment? equipment)
    {
        if (equipment is null) return false;
        if (UserEquipmentManager.Instance.GetWearingEquipment(equipment.Equip_Type) is not { } worn) return true;
        if ((int)equipment.Quality < Delegate_Quality) return false;
        var basic = Beats(Delegate_Attack, GameProperty.ATTACK) && Beats(Delegate_Defence, GameProperty.DEFENSE)
            && Beats(Delegate_Health, GameProperty.HP) && Beats(Delegate_Speed, GameProperty.SPEED);
        var extra = BeatsExtra(Delegate_Extra) && BeatsExtra(Delegate_Ignore);
        if (Delegate_Or && extra) return true;
        return basic && (Delegate_Or || extra) && (!Delegate_FightPower || FightPowerUtil.CalcReplaceEquipmentAddFightPower(worn, equipment) >= 0);

        bool Beats(bool asked, GameProperty property) => !asked || equipment.GetBaseProperty(property) > worn.GetBaseProperty(property);

        bool BeatsExtra(int property) => property == 0 || equipment.GetExtraProperty((GameProperty)property) > worn.GetExtraProperty((GameProperty)property);
    }

    /// <summary>Notes what fails the filter. True when something passes.</summary>
    public bool UpdateAutoSellList()
    {
        _sell_list.Clear();
        var candidates = UserEquipmentManager.Instance.GetAllCandidateEquipments();
        foreach (var (id, piece) in candidates)
            if (!IsCandidateEquipmentUpToStandard(piece)) _sell_list.Add(id);
        return _sell_list.Count < candidates.Count;
    }

    bool IsHeldByArena()
    {
        if (!Delegate_Arena_Ticket || !IsArenaTicketFull) return false;
        Prompt.AutoAlert(Lang.Get("ARENA_TICKET_UP_TO_LIMIT"));
        return true;
    }

    IEnumerator OpenNext()
    {
        if (!Is_Auto_Openning || Is_Delegate_Pause) yield break;
        if (Delegate_Auto_Change && !CardIronsmithWeeklyManager.Instance.IsIronsmithCard())
        {
            StopDelegate();
            Prompt.AutoAlert(Lang.Get("UI_SMITH_CARD_ENDED"));
            yield break;
        }
        var chests = UserMoneyManager.Instance.GetMoney(MoneyType.Box);
        if (chests == 0)
        {
            UserMoneyManager.Instance.NotEnoughAlert(MoneyType.Box);
            StopDelegate();
            Is_Delegate_Pause = true;
            yield break;
        }
        yield return _before_wait;
        if (UserEquipmentManager.Instance.HaveCandidateEquipment()) yield break;
        Is_Delegate_Pause = true;
        DelegateExtractEquipment((int)long.Min(chests, Delegate_Count));
    }

    void TakeBatch()
    {
        if (Delegate_Auto_Change)
        {
            (_auto_change_index, _is_wearing, Delegate_Candidate_Up_To_Standard) = (1, true, false);
            WearNext();
            return;
        }
        Delegate_Candidate_Up_To_Standard = UpdateAutoSellList();
        var pause = IsAnyRare() ? 4f : 1.7f;
        ClientEventManager.Instance.Update(ClientEventDef.EQUIPMENT_GET_NEW);
        _wait_equip_sell_cor?.Stop();
        if (Delegate_Candidate_Up_To_Standard)
        {
            Prompt.AutoAlert(Lang.Get("CHEST_DELEGATE_STOPPED"));
            UserEquipmentManager.Instance.PostSellCandidateEquipment(_sell_list);
        }
        else _wait_equip_sell_cor = CoroutineRunner.Instance?.StartRoutine(SellLater(Wait.Seconds(CardPrivilegeManager.Instance.IsYearCard() ? pause / 2 : pause)));
    }

    bool IsAnyRare()
    {
        var known = Row?.Drop_Qualitys ?? [];
        foreach (var piece in UserEquipmentManager.Instance.GetAllCandidateEquipments().Values)
            if (known.IndexOf(piece.Quality) >= known.Count - RARE_QUALITIES) return true;
        return false;
    }

    IEnumerator SellLater(Wait pause)
    {
        yield return pause;
        if (UserEquipmentManager.Instance.HaveCandidateEquipment()) UserEquipmentManager.Instance.PostSellCandidateEquipment(_sell_list);
        else OnAllDecided(); // none could be read
    }

    /// <summary>Puts on what passes, one after another: the next one is compared with what is worn by then.</summary>
    void WearNext()
    {
        var pieces = UserEquipmentManager.Instance;
        for (; _auto_change_index <= Delegate_Count; _auto_change_index++)
        {
            if (!IsCandidateEquipmentUpToStandard(pieces.GetCandidateEquipmentById(_auto_change_index))) continue;
            pieces.ChangeSpecificCandidateEquipment(_auto_change_index, _ =>
            {
                _auto_change_index++;
                WearNext();
            }, () => _is_wearing = false);
            return;
        }
        ClientEventManager.Instance.Update(ClientEventDef.EQUIPMENT_GET_NEW);
        _wait_sell_all = CoroutineRunner.Instance?.StartRoutine(SellRest());
    }

    IEnumerator SellRest()
    {
        yield return CardPrivilegeManager.Instance.IsYearCard() ? _interval_half_wait_for_seconds : _interval_wait_for_seconds;
        _is_wearing = false;
        if (UserEquipmentManager.Instance.HaveCandidateEquipment()) UserEquipmentManager.Instance.SellAllCandidateEquipment();
        else OnAllDecided(); // no sale will do it
    }

    void ForgetDelegate()
    {
        foreach (var routine in new[] { _step, _wait_equip_sell_cor, _wait_sell_all }) routine?.Stop();
        Is_Auto_Openning = Is_Delegate_Pause = Delegate_Candidate_Up_To_Standard = _is_wearing = false;
        Delegate_FightPower = Delegate_Attack = Delegate_Defence = Delegate_Health = Delegate_Speed = Delegate_Or = Delegate_Arena_Ticket = Delegate_Auto_Change = false;
        Delegate_Quality = Delegate_Extra = Delegate_Ignore = 0;
        Delegate_Count = 1;
        _sell_list.Clear();
    }
}

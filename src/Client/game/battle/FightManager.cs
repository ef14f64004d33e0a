using System;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The fight that is playing: its field, and the bus on which all its parts talk.</summary>
public sealed class FightManager : GameSingleton<FightManager>, IGameSingleton
{
    public const string FIGHT_NORMAL_LAYER = "Fight", FIGHT_HIGHLIGHT_LAYER = "FightHighLight";

    readonly FightEventDispatcher _event_dispatcher = new();

    /// <summary>Null between fights. Nobody keeps it: ask each time.</summary>
    public IFightField? FightField { get; set; }
    public bool Is_Fighting { get; private set; }

    internal int Listener_Count => _event_dispatcher.Listener_Count;

    /// <summary>Null without a fight, or when it has no such unit.</summary>
    public static FightUnit? FindUnit(int unit_id) => Instance.FightField?.GetFightUnit(unit_id);

    public void AddListener(FightEventType type, Action<FightEvent>? listener) => _event_dispatcher.AddListener(type, listener);

    public void RemoveListener(FightEventType type, Action<FightEvent>? listener) => _event_dispatcher.RemoveListener(type, listener);

    public void Dispatch(FightEvent e) => _event_dispatcher.Dispatch(e);

    /// <summary>For the fight screen alone; modes open that.</summary>
    public void StartFight(FightParam param, int time_scale)
    {
        Is_Fighting = true;
        var field = FightFieldManger.Instance;
        FightField = field; // before it plays: triggered skills look for their casters here
        field?.Play(param, time_scale);
        ClientEventManager.Instance.Update(ClientEventDef.START_FIGHT);
    }

    /// <summary>For the hunt's screen alone.</summary>
    public void StartBountyFight(MsgBountyBossFightData msg_bounty_boss_fight_data, int boss_id)
    {
        var field = BountyFightFieldManger.Instance;
        (FightField, Is_Fighting) = (field, true);
        field?.Play(msg_bounty_boss_fight_data, boss_id);
        ClientEventManager.Instance.Update(ClientEventDef.START_FIGHT);
    }

    public void FinishFight() => FightField?.Finish();

    /// <summary>Empties the whole bus: what lives across fights has to register again.</summary>
    public void ExitFight()
    {
        FightField?.Exit();
        _event_dispatcher.Clear();
        (FightField, Is_Fighting) = (null, false);
        ClientEventManager.Instance.Update(ClientEventDef.EXIT_FIGHT);
    }

    public void Clear()
    {
        FightField?.Exit();
        (FightField, Is_Fighting) = (null, false);
    }
}

using System.Collections.Generic;
using System.Numerics;
using Engine;
using ProtobufLibrary;

/// <summary>What units, actions and effects may ask of the field on which they fight, whichever it is.</summary>
public interface IFightField
{
    void SetPause(bool pause);
    int GetWaveCount();
    /// <summary>The background has stopped scrolling.</summary>
    void OnWaveTransition();
    /// <summary>Leaves the field empty and hidden.</summary>
    void Exit();
    void Finish();
    void OnEntranceExit();
    /// <summary>The next side's relics, or the wave's fight when none are left.</summary>
    void PlayRelicAction();
    FightUnit? GetFightUnit(int unit_id);
    /// <summary>The unit walks back to its place when the next action completes.</summary>
    void RegisterMoveBack(int unit_id);
    /// <summary>Parent of figures, effects and bullets.</summary>
    Transform GetDynamicRoot();
    Vector3 GetBirthPos(bool is_attacker);
    Vector3 GetFightPosition(int index, bool is_attacker);
    Vector3 GetFightAssistDisplayPosition(int index, bool is_attacker);
    Vector3 GetFightAssistFightPosition(bool is_attacker);
    FightUnit? GetAttackTarget(FightUnit unit);
    /// <summary>An action of the report begins.</summary>
    void SetActionId(MsgFightAction action);
    /// <summary>Of the action that began last.</summary>
    int Action_Id { get; set; }
    /// <summary>What the skill was waiting for has happened.</summary>
    void TriggerSkill(SkillActionExtra skill);
    FightUnitGroup? GetGroup(int group_id);
    /// <summary>Of both sides and all waves, in the report's order.</summary>
    IReadOnlyDictionary<int, FightUnit> GetAllUnits();
    /// <summary>Within the wave, from 1.</summary>
    int GetRoundId();
}

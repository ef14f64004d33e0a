/*
 * Lets a boss outlive lethal damage by climbing levels. OnReduceHp moves Level_Config along the
 * config rows, refills the properties from the row it reaches, and raises one FightEventLevelUp
 * however many levels were passed. Level-up actions are filed by Action_Id and are only looked up,
 * they do not drive the climb.
 */
using System.Collections.Generic;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

/// <summary>The boss of the space rift. A blow that would fell him raises his level, and each level he leaves drops a reward.</summary>
public sealed class FightUnitSpaceRift() : FightUnit(FightUnitType.BOSS)
{
    const int DROP_EFFECT_ID = 2;

    readonly Dictionary<int, EventActionLevelUp> _level_up_actions = [];

    public SpaceRiftBossConfig Level_Config { get; set; } = SpaceRiftBossConfig.Get(1) ?? new() { level = 1 };

    public override int Level => Level_Config.level;

    /// <summary>He is what his level's row says, whatever the report does.</summary>
    public override void UnpackProperties(List<MsgGameProperty>? properties) => _properties.Fill(Level_Config);

    public override void OnReduceHp(int change)
    {
        if (change < Current_Hp)
        {
            base.OnReduceHp(change);
            return;
        }
        var overflow = change - Current_Hp;
        StepLevel();
        // The first step is unconditional, even at an overflow of 0. With 30 HP left a blow of 100
        // overflows by 70; a next row of 50 HP is used up too, leaving 20 for the row after. The
        // test for hp > 0 keeps an empty row from looping forever, and at the last row, which
        // StepLevel keeps, the shrinking overflow ends the loop.
        while (Level_Config.hp > 0 && overflow >= Level_Config.hp)
        {
            overflow -= Level_Config.hp;
            StepLevel();
        }
        _properties.Fill(Level_Config);
        Current_Hp = GetHp() - overflow;
        FightEvent.Raise<FightEventLevelUp>(Unit_Id);
    }

    public override void AddEventAction(EventAction event_action)
    {
        if (event_action is EventActionLevelUp level_up) _level_up_actions.TryAdd(level_up.Action_Id, level_up);
    }

    /// <summary>
    /// The appended 1 is the answer when no action is known; Max would throw on an empty sequence.
    /// </summary>
    public int GetBossFinalLevel() => _level_up_actions.Values.Select(x => x.Level).Append(1).Max();

    public EventActionLevelUp? GetLevelUpAction() => Field is { } field ? _level_up_actions.GetValueOrDefault(field.Action_Id) : null;

    void StepLevel()
    {
        // Played before the row changes, while Level still names the level he leaves.
        PlayDropEffect(Level);
        Level_Config = SpaceRiftBossConfigManager.Instance.GetNextLevelConfig(Level) ?? Level_Config;
    }

    void PlayDropEffect(int level)
    {
        if ((Field as FightFieldManger)?.GetReward(level - 1) is not { } reward) return;
        PlayEffect(FightEffectConfig.Get(DROP_EFFECT_ID), this, false)?.GameObject.GetOrAdd<FightEffectBossDrop>().SetTexture(reward.GetIcon());
    }
}

/*
 * Turns the kind named in a skill's report into a new action object, which ExtraActionList then
 * unpacks and plays. Each call has to give a new one, because an action keeps the numbers and
 * progress of a single result. A kind without an arm here yields null and is left out of the list
 * without any error.
 */
using ServerCommon;

public static class ExtraActionFactory
{
    /// <summary>Null for the kinds that show nothing.</summary>
    public static ExtraAction? Create(ExtraActionType type) => type switch
    {
        ExtraActionType.DAMAGE => new ExtraActionDamage(),
        ExtraActionType.TRIGGER_BUFF => new ExtraActionTriggerBuff(),
        ExtraActionType.REMOVE_BUFF => new ExtraActionRemoveBuff(),
        ExtraActionType.SWAP_BUFF => new ExtraActionSwapBuff(),
        ExtraActionType.ADD_STATE => new ExtraActionAddState(),
        ExtraActionType.TRIGGER_STUN => new ExtraActionTriggerStun(),
        ExtraActionType.REVIVE => new ExtraActionRevive(),
        ExtraActionType.HEAL => new ExtraActionHeal(),
        ExtraActionType.SUCK_BLOOD => new ExtraActionSuckBlood(),
        ExtraActionType.STEAL_HP => new ExtraActionStealHp(),
        ExtraActionType.ATTACK => new ExtraActionAttack(),
        ExtraActionType.SWAP_POSITION => new ExtraActionSwapPosition(),
        ExtraActionType.KILL => new ExtraActionKill(),
        ExtraActionType.IMMUNE_DIE => new ExtraActionImmuneDie(),
        ExtraActionType.PLAY_EFFECT => new ExtraActionPlayEffect(),
        _ => null,
    };
}

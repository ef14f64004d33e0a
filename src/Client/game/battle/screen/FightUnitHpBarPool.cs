/*
 * Picks a health bar by the type of a unit and takes bars back, while one pool for each kind keeps
 * the instances. Attach spawns a bar and binds it to the unit. Despawn goes by the bar's own
 * class, so the caller need not remember which pool it came from.
 */
using System.Collections.Generic;
using Corvel;
using Engine;
using ServerCommon;

public interface IFightUnitHpBar
{
    int Unit_Id { get; }
    void Attach(FightUnit unit);
    void UpdateBuff();
    void UpdateHp();
}

/// <summary>Gives each unit the bar of its kind.</summary>
public sealed class FightUnitHpBarPool : Singleton<FightUnitHpBarPool>
{
    public IFightUnitHpBar? Attach(Transform parent, FightUnit unit)
    {
        IFightUnitHpBar? bar = unit.Unit_Type switch
        {
            FightUnitType.BOSS => FightBossHpBarUITplPool.Instance.Spawn(parent),
            FightUnitType.BOUNTY_BOSS => FightBountyBossHpBarUITplPool.Instance.Spawn(parent),
            FightUnitType.BOUNTY_FIGHT_PLAYER => FightBountyPlayerHpBarUITplPool.Instance.Spawn(parent),
            _ => FightHpBarUITplPool.Instance.Spawn(parent),
        };
        bar?.Attach(unit);
        return bar;
    }

    public void Despawn(IFightUnitHpBar? bar)
    {
        // Null matches no case and is passed over. A new kind of bar needs a case here as well as
        // an arm in Attach, or it is not handed back.
        switch (bar)
        {
            case FightHpBarUITpl plain: FightHpBarUITplPool.Instance.Despawn(plain); break;
            case FightBossHpBarUITpl boss: FightBossHpBarUITplPool.Instance.Despawn(boss); break;
            case FightBountyBossHpBarUITpl hunted: FightBountyBossHpBarUITplPool.Instance.Despawn(hunted); break;
            case FightBountyPlayerHpBarUITpl hunter: FightBountyPlayerHpBarUITplPool.Instance.Despawn(hunter); break;
        }
    }

    /// <summary>Empties the table.</summary>
    public void Despawn(Dictionary<int, IFightUnitHpBar> bars)
    {
        foreach (var bar in bars.Values) Despawn(bar);
        // The table is the caller's, and emptying it keeps him from using bars that have gone
        // back.
        bars.Clear();
    }
}

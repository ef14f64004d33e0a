/*
 * Binds the shared logic of FashionManager to attires: the constructor hands over the server paths
 * and event keys, the overrides name the config tables and take the reply apart. The names go by
 * position, four paths (pull, unlock, level up, equip) and then four events (got new, unlocked,
 * levelled up, changed), so their order must match the Names record.
 */
using System;
using ProtobufLibrary;
using static ClientEventDef;
using static ServerCommon.ServerCommon;

/// <summary>The hero's attires. All that are unlocked make him stronger; the worn one is his look.</summary>
public sealed class FashionAttireManager() : FashionManager<FashionAttireManager, MsgFashionAttire>(new(
    SERVER_API_FASHION_ATTIRE_PULL_INFO, SERVER_API_FASHION_ATTIRE_UNLOCK, SERVER_API_FASHION_ATTIRE_LEVLE_UP, SERVER_API_FASHION_ATTIRE_EQUIP,
    FASHION_ATTIRE_GET_NEW, FASHION_ATTIRE_UNLOCK, FASHION_ATTIRE_LEVEL_UP, FASHION_ATTIRE_CHANGE_SUCCESS))
{
    public void EquipFashionAttire(int id, Action? action) => Equip(id, action);

    /// <summary>
    /// Asks with the hero's own level; a locked id counts as level 1.
    /// </summary>
    public override bool IsMaxLevel(int id) => FashionLevelConfigManager.Instance.IsMaxLevel(id, GetFashionLevel(id));

    public override IFashionLevel? GetLevelRow(int id, int level) => FashionLevelConfigManager.Instance.GetConfigByLevel(id, level);

    public override IFashionRow? GetRow(int id) => FashionAttireConfig.Get(id);

    protected override (string, int, string) Read(MsgFashionAttire reply) => (reply.unlock_info, reply.equipped_id, reply.fashion_counts);
}

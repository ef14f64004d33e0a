/*
 * Binds FashionManager to scenes, with their own server paths, event keys and config tables. The
 * constructor's names go by position, four paths and then four events, in the order of the Names
 * record. The equipped id kept here is also what FashionFieldManager puts on the stage at each
 * showing.
 */
using System;
using ProtobufLibrary;
using static ClientEventDef;
using static ServerCommon.ServerCommon;

/// <summary>The places in which the hero can stand.</summary>
public sealed class FashionSceneManager() : FashionManager<FashionSceneManager, MsgFashionScene>(new(
    SERVER_API_FASHION_SCENE_PULL_INFO, SERVER_API_FASHION_SCENE_UNLOCK, SERVER_API_FASHION_SCENE_LEVLE_UP, SERVER_API_FASHION_SCENE_EQUIP,
    FASHION_SCENE_GET_NEW, FASHION_SCENE_UNLOCK, FASHION_SCENE_LEVEL_UP, FASHION_SCENE_CHANGE_SUCCESS))
{
    public void EquipFashionScene(int id, Action? action) => Equip(id, action);

    public override bool IsMaxLevel(int id) => FashionSceneLevelConfigManager.Instance.IsMaxLevel(id, GetFashionLevel(id));

    public override IFashionLevel? GetLevelRow(int id, int level) => FashionSceneLevelConfigManager.Instance.GetConfigByLevel(id, level);

    public override IFashionRow? GetRow(int id) => FashionSceneConfig.Get(id);

    protected override (string, int, string) Read(MsgFashionScene reply) => (reply.unlock_info, reply.equipped_id, reply.fashion_counts);
}

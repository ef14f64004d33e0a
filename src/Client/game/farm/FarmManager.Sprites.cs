using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

// The sprites, and where they work.
public sealed partial class FarmManager
{
    readonly List<FarmLandCollect> _elf_collect = [];
    FarmNearestCollect _nearest_collect = new();

    /// <summary>None when all are hired.</summary>
    public FarmRecruitSpriteConfig? Next_Recruit => FarmRecruitSpriteConfig.Get(Accumulate_Recruit_Times + 1);

    public int GetIdleSprite() => int.Max(0, Total_Sprites - Working_Sprites);

    public float GetPowerParam() => Picking.Factor(Power);

    public FarmLandCollect? GetLandCollect(int land_index) => _lands.Collects.GetValueOrDefault(land_index);

    public void GetLandCollects(List<FarmLandCollect> land_collects) => _lands.ListActive(land_collects);

    public bool IsCollectingInNeghbor(int farm_land_index) => false;

    public bool HasCollectReward() => _nearest_collect.Has_Reward;

    public bool CanRecriut() => Sprite_Slots >= 1 && Next_Recruit is { } row && Supplies.IsEnough(FarmResourceType.FARM_RESOURCE_NECTAR, row.consume);

    public void RecruitSprite() => GameService.PostOnce<MsgUserFarmInfo?>(ServerApi.SERVER_API_RECURIT_ELF, null, reply =>
    {
        UpdateFarmInfo(reply);
        Raise(ClientEventDef.FARM_SPRITE_RECRUIT);
        TADataSubmitUtils.SendRecuritElf(Total_Sprites);
    }, OnFailure.CatchUp(CatchUp));

    public void OpenFarmSpriteUIDialog(bool pull_data)
    {
        if (pull_data) GetElfTargetInfo();
        else PopUpManager.Instance.LeadTo(FarmSpriteUIDialog.Instance);
    }

    /// <summary>The work list, without what has ended or been called off.</summary>
    public List<FarmLandCollect> GetElfCollectDatas()
    {
        _elf_collect.RemoveAll(x => x.Leader.Left < 1 || x.My_Sprites < 1);
        return _elf_collect;
    }

    /// <summary>The sprite window also calls them home from other farms with this.</summary>
    public void CollectCrop(string target_uid, int land_index, int sprite_count, Action? success_callback) => FarmLands.Send(target_uid, land_index, sprite_count, reply =>
    {
        Working_Sprites = reply.working_elf_count;
        if (UnpackSingleLandCollect(reply.crop_collect) is { } collect)
        {
            _nearest_collect.UpdateFinishTime(collect.Self_Finish_Time);
            Raise(ClientEventDef.FARM_START_COLLECT_CROP, collect);
        }
        success_callback?.Invoke();
    }, LookAgain);

    /// <summary>The items come by a push.</summary>
    public void GetCollectReward(string target_uid, int land_index, int sprite_count, long collect_time) =>
        _lands.Claim(target_uid, land_index, sprite_count, collect_time, reply =>
        {
            OnCollectRewardSuccess(reply);
            Raise(ClientEventDef.FARM_COLLECT_CROP_SUCCESS, land_index);
        });

    /// <summary>Every claim pays all that was picked.</summary>
    public void OnCollectRewardSuccess(MsgUserFarmCropCollectResult msg)
    {
        Working_Sprites = msg.working_elf_count;
        _nearest_collect.ResetReward();
    }

    public void OnCollectNeighbor(MsgUserFarmCropCollectResult msg)
    {
        Working_Sprites = msg.working_elf_count;
        _nearest_collect.UpdateFinishTime(msg.crop_collect?.enemy_finish_time ?? 0);
    }

    /// <summary>A visitor has come, gone, or changed his mind.</summary>
    internal void OnCollectNews(MsgUserFarmCropCollect msg) => Raise(ClientEventDef.FARM_START_COLLECT_CROP, _lands.Store(msg));

    /// <summary>What was picked on a farm that is not before him. Any claim pays it, and tells who has come home.</summary>
    internal void BringHome() => _lands.Claim(GetUid(), 1, 0, 0, reply =>
    {
        OnCollectRewardSuccess(reply);
        Raise(ClientEventDef.FARM_SPRITE_COLLECT_OVER);
    });

    /// <summary>After a lost answer: who is at work, and when the next of them come home.</summary>
    internal void CountWork()
    {
        GameService.ServerPost<MsgUserFarmElfTargetResult>(ServerApi.SERVER_API_GET_ELF_TARGET_INFO, null, reply =>
        {
            Working_Sprites = reply.working_elf_count;
            Raise(ClientEventDef.FARM_SPRITE_COLLECT_OVER);
        });
        GameService.Insist(_nearest_collect.OnCollectFinish);
    }

    void GetElfTargetInfo() => GameService.PostOnce<MsgUserFarmElfTargetResult>(ServerApi.SERVER_API_GET_ELF_TARGET_INFO, null, reply =>
    {
        Working_Sprites = reply.working_elf_count;
        _elf_collect.Clear();
        _elf_collect.AddRange(_lands.Collects.Values.Where(x => x.Self_Sprites >= 1));
        _elf_collect.AddRange(reply.elf_target_crop_collect_list.Select(x => new FarmLandCollect(x)));
        OpenFarmSpriteUIDialog(false);
    });

    /// <summary>A record of another farm only leaves the work list.</summary>
    FarmLandCollect? UnpackSingleLandCollect(MsgUserFarmCropCollect? msg)
    {
        if (msg is null) return null;
        if (msg.owner_uid == GetUid()) return _lands.Store(msg);
        _elf_collect.RemoveAll(x => (x.Collect_Time, x.Owner_Uid, x.Land_Index) == (msg.collect_time, msg.owner_uid, msg.farm_land_index));
        return null;
    }
}

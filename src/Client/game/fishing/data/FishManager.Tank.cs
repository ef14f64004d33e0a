using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;

// AWAITS(aquarium): its requests, timer and badge
public sealed partial class FishManager
{
    public FishTank Fish_Tank { get; } = new();
    /// <summary>The fish that are kept.</summary>
    public OrderedDictionary<int, FishModel> Fish_Map { get; } = [];

    public FishModel? GetValidFish(int fish_id) => Fish_Map.GetValueOrDefault(fish_id);

    void ClearTank()
    {
        Fish_Tank.Reset();
        Fish_Map.Clear();
    }

    void _UnpackFishTank(MsgUserFishTankResult? msg)
    {
        if (msg is null) return;
        _UnpackValidFishList(msg.fish_list);
        Fish_Tank.Unpack(msg.fish_tank);
        Raise(ClientEventDef.FISH_UPDATE_TANK_DATA);
    }

    void _UnpackValidFishList(List<MsgUserFish> list)
    {
        Fish_Map.Clear();
        AddBookDirty();
        list.ForEach(_UnpackValidFish);
    }

    void _UnpackValidFish(MsgUserFish msg)
    {
        if (GetValidFish(msg.id) is { } fish) fish.Unpack(msg);
        else Fish_Map[msg.id] = new(msg);
    }
}

public sealed class FishTank : IFishModel
{
    int _level = 1, _Add_Capacity;

    public int Capacity => (FishTankLevelConfig.Get(_level)?.feed_num ?? 0) + _Add_Capacity;

    public int GetLevel() => _level;

    public bool IsFull() => FishManager.Instance.Fish_Map.Count >= Capacity;

    public void Unpack(IMessage? msg)
    {
        if (msg is MsgUserFishTank tank) (_level, _Add_Capacity) = (tank.level, tank.add_capacity);
    }

    public void Reset() => (_level, _Add_Capacity) = (1, 0);
}

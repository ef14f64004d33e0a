using System;
using Corvel;
using Engine;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The player's chest: how far it has grown, and every request that opens it or helps it grow.</summary>
public sealed partial class UserChestManager : GameSingleton<UserChestManager>, IGameSingleton
{
    /// <summary>Seconds between two speed-ups by advert.</summary>
    public static readonly int ADVERTISE_COOLDOWN = GameConst.ADVERTISE_ACCELERATE_COOL_DOWN;

    int _seen_level = 1, _chest_star_level, _level_up_finish_time, _last_advertisement_accelerate_time;
    bool _is_updating;

    public int _chest_level { get; private set; } = 1;

    /// <summary>The player has said that better pieces may be sold without a question.</summary>
    public bool Remember_Sell_Better_Equipment { get; set; }

    /// <summary>It has grown since the player last saw that, maybe while he was away.</summary>
    public bool Has_Grown => _seen_level < _chest_level;

    static string Seen_Level_Key => User.Instance.GetLocalSaveKey("chest_level");

    ChestConfig? Row => ChestConfig.Get(_chest_level);

    bool IsHighest => _chest_level >= ChestConfigManager.Instance.GetChestMaxLevel();

    public void Initialize(MsgUserChest? msg)
    {
        Clear();
        Unpack(msg);
        _seen_level = EncryptLocalSave.GetInt(Seen_Level_Key, 0);
        if (_seen_level == 0) SeeGrowth(); // on a new machine
    }

    public void SeeGrowth() => EncryptLocalSave.SetInt(Seen_Level_Key, _seen_level = _chest_level);

    public int GetChestLevel() => _chest_level;
    public int GetChestStar() => _chest_star_level;
    public bool IsUpdating() => _is_updating;
    public int GetLevelupFinishTime() => _level_up_finish_time;
    public bool IsLevelUpdating() => _is_updating || TimeUtil.Now < _level_up_finish_time;

    public bool CanLevleUp() => !IsLevelUpdating() && _chest_star_level == Row?.star_count;

    public bool CanStarUp() => !IsLevelUpdating() && !IsHighest && Row is { } row && _chest_star_level < row.star_count
        && UserMoneyManager.Instance.IsEnough(MoneyType.Coin, row.cost_money);

    /// <summary>The player can do something for the chest.</summary>
    public bool IsLevelOrStarUpAble() => !_is_updating && !IsHighest && Row is { } row
        && (UserMoneyManager.Instance.IsEnough(MoneyType.Coin, row.cost_money) || _chest_star_level >= row.star_count);

    public bool CanFinishUpgradeByAccelerateItem()
    {
        const int step = GameConst.ACCELERATE_ITEM_REDUCE_TIME;
        return _is_updating && UserMoneyManager.Instance.IsEnough(MoneyType.Accelerated, (_level_up_finish_time - TimeUtil.Now + step - 1) / step);
    }

    public bool CanAdvertisementAccelerate() => GetAdvertisementCooldown() < 0;

    /// <summary>Seconds.</summary>
    public int GetAdvertisementCooldown() => _last_advertisement_accelerate_time + ADVERTISE_COOLDOWN - TimeUtil.Now;

    /// <summary>Opens one chest, unless something still waits for a decision.</summary>
    public void ExtractEquipment()
    {
        if (!UserEquipmentManager.Instance.HaveCandidateEquipment()) DelegateExtractEquipment(1);
    }

    public void DelegateExtractEquipment(int count)
    {
        var pieces = UserEquipmentManager.Instance;
        GameService.PostOnce<MsgUserExtractEquipmentsResult>(ServerApi.SERVER_API_CHEST_EXTRACT_EQUIPMENT, new() { ["auto_change"] = pieces.GetIconAutoChange(), ["count"] = count },
            GetExtractEquipment, OnFailure.Tell(code => GameService.Insist(() => pieces.PullAll(() =>
            {
                // refused because pieces wait: the automatic opening, if it was started meanwhile, takes them
                if (code.IsLost() || pieces.HaveCandidateEquipment()) TakeLostBatch();
                else if (Is_Auto_Openning) StopDelegate(); // a refusal would only be repeated
            }))));
    }

    /// <summary>The client never ends a level-up by itself: it asks.</summary>
    public void CheckIsUpdating() => GameService.PostOnce<MsgUserChest>(ServerApi.SERVER_API_CHEST_CHECK_UPDATING, null, ChestIsUpdating);

    public void ChestStarUp()
    {
        if (!IsLevelUpdating() && _chest_star_level < Row?.star_count) Post(ServerApi.SERVER_API_CHEST_STAR_UP, StarUpSuccess);
    }

    public void ChestLevelUp()
    {
        if (!CanLevleUp()) return;
        Post(ServerApi.SERVER_API_CHEST_LEVEL_UP, ChestIsUpdating);
        TADataSubmitUtils.SendChestLevelUp();
    }

    /// <param name="count">Speed-ups to spend.</param>
    public void AccelerateUpdate(int count) => Post(ServerApi.SERVER_API_CHEST_ACCELERATE, ChestIsUpdating, ("accelerate_count", count));

    /// <param name="accelerate_type">Whether an advert was watched or diamonds are paid.</param>
    public void AdvertisementAccelerateUpdate(int accelerate_type = GameConst.ADVERTISE_WATCH_AD) =>
        Post(ServerApi.SERVER_API_CHEST_ADVERTISEMENT_ACCELERATE, ChestIsUpdating, ("accelerate_type", accelerate_type));

    public void UpdateChest(MsgUserChest? msg)
    {
        if (Unpack(msg)) ClientEventManager.Instance.Update(ClientEventDef.CHEST_LEVEL_UP);
    }

    public void ChestIsUpdating(MsgUserChest msg) => UpdateChest(msg);

    public void Clear()
    {
        _chest_level = _seen_level = 1;
        _chest_star_level = _level_up_finish_time = _last_advertisement_accelerate_time = 0;
        _is_updating = Remember_Sell_Better_Equipment = false;
        ForgetDelegate();
        _finds.Clear();
    }

    void StarUpSuccess(MsgUserChest msg)
    {
        if (!Unpack(msg)) return;
        TADataSubmitUtils.SendChestStarUp();
        ClientEventManager.Instance.Update(ClientEventDef.CHEST_STAR_UP);
    }

    internal void GetExtractEquipment(MsgUserExtractEquipmentsResult msg)
    {
        UserEquipmentManager.Instance.GetExtractEquipment(msg, true);
        if (Is_Auto_Openning) TakeBatch();
        else ClientEventManager.Instance.Update(ClientEventDef.EQUIPMENT_GET_NEW);
    }

    /// <summary>A record without a level is no chest: an empty push reads like that.</summary>
    bool Unpack(MsgUserChest? msg)
    {
        if (msg is not { chest_level: > 0 }) return false;
        if (msg.chest_level != _chest_level && ChestConfig.Get(msg.chest_level) is null) Log.Write(LogKind.Error, $"The chest rests: level {msg.chest_level} has no row");
        (_chest_level, _chest_star_level, _level_up_finish_time) = (msg.chest_level, msg.chest_star_level, msg.level_up_finish_time);
        (_is_updating, _last_advertisement_accelerate_time) = (msg.is_updating == 1, msg.last_advertisement_accelerate_time);
        return true;
    }

    void Post(string path, Action<MsgUserChest> take, params (string Name, object Value)[] fields)
    {
        var form = new System.Collections.Generic.Dictionary<string, object?>();
        foreach (var (name, value) in fields) form[name] = value;
        GameService.PostOnce(path, form, take, OnFailure.CatchUp(CheckIsUpdating));
    }
}

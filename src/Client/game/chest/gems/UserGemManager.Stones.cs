/*
 * Keeps the rough stones, the item under polish for each stone type, today's knocks and the badge
 * flag. PullPolishData asks for the full state, PolishStone sends one knock and works its answer
 * in, and UpdateGemStones takes changed stock. Each of them recomputes the flag once it has data,
 * because stones, free knocks and hammers all bear on it. Gems won by a finished stone go through
 * AddGem, as their records hold gains and not totals.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>The rough stones, and the knocks on them.</summary>
public sealed partial class UserGemManager
{
    public const int FREE_POLISH_NUM = 3;

    /// <summary>
    /// The order counts: GetPossessStoneFirstType returns the first type in stock, in the order in
    /// which the records came.
    /// </summary>
    readonly OrderedDictionary<GemStoneType, UserGemStone> _type_2_stone_dic = [];
    readonly Dictionary<GemStoneType, UserGemPolishingItem> _stone_type_2_polishing_dic = [];

    /// <summary>The free ones included.</summary>
    public int Today_Normal_Polish_Num { get; private set; }
    public int Today_Advance_Polish_Num { get; private set; }
    /// <summary>
    /// Worked out here by SetPolishReddot, but also overwritten by Unpack with the server's value;
    /// the later one stands.
    /// </summary>
    public bool Show_Polish_Reddot { get; private set; }

    /// <summary>
    /// Each badge rule needs this as well, so hammers or free knocks without a stone light nothing.
    /// </summary>
    bool Has_Stone => GetPossessStoneFirstType() != GemStoneType.NONE;

    /// <summary>Name of the picture of a stone that has been polished so far.</summary>
    public static string GetGemStoneProgressIcon(GemStoneType stone_type, int progress) =>
        stone_type == GemStoneType.NONE ? "" : $"{stone_type.ToString().ToLowerInvariant()}_{progress}";

    public UserGemStone? GetGemStone(GemStoneType type) => _type_2_stone_dic.GetValueOrDefault(type);

    public long GetGemStoneCount(GemStoneType type) => GetGemStone(type)?.Count ?? 0;

    public long GetStoneCount(GemStoneType type) => GetGemStoneCount(type);

    public UserGemPolishingItem? GetGemPolishingItem(GemStoneType type) => _stone_type_2_polishing_dic.GetValueOrDefault(type);

    /// <summary>
    /// Zeroes the item and keeps it in the dictionary; a type without an item is ignored.
    /// </summary>
    public void ResetPolishingItem(GemStoneType type) => GetGemPolishingItem(type)?.Reset();

    /// <summary>
    /// Types whose count has fallen to 0 stay in the dictionary and are passed over here.
    /// </summary>
    public GemStoneType GetPossessStoneFirstType()
    {
        foreach (var (type, stone) in _type_2_stone_dic)
            if (stone.Count > 0) return type;
        return GemStoneType.NONE;
    }

    /// <summary>
    /// After 2 normal knocks one is still free, after 3 none is.
    /// </summary>
    public bool HasFreePolishNum() => Today_Normal_Polish_Num < FREE_POLISH_NUM;

    public bool FreePolishReddot() => HasFreePolishNum() && Has_Stone;

    public bool NormalPolishReddot() => UserMoneyManager.Instance.IsEnough(MoneyType.GemHammer, 1) && Has_Stone;

    public bool AdvancePolishReddot() => UserMoneyManager.Instance.IsEnough(MoneyType.AdvancedGemHammer, 1) && Has_Stone;

    /// <summary>
    /// The argument is unused; it lets the method be attached directly to UPDATE_USER_MONEY, since
    /// hammers are a kind of money.
    /// </summary>
    public void SetPolishReddot(object? data) => Show_Polish_Reddot = FreePolishReddot() || NormalPolishReddot() || AdvancePolishReddot();

    public bool ShowToggleReddot() => Show_Polish_Reddot;

    public void PullPolishData() => GameService.ServerPost<MsgUserGemAllPolishInfo?>(ServerApi.SERVER_API_GEM_PULL_POLISH_DATA, null, OnPolishData);

    /// <summary>
    /// A knock can change stones, counts and gems, so a failure pulls both sets again: Refresh for
    /// the gems, PullPolishData for the rest.
    /// </summary>
    public void PolishStone(GamPolishType polish_type, GemStoneType stone_type) =>
        GameService.PostOnce<MsgUserGemPolishResult?>(ServerApi.SERVER_API_GEM_POLISH,
            new() { ["stone_type"] = (int)stone_type, ["polish_type"] = (int)polish_type }, OnPolished, OnFailure.CatchUp(() =>
            {
                Refresh();
                PullPolishData();
            }));

    public void UpdateGemStones(List<MsgUserGemStone> records)
    {
        // Lets through types from 1 up to one below GEM_STONE_COUNT; 0 and the count itself are no
        // stones.
        foreach (var record in records.Where(x => x.stone_type is > 0 and < (int)GemStoneType.GEM_STONE_COUNT))
        {
            // A known stone is updated in place, which keeps its turn in the order and serves
            // whoever holds the object.
            if (GetGemStone((GemStoneType)record.stone_type) is { } stone) stone.Unpack(record);
            else _type_2_stone_dic.Add((GemStoneType)record.stone_type, new(record));
            Raise(ClientEventDef.GEM_STONE_UPDATE);
        }
        SetPolishReddot(null);
    }

    void OnPolishData(MsgUserGemAllPolishInfo? reply)
    {
        // Set even for an empty reply, or IsReady would stay false and the next day would bring no
        // pull.
        _initialized_gem_stone_data = true;
        if (reply is null) return;
        // An empty list leaves the known stones as they are; a filled one replaces them all, and
        // the first record wins if a type comes twice.
        if (reply.User_Gem_Stones.Count > 0)
        {
            _type_2_stone_dic.Clear();
            foreach (var record in reply.User_Gem_Stones) _type_2_stone_dic.TryAdd((GemStoneType)record.stone_type, new(record));
            Raise(ClientEventDef.GEM_STONE_UPDATE);
        }
        // Items that the server no longer lists go away, but only when it lists at least one.
        if (reply.User_Gem_Polishing_Stones.Count > 0) _stone_type_2_polishing_dic.Clear();
        foreach (var record in reply.User_Gem_Polishing_Stones) UnpackItem(record);
        UnpackToday(reply.User_Gem_Polish_Info);
        // Comes last, because the dialog opens the polish tab on it and the tab should find
        // finished numbers.
        Raise(ClientEventDef.GEM_PULL_POLISH_DATA_SUCCESS);
    }

    void OnPolished(MsgUserGemPolishResult? reply)
    {
        if (reply is null) return;
        if (reply.Polish_Stone is { } stock) GetGemStone((GemStoneType)stock.stone_type)?.Unpack(stock);
        var item = reply.Polishing_Item is null ? null : UnpackItem(reply.Polishing_Item);
        // Rewards count only when this knock completed the stone; otherwise the list is empty,
        // whatever the reply holds.
        var rewards = item is { Is_Complete: true } ? reply.Polish_Rewards : [];
        Award(rewards);
        UnpackToday(reply.User_Gem_Polish_Info);
        // Each reward is written as type, id and count with "#" between, and the rewards are
        // joined by "|".
        TADataSubmitUtils.SendGemPolish(item?.Polish_Stone_Type ?? GemStoneType.NONE, $"{reply.Polish_Type}",
            string.Join('|', rewards.Select(x => $"{ThingType.GEM}#{x.gem_id}#{x.count}")));
        Raise(ClientEventDef.GEM_POLISH_SUCCESS);
    }

    /// <summary>No push follows for these.</summary>
    void Award(List<MsgUserGem> rewards)
    {
        if (rewards.Count == 0) return;
        // The gems are booked before the dialog tells of them.
        foreach (var reward in rewards) AddGem(reward);
        PopUpManager.Instance.AddPopUp(CommonAwardItemUIDialog.Instance, rewards.ConvertAll(x => ThingFactory.Create(ThingType.GEM, x.gem_id, x.count)!));
    }

    UserGemPolishingItem UnpackItem(MsgUserGemPolishingItem record)
    {
        var type = (GemStoneType)record.polish_stone_type;
        if (GetGemPolishingItem(type) is not { } item) return _stone_type_2_polishing_dic[type] = new(record);
        item.Unpack(record);
        return item;
    }

    void UnpackToday(MsgUserGemPolishInfo? today)
    {
        if (today is not null) (Today_Normal_Polish_Num, Today_Advance_Polish_Num) = (today.today_normal_polish_num, today.today_advance_polish_num);
        // Runs even without today's counts, since the stones may have changed in the same answer.
        SetPolishReddot(null);
    }

    /// <summary>
    /// Called by Clear. IsReady is false afterwards until both pulls have answered again.
    /// </summary>
    void ForgetStones()
    {
        _type_2_stone_dic.Clear();
        _stone_type_2_polishing_dic.Clear();
        Today_Normal_Polish_Num = Today_Advance_Polish_Num = 0;
        _initialized_gem_stone_data = Show_Polish_Reddot = false;
    }
}

/*
 * Holds the player's currency totals, fills them at the start and replaces them as the server
 * pushes new ones. Initialize and UpdateMoneys both go through UpdateMoney, the first without
 * events and the second with one for each record. Callers test a price with IsEnough and, when it
 * fails, call NotEnoughAlert to tell the player.
 */
using System.Collections.Generic;
using Corvel;
using Engine;
using ProtobufLibrary;
using Vantrel;

/// <summary>How much of every currency the player holds. Only the server changes it.</summary>
public sealed class UserMoneyManager : Singleton<UserMoneyManager>
{
    /// <summary>What is said when there is too little. The others are never asked for alone.</summary>
    static readonly IReadOnlyDictionary<MoneyType, string> _not_enough_texts = new Dictionary<MoneyType, string>
    {
        [MoneyType.Coin] = "MONEY_COIN_NOT_ENOUGH",
        [MoneyType.Diamond] = "MONEY_DIAMOND_NOT_ENOUGH",
        [MoneyType.Box] = "MONEY_BOX_NOT_ENOUGH",
        [MoneyType.Accelerated] = "MONEY_ACCERATE_NOT_ENOUGH",
        [MoneyType.Feature] = "MONEY_FEATURE_NOT_ENOUGH",
        [MoneyType.Dust] = "MONEY_DUST_NOT_ENOUGH",
        [MoneyType.Horn] = "MONEY_HORN_NOT_ENOUGH",
        [MoneyType.NormalPartnerContract] = "MONEY_NORMAL_PARTNER_CONTRACT_NOT_ENOUGH",
        [MoneyType.AdvancePartnerContract] = "MONEY_ADVANCE_PARTNER_CONTRACT_NOT_ENOUGH",
        [MoneyType.PartnerSummonDust] = "MONEY_PARTNER_SUMMON_DUST_NOT_ENOUGH",
        [MoneyType.SkyTowerProof] = "MONEY_SKY_TOWER_PROOF_NOT_ENOUGH",
        [MoneyType.GuildCtr] = "MONEY_GUILD_CTR_NOT_ENOUGH",
        [MoneyType.FishShell] = "FISH_SHELL_NOT_ENOUGH",
        [MoneyType.FishPearl] = "FISH_PEARL_NOT_ENOUGH",
        [MoneyType.RelicUniversalFragment] = "MONEY_RELIC_UNIVERSAL_FRAGMENT",
        [MoneyType.TaskRefreshTicket] = "MONEY_TASK_REFRESH_TICKET_NOT_ENOUGH",
        [MoneyType.TaskResetTicket] = "MONEY_TASK_RESET_TICKET_NOT_ENOUGH",
        [MoneyType.GoddessFlyStone] = "MONEY_GODDESS_FLY_STONE_NOT_ENOUGH",
        [MoneyType.GoddessGodhoodFragment] = "MONEY_GODDESS_GODHOOD_FRAGMENT_NOT_ENOUGH",
        [MoneyType.ArenaTicket] = "MONEY_ARENA_TICKET_NOT_ENOUGH",
        [MoneyType.MountFeed] = "MONEY_MOUNT_FEED_NOT_ENOUGH",
        [MoneyType.PartnerAdventureToken] = "MONEY_PARTNER_ADVENTURE_TOKEN_NOT_ENOUGH",
        [MoneyType.RelicWishCoin] = "RELIC_WISH_MONEY_UNENOUGH",
    };

    readonly Dictionary<MoneyType, long> _money_dic = [];

    /// <summary>
    /// Starts from an empty table, so totals from before do not survive; a null list leaves every
    /// currency at 0.
    /// </summary>
    public void Initialize(List<MsgUserMoney>? money_list)
    {
        _money_dic.Clear();
        foreach (var money in money_list ?? []) UpdateMoney(money, false);
    }

    /// <summary>
    /// Currencies missing from the list keep their amount.
    /// </summary>
    public void UpdateMoneys(List<MsgUserMoney>? money_list)
    {
        foreach (var money in money_list ?? []) UpdateMoney(money, true);
    }

    public void UpdateMoney(MsgUserMoney? money, bool need_event)
    {
        if (money is null) return;
        // The count replaces the old total: 100 held and a record of 30 leaves 30, not 130.
        _money_dic[money.type] = money.count;
        if (need_event) ClientEventManager.Instance.Update(ClientEventDef.UPDATE_USER_MONEY, money.type);
    }

    public long GetMoney(MoneyType type) => _money_dic.GetValueOrDefault(type);

    /// <summary>
    /// A cost equal to the holding is enough, and a cost of 0 passes even for a currency never
    /// reported.
    /// </summary>
    public bool IsEnough(MoneyType type, long cost) => GetMoney(type) >= cost;

    /// <summary>Says that there is too little. For chests and speed-ups it also shows where to get them.</summary>
    public void NotEnoughAlert(MoneyType type)
    {
        // A currency without a text here gets no toast. The check below does not depend on it.
        if (_not_enough_texts.TryGetValue(type, out var text)) Prompt.AutoAlert(Lang.Get(text));
        if (type is MoneyType.Box or MoneyType.Accelerated) ThingUtils.ShowGetWay(type);
    }

    /// <summary>
    /// Null when the currency has no row in MoneyConfig, so callers must cope without an icon.
    /// </summary>
    public Sprite? GetIcon(MoneyType type) => MoneyConfig.Get((int)type) is { } row ? IconManager.Instance.GetItemIcon(row.icon) : null;
}

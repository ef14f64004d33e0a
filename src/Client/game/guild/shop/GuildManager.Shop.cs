using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;

// The guild's stall. Its wares are asked for once; which of them are on display comes with every answer.
public sealed partial class GuildManager
{
    bool _has_shop_cfgs;

    public Dictionary<int, GuildShopItemConfig> Guild_Id_2_Shop_Item_Cfg_Dic { get; private set; } = [];
    public SortedSet<GuildShopItemConfig> Shop_Display_Item_cfgs_Set { get; private set; } = [];
    public HashSet<int> Shop_Bought_Item_Ids_Set { get; private set; } = [];
    public GuildShopItemConfig? Free_Product_Cfg { get; private set; }
    public int Last_Refresh_Time { get; private set; }
    public bool Can_Buy_Shop_Free_Product { get; private set; }

    public GuildShopItemConfig? GetShopItemConfig(int id) => Guild_Id_2_Shop_Item_Cfg_Dic.GetValueOrDefault(id);

    public bool ShowGuildShopReddot() => Can_Buy_Shop_Free_Product;

    public void PullShopData() => GameService.ServerPost<MsgGuildShop>(ServerApi.SERVER_API_GUILD_PULL_SHOP_DATA, new() { ["pack_cfg"] = _has_shop_cfgs ? 0 : 1 }, reply =>
    {
        if (reply.shop_cfgs.Count > 0) (Guild_Id_2_Shop_Item_Cfg_Dic, _has_shop_cfgs) = (reply.shop_cfgs.ToDictionary(x => x.id, x => new GuildShopItemConfig(x)), true);
        UnpackDisplay(reply.base_info);
        PopUpManager.Instance.LeadTo(GuildShopUIDialog.Instance);
    });

    public void BuyShopItem(int item_id) => GameService.PostOnce<MsgGuildShopBaseInfo>(ServerApi.SERVER_API_GUILD_BUY_SHOP_ITEM, new() { ["item_id"] = item_id }, reply =>
    {
        UnpackDisplay(reply);
        ClientEventManager.Instance.Update(ClientEventDef.USER_GUILD_BUY_SHOP_ITEM, item_id);
        if (GetShopItemConfig(item_id)?.Product_Thing is { } product) CommonAwardItemUIDialog.Instance?.ShowOneReward(product);
    }, ThenAnew(CheckRefreshShop));

    public void BuyRefreshShop() => GameService.PostOnce<MsgGuildShopBaseInfo>(ServerApi.SERVER_API_GUILD_BUY_REFRESH_SHOP, null, OnNewDisplay, ThenAnew(CheckRefreshShop));

    public void CheckRefreshShop() => GameService.PostOnce<MsgGuildShopBaseInfo>(ServerApi.SERVER_API_GUILD_CHECK_REFRESH_SHOP, null, OnNewDisplay);

    void OnNewDisplay(MsgGuildShopBaseInfo reply)
    {
        UnpackDisplay(reply);
        ClientEventManager.Instance.Update(ClientEventDef.USER_GUILD_REFRESH_SHOP);
    }

    void UnpackDisplay(MsgGuildShopBaseInfo? msg)
    {
        if (msg is null) return;
        (Last_Refresh_Time, Can_Buy_Shop_Free_Product) = (msg.last_refresh_time, msg.can_buy_shop_free_product != 0);
        Shop_Display_Item_cfgs_Set = [.. Utils.SplitInt(msg.shop_items, '|').Select(GetShopItemConfig).OfType<GuildShopItemConfig>()];
        Free_Product_Cfg = Shop_Display_Item_cfgs_Set.FirstOrDefault(x => x.Cost_Thing is null) ?? Free_Product_Cfg;
        Shop_Bought_Item_Ids_Set = [.. Utils.SplitInt(msg.bought_items, '|')];
    }

    void ClearShop()
    {
        UnpackDisplay(new());
        (Guild_Id_2_Shop_Item_Cfg_Dic, Free_Product_Cfg, _has_shop_cfgs) = ([], null, false);
    }
}

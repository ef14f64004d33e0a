using System;
using System.Globalization;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>What can be bought at the till.</summary>
[Table("Pay/cfg_iap_product")]
public sealed class ProductRow : Row<ProductRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public PayType product_type { get; set; }
    [Col(3)] public float price { get; set; }
    [Col(6)] public string product_id_googleplay { get; set; } = "";
    [Col(8)] public int vip_score { get; set; }
}

/// <param name="Gift_Id">What the client says it buys with this product, in the seller's own numbers.</param>
public sealed record Order(ProductRow Product, int Gift_Id)
{
    /// <summary>Ends the request unless this is the product of the row that the gift id names: no gold pass at the cheapest price.</summary>
    public void MustBe(int? iap_id)
    {
        if (iap_id != Product.id) throw new ResultCodeException(ResultCode.PayFail);
    }
}

/// <summary>Checks an order of these types, gives its goods in one <c>Give</c>, and returns the <c>param</c> of the confirmation.</summary>
public sealed class SellsAttribute(params PayType[] types) : HookAttribute<Func<Player, Order, string>>
{
    internal bool Takes(PayType type) => types.Contains(type);
}

/// <summary>The server's side of the till. An order is stored in the transaction that delivers it, so it can be posted any number of times.</summary>
static class Store
{
    const int LONGEST_ORDER_ID = 64;

    [Stores("orders")]
    const string TABLES = """
        CREATE TABLE orders (
            uid INTEGER NOT NULL REFERENCES characters, id TEXT NOT NULL, product INTEGER NOT NULL, gift INTEGER NOT NULL,
            price REAL NOT NULL, time INTEGER NOT NULL, param TEXT NOT NULL, PRIMARY KEY (uid, id)) STRICT, WITHOUT ROWID;
        """;

    sealed record Delivered(int Product, int Gift, string Param);

    static Database Data => Running.Now.Data;

    /// <summary>At the start: nobody is to find out at the till.</summary>
    internal static void CheckSellers()
    {
        foreach (var product in ProductRow.All.DistinctBy(x => x.product_type))
            if (Hooks.Of<SellsAttribute>().Count(x => x.Takes(product.product_type)) != 1)
                throw new ServerStartException($"The product {product.id} needs exactly one seller of {product.product_type}.");
    }

    [AtSignIn]
    static void SignIn(Player player, MsgUserGetResult reply) => reply.purchase_info = Data.First(
        "SELECT count(*), total(price) FROM orders WHERE uid = ?1", x => new MsgPurchase { purchase_cnt = x.GetInt32(0), purchase_price = x.GetDouble(1) }, player.Id);

    [Answers(ServerApi.SERVER_API_BUY_TEST)]
    static bool Buy(Player player, Form form)
    {
        var id = form.Text("order_id", LONGEST_ORDER_ID);
        if (!id.StartsWith(player.Uid + "|", StringComparison.Ordinal)) throw Failed();
        var order = Read(form);
        var delivered = Find(player, id) ?? Deliver(player, id, order);
        if ((delivered.Product, delivered.Gift) != (order.Product.id, order.Gift_Id)) throw Failed();
        player.Push(ProcDefination.BuySucc, new MsgBuyResult { iap_id = delivered.Product, param = delivered.Param });
        return true;
    }

    static Order Read(Form form) =>
        form.Text("param").Split('|') is [var row, var gift] && ProductRow.Find(row) is { } product
        && product.product_id_googleplay == form.Text("productId")
        && int.TryParse(gift, NumberStyles.None, CultureInfo.InvariantCulture, out var gift_id) ? new(product, gift_id) : throw Failed();

    static Delivered? Find(Player player, string id) => Data.First(
        "SELECT product, gift, param FROM orders WHERE uid = ?1 AND id = ?2", x => new Delivered(x.GetInt32(0), x.GetInt32(1), x.GetString(2)), player.Id, id);

    static Delivered Deliver(Player player, string id, Order order)
    {
        if (!Running.Now.Server.Settings.Now.till) throw new ResultCodeException(ResultCode.Reject, "TILL_CLOSED");
        var product = order.Product;
        var param = Hooks.Of<SellsAttribute>().First(x => x.Takes(product.product_type)).Call(player, order);
        Data.Run("INSERT INTO orders VALUES (?1, ?2, ?3, ?4, ?5, ?6, ?7)", player.Id, id, product.id, order.Gift_Id, (double)product.price, Clock.Now, param);
        Count(player, product);
        Disk.BeforeAnswer();
        return new(product.id, order.Gift_Id, param);
    }

    static void Count(Player player, ProductRow product)
    {
        player.Did(Deed.Purchase, of: product.id);
        player.Did(Deed.EarnPurchasePoints, product.vip_score);
        if (player.Deeds.Since(Period.Today, Deed.PayDay) == 0) player.Did(Deed.PayDay);
        while (player.Deeds.HasNews) player.Deeds.Announce(); // now, for the confirmation is the last push: the client then has everything
    }

    static ResultCodeException Failed() => new(ResultCode.PayFail);
}

using Corvel;

/// <summary>What can be bought at the till. Its id is the "iap_id" of all other tables.</summary>
public sealed class IapProductConfig : ConfigRow<int, IapProductConfig, IapProductConfigManager>
{
    [Col(0)] public int id { get; set; }
    /// <summary>A <see cref="ServerCommon.PayType"/>.</summary>
    [Col(1)] public int product_type { get; set; }
    [Col(2)] public string currency { get; set; } = "";
    [Col(3)] public float price { get; set; }
    [Col(4)] public string price_text { get; set; } = "";
    [Col(5)] public string product_id_appstore { get; set; } = "";
    [Col(6)] public string product_id_googleplay { get; set; } = "";
    /// <summary>A text key.</summary>
    [Col(7)] public string product_name { get; set; } = "";
    /// <summary>The points that a purchase earns.</summary>
    [Col(8)] public int vip_score { get; set; }

    public string getProductId() => product_id_googleplay;

    public string GetPriceText() => IapProductManager.Instance.GetProductPrice(product_id_googleplay) is { Length: > 0 } told ? told : price_text;
}

public sealed class IapProductConfigManager() : ConfigTable<int, IapProductConfig, IapProductConfigManager>("Pay/cfg_iap_product");

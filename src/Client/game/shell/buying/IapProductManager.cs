using System.Collections.Generic;
using System.Linq;
using System.Text.Json;
using System.Text.Json.Nodes;
using Corvel;

public sealed record IapProductInfo(string product_id, string? price, string? title);

/// <summary>The prices as the device's store words them. The practice till names none, so those of the table show.</summary>
public sealed class IapProductManager : Singleton<IapProductManager>
{
    readonly Dictionary<string, IapProductInfo> productInfoMap = [];

    public void Initialize()
    {
        ClientEventManager.Instance.Attach(ClientEventDef.GET_PRODUCTS_INFO_SUCCESS, OnGetProductsInfo);
        PlatformHelper.GetProductsInfo(User.Instance.Entry_Id);
    }

    /// <summary>Empty for a product that the store does not know.</summary>
    public string GetProductPrice(string product_id) => productInfoMap.GetValueOrDefault(product_id)?.price ?? "";

    /// <param name="products">Whatever is no JSON array leaves the last list.</param>
    public void OnGetProductsInfo(object? products)
    {
        if (products is not string { Length: > 0 } text || ArrayIn(text) is not { } list) return;
        productInfoMap.Clear();
        foreach (var product in list.OfType<JsonObject>())
            if (product["product_id"]?.ToString() is { } id) productInfoMap[id] = new(id, product["price"]?.ToString(), product["title"]?.ToString());
    }

    static JsonArray? ArrayIn(string text)
    {
        try
        {
            return JsonNode.Parse(text) as JsonArray;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}

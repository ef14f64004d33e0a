/*
 * Reads the extension text of an order back into its fields, and keeps the whole text so that it
 * can be stored or returned as it came.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

/// <summary>The part of an order that the store hands back unchanged with every answer.</summary>
public sealed record OrderExtension(string Text, string Order_Id, string Product_Id, int Iap_Id, string Gift_Id)
{
    /// <summary>Null for whatever names no order.</summary>
    public static OrderExtension? Parse(string text)
    {
        if (ObjectIn(text) is not { } fields || fields["order_id"]?.ToString() is not { } order_id || string.IsNullOrWhiteSpace(order_id)) return null;
        // The param "12|7" gives Iap_Id 12 and Gift_Id "7"; parts after a second bar are dropped,
        // and a missing bar or a row that is no number gives null.
        return fields["param"]?.ToString().Split('|') is [var row, var gift_id, ..] && int.TryParse(row, CultureInfo.InvariantCulture, out var iap_id)
            ? new(text, order_id, fields["productId"]?.ToString() ?? "", iap_id, gift_id) : null;
    }

    public static string ParamOf(int iap_id, string gift_id) => string.Create(CultureInfo.InvariantCulture, $"{iap_id}|{gift_id}");

    static JsonObject? ObjectIn(string text)
    {
        try
        {
            // The prefix is skipped by length, not compared; the length check keeps the slice in
            // range.
            return text.Length > BuyManager.JSON_PREFIX.Length ? JsonNode.Parse(text[BuyManager.JSON_PREFIX.Length..]) as JsonObject : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}

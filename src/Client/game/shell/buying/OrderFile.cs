using System;
using System.IO;
using System.Text;
using Engine;

/// <summary>The order that a character waits for, in a file of its own: the key-value store does not survive a kill.</summary>
static class OrderFile
{
    static string Place => Path.Combine(Device.DataFolder, $"order-{Uri.EscapeDataString(User.Instance.Uid)}");

    public static OrderExtension? Read()
    {
        OrderExtension? order = null;
        if (File.Exists(Place)) Try(() => order = OrderExtension.Parse(File.ReadAllText(Place)));
        return order;
    }

    /// <summary>A file that a kill has cut short names no order, and none was posted.</summary>
    public static bool Write(OrderExtension order) => Try(() =>
    {
        using var stream = File.Create(Place);
        stream.Write(Encoding.UTF8.GetBytes(order.Text));
        stream.Flush(flushToDisk: true);
    });

    public static void Delete() => Try(() => File.Delete(Place));

    static bool Try(Action work)
    {
        try
        {
            work();
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Write(LogKind.Error, $"The till can't use {Place}: {e.Message}");
            return false;
        }
    }
}

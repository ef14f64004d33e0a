using System.Threading;
using System.Threading.Tasks;
using ServerCommon;

namespace Server.Tests;

static class Buying
{
    static int _orders;

    /// <summary>Posts an order as the till does; a new one unless its number is given.</summary>
    public static Task<ResultCode> Buy(this Guest me, int iap_id, long gift_id, int? order = null) => me.Do(ServerApi.SERVER_API_BUY_TEST,
        ("order_id", $"{me.Uid}|{order ?? 1000 + Interlocked.Increment(ref _orders)}"),
        ("productId", ProductRow.Find(iap_id)?.product_id_googleplay ?? ""), ("param", $"{iap_id}|{gift_id}"));
}

/*
 * Raises a stored count by one for each watch a client reports.
 */
namespace Server;

static class Adverts
{
    sealed class AdvertState
    {
        public int Count { get; set; }
    }

    [Answers(ServerApi.SERVER_API_AD_WATCH)]
    static void Watch(Player player) => player.State<AdvertState>().Count++;
}

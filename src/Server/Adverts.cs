/*
 * Counts the adverts a player reports as watched, in that player's state.
 */
namespace Server;

static class Adverts
{
    sealed class Watched
    {
        public int Count { get; set; }
    }

    [Answers(ServerApi.SERVER_API_AD_WATCH)]
    static void Watch(Player player) => player.State<Watched>().Count++;
}

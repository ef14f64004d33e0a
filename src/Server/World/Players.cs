/*
 * Turns uid text into a player; unparsable text gives null.
 */
namespace Server;

public static class Players
{
    public static Player? Find(string uid) => long.TryParse(uid, out var id) ? Running.Now.Find(id) : null;
}

/*
 * Keeps each player's boxes as stacks in the database and opens them. Gifts arrive in Take, which
 * adds to a stack or starts one. Use first settles what comes out, by chance or by the player's
 * choice, then lowers the stack and gives the contents. Stacks that change are pushed to the
 * player at once.
 */
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Corvel;
using Microsoft.Data.Sqlite;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>Boxes, in one stack for each item and deadline.</summary>
static class Bag
{
    /// <summary>An empty stack stays: a client drops nothing that it is not told of.</summary>
    [Stores("bag")]
    const string TABLES = """
        CREATE TABLE stacks (
            sign INTEGER PRIMARY KEY AUTOINCREMENT, uid INTEGER NOT NULL REFERENCES characters, item INTEGER NOT NULL,
            deadline INTEGER NOT NULL, count INTEGER NOT NULL CHECK (count >= 0), UNIQUE (uid, item, deadline)) STRICT;
        """;

    /// <summary>
    /// Record reads these columns by position, so the two have to change together.
    /// </summary>
    const string COLUMNS = "sign, item, deadline, count";

    static Database Data => Running.Now.Data;

    [Takes(ThingType.STAGE_PROPERTY)]
    static void Take(Player player, int id, long count)
    {
        const string ADD = $"""
            INSERT INTO stacks (uid, item, deadline, count) VALUES (?1, ?2, ?3, ?4)
            ON CONFLICT DO UPDATE SET count = count + excluded.count RETURNING {COLUMNS}
            """;
        // An id without a row is stored as it is, with no deadline. For a box that lasts a span of
        // time, Ends depends on the moment of the gift, so later gifts form stacks of their own.
        var box = BoxRow.Find(id)?.For(player.Level);
        player.Sync(Data.First(ADD, Record, player.Id, box?.id ?? id, box?.Ends ?? 0, count)!);
    }

    [Grows]
    static void Grow(Player player, Age age)
    {
        // Used-up stacks count too, so somebody who has emptied his bag gets nothing here.
        if (player.IsTownsfolk || Stacks(player).Count > 0) return;
        foreach (var box in BoxRow.All.Take((int)age.Along(0, 0, 2, 3, 4, 5, 5, 5))) Take(player, box.id, Dice.Roll(2, 4));
    }

    [Answers(ServerApi.SERVER_API_BAG_PULL_DATA)]
    static List<MsgBagItem> Stacks(Player player) => Data.All($"SELECT {COLUMNS} FROM stacks WHERE uid = ?1 ORDER BY sign", Record, player.Id);

    [Answers(ServerApi.SERVER_API_BAG_USE_ITEM)]
    static MsgBagItem Use(Player player, Form form)
    {
        var (stack, count) = (Named(player, form), form.Int("count", min: 1));
        // A deadline of 0 never runs out, and the very moment of the deadline is still in time.
        if (count > stack.count || (stack.deadline > 0 && stack.deadline < Clock.Now)) throw new ResultCodeException(ResultCode.GoodsNotEnough);
        var box = BoxRow.Get(stack.item_id);
        // Settled before the stack is lowered, so a bad choice is refused with no box taken.
        var entries = box.type switch
        {
            StagePropertyType.RANDOM_THINGS_BOX => Drawn(box, count),
            StagePropertyType.SELF_SELECT_BOX => Chosen(box, count, form.Text("datas")),
            _ => throw Invalid(),
        };
        // pushed as well, for a client whose answer gets lost
        player.Sync(Data.First($"UPDATE stacks SET count = count - ?2 WHERE sign = ?1 RETURNING {COLUMNS}", Record, stack.sign, count)!);
        player.Give(Thing.Merge(entries.SelectMany(x => Thing.ParseList(x.things))), ReasonId.STAGE_PROPERTY_USE);
        // Read again, so that the answer shows the stack after both the use and the gift.
        return Named(player, form);
    }

    /// <summary>
    /// Each box draws by itself, so an entry can come more than once.
    /// </summary>
    static List<BoxEntryRow> Drawn(BoxRow box, int count) => [.. Enumerable.Range(0, count).Select(_ => Dice.OneOf(box.Entries))];

    /// <summary>The choice is "entry#count", joined by "|": one entry for each box, no more and no fewer.</summary>
    static List<BoxEntryRow> Chosen(BoxRow box, int count, string choice)
    {
        var chosen = new List<BoxEntryRow>();
        foreach (var part in choice.Split('|'))
        {
            // For 3 boxes, "12#2|15#1" gives entry 12 twice and 15 once.
            if (part.Split('#') is not [var id, var text] || box.Entries.Find(x => Thing.Text(x.id) == id) is not { } entry) throw Invalid();
            // Only plain digits pass, without sign or spaces. The upper bound keeps the list from
            // growing past the number of boxes: with 3 boxes, "12#4" fails here, and "12#2" alone
            // fails at the end.
            if (!int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var times) || times < 1 || times > count - chosen.Count) throw Invalid();
            chosen.AddRange(Enumerable.Repeat(entry, times));
        }
        return chosen.Count == count ? chosen : throw Invalid();
    }

    /// <summary>
    /// The uid is part of the search, so the sign of another player's stack is refused as invalid.
    /// </summary>
    static MsgBagItem Named(Player player, Form form) =>
        Data.First($"SELECT {COLUMNS} FROM stacks WHERE uid = ?1 AND sign = ?2", Record, player.Id, form.Long("sign")) ?? throw Invalid();

    static MsgBagItem Record(SqliteDataReader row) =>
        new() { sign = Thing.Text(row.GetInt64(0)), item_id = row.GetInt32(1), deadline = row.GetInt32(2), count = row.GetInt32(3) };

    static ResultCodeException Invalid() => new(ResultCode.InvalidParam);
}

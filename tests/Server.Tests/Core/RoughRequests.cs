/*
 * Sends every path that needs a character a great many odd values and collects what fails, pays
 * for nonsense or pays without end. For each path Rough first searches for values that work, then
 * spoils one field at a time and compares the gain with the sound one, and at last repeats the
 * request for good. Fields stands in for the request's form and learns the names of the fields as
 * the server asks for them. Trials are undone in the database by savepoints, so only the repeats
 * change the character for the paths that follow.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using System.Linq;
using System.Reflection;
using System.Text.RegularExpressions;
using System.Threading.Tasks;
using Corvel;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Server.Tests;

/// <summary>Somebody speaks to the server without the game. Paths and their fields are found by themselves, so a new one is in here without a word of it.</summary>
public class RoughRequests
{
    /// <summary>No client means this: it may cost something, as a name does, but it never pays.</summary>
    static readonly string[] _nonsense =
    [
        "-1", "-2147483648", "2147483647", "2147483648", "4294967297", "-9223372036854775808", "9223372036854775807", "99999999999999999999",
        "1.5", "1e3", "NaN", "Infinity", "null", "|", "-1|-1", "1#1#1000", "' OR 1=1 --", "\0", "\ud83d", "\u0661", new('9', 1001), new('x', 999),
    ];

    /// <summary>Free, and for as long as something is left: stages, bread, daily tries.</summary>
    const int MOST_TRIES = 60;

    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    public async Task No_request_fails_pays_for_nonsense_or_pays_for_ever(double grown)
    {
        await using var town = await Town.Open(grown);
        town.Expect("is stuck: "); // one path reports a broken replay
        var (me, neighbour, stranger) = (await town.Enter(), await town.Enter("neighbour"), await town.Enter("stranger", entry: 3));
        if (grown > 0) await me.Act(Earn);
        string?[] doubtful = [null, "", "0", "1000", "1|1|1", neighbour.Uid, stranger.Uid, "100010"]; // the last is a townsperson
        var faults = new List<string>();
        // The seed is fixed, so the paths come in the same shuffled order in each run and a fault
        // can be found again, while the three rounds differ from one another.
        var (rough, order) = (new Rough(town.Server, me), new Random(1));
        for (var round = 0; round < 3; round++)
        {
            await me.Act(player => (People.Around(player), Guild.All(player))); // the townsfolk do their day, not in each request
            await town.Server.Run(outer =>
            {
                foreach (var path in Posted().OrderBy(_ => order.Next()).ToList()) faults.AddRange(rough.Try(path, doubtful));
                // Each Post has begun a Running of its own inside this one, so the outer one is
                // begun again before Run goes on with it.
                outer.Begin();
                return true;
            });
            // The rounds play on day 0, day 9 and day 18.
            town.Clock.Advance(9 * 24 * 3600); // other seasons, other events
        }
        // Faults are gathered to the end so that one run shows them all, and one that came up in
        // several rounds is listed once.
        Assert.True(faults.Count == 0, string.Join('\n', faults.Distinct()));
    }

    /// <summary>Everything is open, affordable and done, so that every claim has something to give.</summary>
    static void Earn(Player player)
    {
        foreach (var function in Enum.GetValues<FunctionType>()) player.Open(function);
        foreach (var money in Enum.GetValues<MoneyType>().Where(x => x > 0)) player.TopUp(money, 1e7);
        player.GiveSilently(Goods());
        foreach (var deed in Enum.GetValues<Deed>()) player.Did(deed, 1_000_000);
        // A letter with something in it gives the mail paths something to pay out. The last number
        // is the count.
        Mail.Send(player, "MAIL_CHARGE_TITLE", "MAIL_CHARGE_TEXT", [], "1#2#100");
    }

    /// <summary>Fifty of whatever some table gives.</summary>
    static IEnumerable<Thing> Goods() =>
        from row in typeof(LocalServer).Assembly.GetTypes().Where(x => x.IsDefined(typeof(TableAttribute))).SelectMany(RowsOf)
        from column in row.GetType().GetProperties()
        where column.PropertyType == typeof(string) && column.IsDefined(typeof(ColAttribute))
        let text = (string)column.GetValue(row)!
        where Regex.IsMatch(text, @"^\d+#\d+#\d+(\|\d+#\d+#\d+)*$")
        from thing in Thing.ParseList(text)
        where Enum.IsDefined(thing.Type) && thing.Type is not (ThingType.EXP or ThingType.EQUIP) && thing.Id < 3000
        group thing by (thing.Type, thing.Id) into same
        select same.First() with { Count = same.First().Count > 1 ? 50 : 1 };

    /// <summary>
    /// All may be declared in a base class of the row, and reflection finds inherited static
    /// members only with FlattenHierarchy. The cast works because rows are classes: a sequence of
    /// structs is no sequence of objects.
    /// </summary>
    static IEnumerable<object> RowsOf(Type row) =>
        (IEnumerable<object>)row.GetProperty("All", BindingFlags.Static | BindingFlags.Public | BindingFlags.FlattenHierarchy)!.GetValue(null)!;

    /// <summary>
    /// GetRawConstantValue reads constants only, so a path marked with ReplyAttribute has to be a
    /// const.
    /// </summary>
    static IEnumerable<string> Posted() => typeof(ServerApi).GetFields().Where(x => x.IsDefined(typeof(ReplyAttribute))).Select(x => (string)x.GetRawConstantValue()!)
        .Except([ServerApi.SERVER_API_GET_VERSION_INFO, ServerApi.SERVER_API_GET_GAME_SETTING]); // answered without a character

    /// <summary>Each request runs as the server runs it, and is undone unless the character is to go on from there.</summary>
    sealed class Rough(LocalServer server, Guest me)
    {
        /// <summary>Some rows of every table: one of them is what a path asks for.</summary>
        static readonly string[] _keys =
        [
            "1", "0", "True", .. typeof(LocalServer).Assembly.GetTypes().Where(x => x.IsDefined(typeof(TableAttribute))).SelectMany(KeysOf).Distinct(),
            .. Enum.GetNames<MailOperate>(), .. Enum.GetNames<EquipType>(), .. Enum.GetNames<RankEntryType>(), .. Enum.GetNames<UserCardType>(),
        ];

        /// <summary>
        /// Emptied at the start of each Try, which is why Try hands out a copy.
        /// </summary>
        readonly List<string> _faults = [];
        /// <summary>
        /// The code of the last refusal. A request that succeeds leaves it as it was, so it means
        /// something only after Post has returned null.
        /// </summary>
        ResultCode _code;

        Database Data => server.Data;

        /// <summary>
        /// The names are taken once after the search, so a field first asked for during the trials
        /// is not spoilt itself. Each field gets its sound value back before the next one is tried,
        /// so a fault points to a single field. Repeat comes last because its requests are kept.
        /// </summary>
        public List<string> Try(string path, string?[] doubtful)
        {
            _faults.Clear();
            var form = new Fields(me);
            var gain = Search(path, form, doubtful.OfType<string>());
            foreach (var name in form.Asked.ToList())
            {
                var sound = form[name];
                foreach (var value in _nonsense)
                {
                    form.Set(name, value);
                    if (Post(path, form) is { } changes && changes.Any(x => x.Value > 0)) Complain(path, form, changes);
                }
                foreach (var value in doubtful)
                {
                    form.Set(name, value);
                    // These values may be honest, so a gain is a fault only where it exceeds the
                    // sound one. If the sound request gave 5 of a thing, 5 passes and 6 does not.
                    // Where it gave nothing or took something, the limit is 0. Without a sound
                    // request there is nothing to compare with.
                    if (Post(path, form) is { } changes && gain != null && changes.Any(x => x.Value > long.Max(0, gain.GetValueOrDefault(x.Key)))) Complain(path, form, changes);
                }
                form.Set(name, sound);
            }
            Repeat(path, form);
            return [.. _faults];
        }

        /// <summary>Fills the fields until the path does something, and tells what that is.</summary>
        Dictionary<string, long>? Search(string path, Fields form, IEnumerable<string> ids)
        {
            // The form is still empty. Fields answers each new name with "1", so this first
            // request already tells which fields the path reads before it refuses.
            var changes = Post(path, form);
            // Asked grows while the loop runs, as a better value lets the path read further
            // fields.
            for (var place = 0; place < form.Asked.Count; place++)
            {
                var (name, known, code) = (form.Asked[place], form.Asked.Count, _code);
                // The "1" at the end puts a field for which no key helped back to its first value,
                // so that it doesn't spoil the search in the later ones.
                foreach (var key in _keys.Concat(ids).Append("1"))
                {
                    // This looks at the request before, so the form still holds the values that
                    // worked. A locked function stays locked whatever the fields say.
                    if (changes != null || _code == ResultCode.FuncLock) return changes;
                    // The key is kept in two cases: the path now asks for one more field, or a
                    // later field is known already and InvalidParam has turned into another
                    // refusal. With two fields known, a first one that changes the refusal this
                    // way stays, and the search moves on to the second.
                    if (form.Asked.Count > known || place < known - 1 && code == ResultCode.InvalidParam && _code != code) break; // it was understood: on to the next
                    form.Set(name, key);
                    changes = Post(path, form);
                }
            }
            return changes;
        }

        void Repeat(string path, Fields form)
        {
            var is_claim = (path.Contains("reward") || path.Contains("award") || path.Contains("free")) && path != ServerApi.SERVER_API_MAIN_TASK_REWARD_GET; // the next task may be done as well
            // Goes on while the request gives something and takes nothing. A claim may pay once:
            // the first payment passes at time 1, a second one at time 2 is a fault. Other paths
            // have to dry up or ask a price before payment number 60.
            for (var time = 1; Post(path, form, keep: true) is { } changes && changes.Any(x => x.Value > 0) && !changes.Any(x => x.Value < 0); time++)
                if (time == (is_claim ? 2 : MOST_TRIES))
                {
                    Complain(path, form, changes, $"at repeat {time}");
                    break;
                }
        }

        /// <summary>What changes in purse, bag and experience. Null when the request is refused.</summary>
        Dictionary<string, long>? Post(string path, Fields fields, bool keep = false)
        {
            var before = Possessions();
            // Whatever the request writes can be taken back to this point without ending the
            // transaction around it.
            Data.Run("SAVEPOINT request");
            try
            {
                using var running = new Running(server, "").Begin();
                var (answer, form) = (server.Handlers.Of(path), new Form(fields));
                // A path open to anyone is called without looking at uid and token, so Asker may
                // be null below.
                if (!answer.Anyone) running.Identify(form, Handlers.NeedsCharacter(answer));
                running.Asker?.BeginDay();
                Dice.Loaded(1, () => ServerReply.Success(answer.Call(running, form) ?? true)); // the same luck for all values
                // Possessions reads the tables, so the changes have to be written before they are
                // counted.
                running.Store();
                var changes = Possessions();
                // Turns the new counts into differences. A thing that is gone from the tables
                // starts from 0, so 5 before and none now gives -5.
                foreach (var (thing, count) in before) changes[thing] = changes.GetValueOrDefault(thing) - count;
                if (!keep) Data.Run("ROLLBACK TO request");
                return changes.Where(x => x.Value != 0).ToDictionary();
            }
            catch (Exception e)
            {
                Data.Run("ROLLBACK TO request");
                // A ResultCodeException is a proper refusal. Whatever else is thrown counts as a
                // server error and is a fault at once. Both are undone, even when the request was
                // to be kept.
                _code = (e as ResultCodeException)?.code ?? ResultCode.ServerError;
                if (e is not ResultCodeException) _faults.Add($"{path} {fields}: {e}");
                return null;
            }
            finally
            {
                // ROLLBACK TO leaves the savepoint standing, so it has to be released on each way
                // out. After a kept request the release lets its changes pass into the outer
                // transaction.
                Data.Run("RELEASE request");
            }
        }

        /// <summary>
        /// Level and experience make one number, so that a new level counts as a gain even if the
        /// experience starts again. From level 3 with 900 to level 4 with 10 the difference is
        /// 999999999110, not -890.
        /// </summary>
        Dictionary<string, long> Possessions() => Data.All("""
            SELECT 'money ' || type, count FROM moneys WHERE uid = ?1
            UNION ALL SELECT 'thing ' || type || ' ' || id, count FROM things WHERE uid = ?1
            UNION ALL SELECT 'experience', level * 1000000000000 + exp FROM characters WHERE uid = ?1
            """, x => (x.GetString(0), x.GetInt64(1)), long.Parse(me.Uid)).ToDictionary();

        void Complain(string path, Fields form, Dictionary<string, long> changes, string when = "") =>
            _faults.Add($"{path} {form} {when}: {string.Join(", ", changes.Select(x => $"{x.Key} {x.Value:+#;-#}"))}");

        /// <summary>
        /// Takes the key column, index 0, of the first, second, middle and last row: places 0, 1, 5
        /// and 9 of ten rows. Small tables name a place twice, which Distinct removes later. An
        /// enum is given as its number. A table without a key column gives nothing.
        /// </summary>
        static IEnumerable<string> KeysOf(Type row)
        {
            var key = row.GetProperties().FirstOrDefault(x => x.GetCustomAttribute<ColAttribute>()?.Index == 0);
            var rows = RowsOf(row).ToList();
            return from place in new[] { 0, 1, rows.Count / 2, rows.Count - 1 }
                   where key != null && place < rows.Count
                   let value = key!.GetValue(rows[place])
                   select value is Enum ? $"{value:D}" : $"{value}";
        }
    }

    /// <summary>Has a value for whatever is asked for, and remembers what that was.</summary>
    sealed class Fields(Guest me) : IReadOnlyDictionary<string, string>
    {
        /// <summary>
        /// Keeps the names in the order in which they were first asked for, as Search walks through
        /// them by place. A null value stands for a field that is not sent.
        /// </summary>
        readonly OrderedDictionary<string, string?> _values = [];

        /// <summary>
        /// Each call makes a new list, so a request may add fields while a caller walks through the
        /// old one.
        /// </summary>
        public IReadOnlyList<string> Asked => [.. _values.Keys];

        public IEnumerable<string> Keys => Asked;
        public IEnumerable<string> Values => Asked.Select(x => this[x]);
        public int Count => _values.Count;
        public string this[string key] => TryGetValue(key, out var value) ? value : "";

        public void Set(string name, string? value) => _values[name] = value;

        public bool ContainsKey(string key) => TryGetValue(key, out _);

        public bool TryGetValue(string key, [MaybeNullWhen(false)] out string value)
        {
            // Who is asking comes from the guest and is not recorded, so it is never spoilt by the
            // trials, and most_diamonds is always missing. Another name gets "1" when it is first
            // asked for, and that very asking puts it into Asked. A value set to null is reported
            // as not there.
            value = key switch { "pid" => me.Pid, "uid" => me.Uid, "token" => me.Token, "most_diamonds" => null, _ => _values.TryGetValue(key, out var set) ? set : _values[key] = "1" };
            return value != null;
        }

        public IEnumerator<KeyValuePair<string, string>> GetEnumerator() => Asked.Select(x => KeyValuePair.Create(x, this[x])).GetEnumerator();

        IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

        /// <summary>
        /// Long values are cut out of the fault's text, and a missing one is told apart from an
        /// empty one.
        /// </summary>
        public override string ToString() => string.Join(' ', _values.Select(x => $"{x.Key}={(x.Value?.Length > 50 ? "(long)" : x.Value ?? "(missing)")}"));
    }
}

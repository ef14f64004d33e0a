/*
 * Measures small operations that client code leans on, several of them against a plain equivalent.
 * A measurement does its setup first and returns what is timed: one action, or a pair whose first
 * is held against the second. Those that need the game running share one client through App, which
 * is created on first use. The message measurement fills a reply by reflection in Filled and
 * compares decoding it with a compiled copy from Copier; both take their fields from Fields.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Diagnostics;
using System.Linq;
using System.Linq.Expressions;
using System.Reflection;
using System.Runtime.CompilerServices;
using Client.Tests;
using Client.Tests.data.tables;
using Corvel;
using Engine;
using ProtobufLibrary;

namespace Bench;

/// <summary>What every feature calls hundreds of times: events, texts, timers, pools, tables, words and messages.</summary>
static class Core
{
    const string KEY = "MEASURED";

    static ClientApp? _app;

    /// <summary>One client for all measurements of game code: with 3,000 texts and the game's own tables.</summary>
    internal static ClientApp App => _app ??= new ClientApp(assets: [(PathUtils.GetCsvPath("lang/cfg_lang_en"), "name,value\n" + string.Concat(Enumerable.Range(0, 3000).Select(i => $"KEY_{i},Text {i}\n"))), .. Shipped.Contents()]);

    [Measured("core: an event with ten handlers, beside ten calls", Ratio = 3, Bytes = 0)]
    static (Action, Action) Event()
    {
        var bus = new ClientEventManager();
        // Ten listeners give ten separate delegates, and the same ten serve both sides, so the
        // difference is the cost of the bus.
        var handlers = Enumerable.Range(0, 10).Select(_ => (Action<object?>)new Listener().Hear).ToArray();
        foreach (var handler in handlers) bus.Attach(KEY, handler);
        return (() => bus.Update(KEY), () =>
        {
            foreach (var handler in handlers) handler(null);
        }
        );
    }

    sealed class Listener
    {
        int _heard;

        [MethodImpl(MethodImplOptions.NoInlining)] // real handlers are too large for it
        internal void Hear(object? data) => _heard++;
    }

    [Measured("core: a text by its key, beside a dictionary", Ratio = 2, Bytes = 0)]
    static (Action, Action) Text()
    {
        // Touching App starts the client whose texts Lang.Get reads.
        _ = App;
        var texts = Enumerable.Range(0, 3000).ToDictionary(i => $"KEY_{i}", i => $"Text {i}");
        // One look-up ahead of the timing keeps any first-use work out of the zero-byte limit.
        Lang.Get("KEY_1500");
        return (() => Lang.Get("KEY_1500"), () => texts.TryGetValue("KEY_1500", out _));
    }

    [Measured("core: a frame with 300 waiting timers", Bytes = 0)]
    static Action Timers()
    {
        var app = App;
        // With frames of 1/60 second a delay of 1e9 does not run out while measuring, so the frame
        // pays for waiting timers alone. The number in the key keeps the 300 apart.
        for (var i = 0; i < 300; i++) Scheduler.Instance!.CreateScheduler($"{KEY}{i}", static () => { }, 1e9f, 0, 1);
        return () => app.Step(1 / 60f);
    }

    [Measured("core: 100 cells out of a pool and back", Bytes = 0)]
    static Action Pool()
    {
        _ = App;
        var template = new GameObject("cell", ui: true);
        template.Add<Image>();
        var pool = new GameObjectPool<Image>(template);
        var list = new GameObject("list", ui: true).Transform;
        var cells = new List<Image>(100);
        return () =>
        {
            for (var i = 0; i < 100; i++) cells.Add(pool.Spawn(list)!);
            // Nothing else here empties the list, so Despawn has to leave it empty for the next
            // hundred to fit its capacity.
            pool.Despawn(cells);
        };
    }

    [Measured("core: a table of 10,000 rows, beside splitting its text", Ratio = 3)]
    static (Action, Action) Table()
    {
        // One header line and 10,000 rows, each of 12 consecutive numbers: the line for 5 runs
        // from 5 to 16.
        var text = string.Concat(Enumerable.Range(0, 10_001).Select(i => string.Join(',', Enumerable.Range(i, 12)) + "\n"));
        return (() => CsvText.Read(text), () =>
        {
            foreach (var line in text.Split('\n')) line.Split(',');
        }
        );
    }

    [Measured("core: a name against 5,000 words, beside 50", Ratio = 1.5, Bytes = 0)]
    static (Action, Action) Words()
    {
        const string name = "Rosalind of the Hills";
        DirtyWordNode many = Listed(5000), few = Listed(50);
        return (() => DirtyWordSearch.IsDirty(many, name, 6), () => DirtyWordSearch.IsDirty(few, name, 6));

        static DirtyWordNode Listed(int count)
        {
            // The fixed seed makes the 50 words the same as the first 50 of the 5,000, so the two
            // lists differ in size and not in kind.
            var random = new Random(1);
            var words = new DirtyWordNode();
            for (var i = 0; i < count; i++) words.Add(string.Concat(Enumerable.Range(0, 7).Select(_ => (char)('a' + random.Next(26)))));
            return words;
        }
    }

    [Measured("core: the reply to a sign-in, beside copying it", Ratio = 5)]
    static (Action, Action) Message()
    {
        var first = Stopwatch.GetTimestamp();
        // Decoding an empty message here brings one-time setup forward, where it is timed and
        // printed by itself instead of falling into the first measured run.
        ProtobufHelper.FromBytes<MsgUserGetResult>([]);
        Console.WriteLine($"  the first message of the process took {Stopwatch.GetElapsedTime(first).TotalMilliseconds:0} ms");
        var reply = (MsgUserGetResult)Filled(typeof(MsgUserGetResult), 0)!;
        var bytes = ProtobufHelper.ToBytes(reply);
        var copy = Copier<MsgUserGetResult>();
        return (() => ProtobufHelper.FromBytes<MsgUserGetResult>(bytes), () => copy(reply));
    }

    /// <summary>Every field holds something, every list a dozen elements.</summary>
    internal static object? Filled(Type type, int depth)
    {
        if (type == typeof(string)) return "some text";
        if (type == typeof(bool)) return true;
        // The number must fit the type: a short takes 12345, while a byte would overflow and
        // throw. An enum gets its first value.
        if (type.IsValueType) return type.IsEnum ? Enum.GetValues(type).GetValue(0) : Convert.ChangeType(12345, type);
        // This ends the recursion for types that hold themselves. A list counts as a level, so a
        // list at depth 5 asks for messages at depth 6, gets null and stays empty. Strings and
        // numbers are filled at any depth.
        if (depth > 5) return null;
        var made = Activator.CreateInstance(type)!;
        if (made is IList list)
        {
            for (var i = 0; i < 12; i++)
                if (Filled(type.GetGenericArguments()[0], depth + 1) is { } element) list.Add(element);
            return made;
        }
        foreach (var field in Fields(type)) field.SetValue(made, Filled(field.PropertyType, depth + 1));
        return made;
    }

    /// <summary>
    /// Filled and Copier share this choice, so the copy covers the same fields that were filled.
    /// </summary>
    static IEnumerable<PropertyInfo> Fields(Type type) => type.GetProperties().Where(x => x.CanWrite && x.IsDefined(typeof(ProtoBuf.ProtoMemberAttribute)));

    /// <summary>
    /// The value is a bare Delegate because T differs from entry to entry. Copier casts it back by
    /// the type it is stored under.
    /// </summary>
    static readonly Dictionary<Type, System.Delegate> _copiers = [];

    /// <summary>As one would write it by hand: a new object, field by field.</summary>
    static Func<T, T> Copier<T>()
    {
        if (_copiers.TryGetValue(typeof(T), out var known)) return (Func<T, T>)known;
        var from = Expression.Parameter(typeof(T));
        var fields = Fields(typeof(T)).Select(x => Expression.Bind(x, Copied(Expression.Property(from, x))));
        var copy = Expression.Lambda<Func<T, T>>(Expression.MemberInit(Expression.New(typeof(T)), fields), from).Compile();
        // Stored only now, while the copiers of nested types were already built through Copied.
        // Building therefore relies on message types that do not contain themselves, directly or
        // through others.
        _copiers[typeof(T)] = copy;
        return copy;
    }

    static Expression Copied(Expression value)
    {
        var type = value.Type;
        if (type == typeof(string)) return Expression.Call(typeof(Core).GetMethod(nameof(CopyText), BindingFlags.Static | BindingFlags.NonPublic)!, value);
        if (type.IsValueType) return value;
        var list = type.IsGenericType;
        var element = list ? type.GetGenericArguments()[0] : type;
        var plain = element.IsValueType || element == typeof(string);
        // The element type is known only at run time, so Copier has to be called through
        // reflection. Values and strings need no copier and leave this null.
        var copier = plain ? null : typeof(Core).GetMethod(nameof(Copier), BindingFlags.Static | BindingFlags.NonPublic)!.MakeGenericMethod(element).Invoke(null, null);
        var method = typeof(Core).GetMethod(list ? nameof(CopyList) : nameof(CopyOne), BindingFlags.Static | BindingFlags.NonPublic)!.MakeGenericMethod(element);
        // The constant is given its delegate type outright, since a null would otherwise not match
        // the parameter.
        return Expression.Call(method, value, Expression.Constant(copier, typeof(Func<,>).MakeGenericType(element, element)));
    }

    /// <summary>
    /// Builds a new string from the characters. Passing on the reference would cost next to
    /// nothing, while decoding has to create its texts.
    /// </summary>
    static string CopyText(string from) => new(from.AsSpan());

    static T? CopyOne<T>(T? from, Func<T, T> copy) where T : class => from is null ? null : copy(from);

    static List<T> CopyList<T>(List<T> from, Func<T, T>? copy)
    {
        // Without a copier the elements go over as they are, so strings in a list are shared with
        // the source, unlike single string fields.
        if (copy is null) return [.. from];
        var copied = new List<T>(from.Count);
        foreach (var element in from) copied.Add(copy(element));
        return copied;
    }
}

/*
 * Checks that nothing static survives from one client to the next. The first test uses reflection
 * to find the classes with static state that can change and demands that each has joined
 * FreshStart; IsChanging and HoldsState judge the fields, while Owner and Closed deal with lambdas
 * and generic classes. The second plays the same scene twice and compares the records. The last
 * goes through a restart within one running client, where the managers must stay the same objects
 * but forget their work.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using System.Runtime.CompilerServices;
using Corvel;
using Engine;
using Vantrel;
using Xunit;

namespace Client.Tests.framework.core;

public sealed class FreshStartTests
{
    /// <summary>
    /// DeclaredOnly makes each class answer for its own fields, so a static field of a base is
    /// charged to the base alone.
    /// </summary>
    const BindingFlags STATIC = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    const BindingFlags OWN = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Assembly Client = typeof(FreshStart).Assembly;

    [Fact]
    public void Every_class_with_changing_static_state_joins()
    {
        using var app = new ClientApp();
        var holders = Client.GetTypes().Where(x => x != typeof(FreshStart) && !IsGenerated(x) && x.GetFields(STATIC).Any(IsChanging)).ToList();
        // A class joins when its static part is initialised. One that nothing has used yet would
        // look as if it had never joined, so the initialisers are run here.
        foreach (var type in holders)
            if (Closed(type) is { } closed) RuntimeHelpers.RunClassConstructor(closed.TypeHandle);
        // A joined lambda may belong to a nested class made for it; Owner leads back to the class
        // in which it was written.
        var joined = FreshStart.Joined.Select(x => Owner(x.Method.DeclaringType!)).ToHashSet();
        // For a joined list.Clear the method belongs to the list's class, so the holder is
        // recognised by the list itself, found in one of its static fields. An open generic class
        // has no field values to read and must join by a method of its own.
        var cleared = FreshStart.Joined.Select(x => x.Target).OfType<object>().ToHashSet(); // "Join(list.Clear)"

        // a table that never changes is an array or a read-only or frozen collection
        Assert.Empty(holders.Where(x => !joined.Contains(x) && (x.ContainsGenericParameters || !x.GetFields(STATIC).Any(field => field.GetValue(null) is { } value && cleared.Contains(value)))).Select(x => $"{x.FullName} never joined FreshStart"));

        bool IsChanging(FieldInfo field)
        {
            // Constants and read-only delegates cannot change. The field behind an automatic
            // property starts with "<" and the property's name, not with "<>", so it is still
            // examined.
            if (field.IsLiteral || field.Name.StartsWith("<>", StringComparison.Ordinal) || field.FieldType.IsAssignableTo(typeof(System.Delegate)) && field.IsInitOnly) return false;
            // A field that can be set again counts at once; a read-only one counts only if the
            // object in it can change.
            return !field.IsInitOnly || HoldsState(field.FieldType, []);
        }
    }

    /// <summary>Collections that can grow, and classes of the client with anything that changes. Pools and singletons join by their base.</summary>
    static bool HoldsState(Type type, HashSet<Type> seen)
    {
        // A type met before adds nothing new, which also ends the search when classes refer to
        // each other.
        if (!seen.Add(type) || type.IsArray || type.IsPrimitive || type == typeof(string)) return false;
        // A List counts as changing, while a field declared as IReadOnlyList or as a frozen
        // collection does not.
        if (typeof(IEnumerable).IsAssignableFrom(type)) return !type.IsInterface && !(type.Namespace?.EndsWith("Frozen", StringComparison.Ordinal) ?? false);
        // The bases are walked by hand because OWN shows one level at a time. Classes from outside
        // the client that are no collections count as unchanging.
        for (var at = type; at is not null && at.Assembly == Client; at = at.BaseType)
        {
            if (at.IsGenericType && at.GetGenericTypeDefinition() == typeof(GameObjectPool<>)) return false;
            if (at.GetFields(OWN).Any(x => !x.IsInitOnly || HoldsState(x.FieldType, seen))) return true;
        }
        return false;
    }

    /// <summary>
    /// No name written in C# contains "&lt;", and reflection writes generic names with a backtick,
    /// so the sign marks classes made for lambdas and iterators. Whatever is nested in them counts
    /// too.
    /// </summary>
    static bool IsGenerated(Type type) => type.Name.Contains('<') || type.DeclaringType is { } outer && IsGenerated(outer);

    /// <summary>The class in which a lambda was written, open where it is generic.</summary>
    static Type Owner(Type type)
    {
        while (IsGenerated(type)) type = type.DeclaringType!;
        // The open form is the one Assembly.GetTypes returns, so the two sides can be compared.
        return type.IsGenericType ? type.GetGenericTypeDefinition() : type;
    }

    /// <summary>Something that can be initialised; null for generic bases, which initialise with their classes.</summary>
    static Type? Closed(Type type)
    {
        if (!type.ContainsGenericParameters) return type;
        try
        {
            // Any closed form will do to run the initialiser, so object is tried for each
            // parameter. A constraint that object does not meet throws, and then a closed form
            // that a client class really derives from is taken.
            return type.MakeGenericType([.. type.GetGenericArguments().Select(_ => typeof(object))]);
        }
        catch (ArgumentException)
        {
            var derived = Client.GetTypes().Select(x => x.BaseType).FirstOrDefault(x => x is { IsGenericType: true, ContainsGenericParameters: false } && x.GetGenericTypeDefinition() == type);
            return derived;
        }
    }

    /// <summary>The same scene twice: nothing of the first may show in the second.</summary>
    [Fact]
    public void After_a_fresh_start_the_same_scene_behaves_the_same()
    {
        // A leftover shows as a difference between the two texts: a timer of the first play that
        // still ran would raise TICK again in the second and add a line.
        Assert.Equal(Play(), Play());

        static string Play()
        {
            using var app = new ClientApp();
            var calls = new List<string>();
            var pool = new GameObjectPool<Image>(x => calls.Add("made"));
            var template = new GameObject("cell", ui: true);
            template.Add<Image>();
            pool.SetTemplatePrefab(template);
            pool.Despawn(pool.Spawn());
            pool.Spawn();
            // Sends the length of the record along, so one entry too many also changes the numbers
            // in later ticks.
            Scheduler.Instance!.RegisterUpdate("PLAY", () => ClientEventManager.Instance.Update("TICK", calls.Count));
            ClientEventManager.Instance.Attach("TICK", x => calls.Add($"tick {x}"));
            Global.Instance!.registerUpdate(() => calls.Add("frame"));
            var node = ObjectNodePoolManager.Instance.CreateObjectPool<ObjectNodePool>("nodes")!;
            calls.Add($"{node.Get(0) is null}");
            app.Step();
            app.Step();
            return string.Join(", ", calls);
        }
    }

    /// <summary>What the game does between two players, in its order, on one process.</summary>
    [Fact]
    public void A_restart_leaves_nothing_running_and_keeps_the_managers()
    {
        using var app = new ClientApp();
        var calls = new List<string>();
        new GameObject("events").Add<ClientEventListener>();
        var bus = ClientEventManager.Instance;
        var service = GameSingletonService.Instance;
        bus.Attach("CHANGED", _ => calls.Add("event"));
        Scheduler.Instance!.RegisterUpdate("OLD", () => calls.Add("timer"));
        CoroutineRunner.Instance!.StartRoutine(EachFrame());
        var template = new GameObject("cell", ui: true);
        template.Add<Image>();
        var cell = new GameObjectPool<Image>(null, template, 1).Spawn()!;
        app.Step();
        // Sorted, because the order of routine and timer within a frame is not what is tested.
        Assert.Equal(["routine", "timer"], calls.Order());
        calls.Clear();

        CoroutineRunner.Instance.StopRoutines();
        Scheduler.Instance.RemoveAll();
        bus.DetachAll();
        // DetachAll has also removed the listener's own handlers, so they must be registered again
        // after it.
        ClientEventListener.Instance!.RegisterEvent();
        GameObjectPoolManager.Instance.DestroyAllPool();
        service.ClearGameSingleton();
        app.Step();
        bus.Update("CHANGED");

        // Timer, routine and event would each have left an entry in the step or the Update above.
        Assert.Empty(calls);
        // The cell was in use and not back in its pool, yet it goes with the pool.
        Assert.False(cell.IsAlive());
        Assert.Same(bus, ClientEventManager.Instance);
        Assert.Same(service, GameSingletonService.Instance);
        // Exactly one: none would mean the listener was not registered again, two that its old
        // handler had stayed.
        Assert.Equal(1, bus.CountOf(ClientEventDef.NEXT_DAY));

        IEnumerator EachFrame()
        {
            while (true)
            {
                // Waits before it records, so starting the routine leaves no entry and each step
                // leaves one.
                yield return null;
                calls.Add("routine");
            }
        }
    }
}

/*
 * Finds by reflection the static methods that answer request paths or hook into shared code,
 * together with the rows to check and the SQL steps. The constructor does all of this and throws
 * at the first mismatch, so a faulty feature stops the start. Afterwards a request goes from
 * Serves to Of and on to the Call of its Answer, while shared code asks for hooks by type, or by
 * type and key. The lookups for paths and hooks are written only during construction, so later
 * reads need no lock.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using ServerCommon;

namespace Server;

/// <summary>All that the features offer, found and checked once at start: a wrong method or table never reaches a player.</summary>
sealed class Handlers
{
    const BindingFlags STATICS = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>
    /// Anyone means that the asker is not identified first. Call yields the method's boxed result,
    /// which is null for a void method.
    /// </summary>
    public sealed record Answer(MethodInfo Method, bool Anyone, Func<Running, Form, object?> Call);

    static readonly HashSet<string> _paths =
        [.. typeof(ServerApi).GetFields().Where(x => x.IsLiteral).Select(x => (string)x.GetRawConstantValue()!)];

    readonly Dictionary<string, Answer> _answers = new(StringComparer.Ordinal);
    readonly Dictionary<(Type Kind, object Key), HookAttribute> _keyed = [];
    readonly ILookup<Type, HookAttribute> _hooks;

    public Handlers(IEnumerable<Assembly> assemblies)
    {
        var hooks = new List<HookAttribute>();
        // Distinct keeps an assembly that is named twice from colliding with itself. The ordinal
        // sort makes the order of steps and of equal hooks independent of reflection.
        foreach (var type in assemblies.Distinct().SelectMany(x => x.GetTypes()).OrderBy(x => x.FullName, StringComparer.Ordinal))
        {
            // rows and static classes only: the game waits for this while it starts
            if (!type.IsAbstract && IsRow(type.BaseType)) Check(type);
            // Abstract and sealed together is how a static class looks in metadata.
            if (type is not { IsAbstract: true, IsSealed: true }) continue;
            foreach (var method in type.GetMethods(STATICS))
                foreach (var attribute in method.GetCustomAttributes(false))
                {
                    if (attribute is AnswersAttribute answers) Add(method, answers);
                    if (attribute is HookAttribute hook) hooks.Add(Bound(method, hook));
                }
            // Steps keeps the order in which it is filled: classes by name, fields by metadata
            // token. Add throws for a name that stands twice.
            foreach (var field in type.GetFields(STATICS).OrderBy(x => x.MetadataToken))
                if (field.GetCustomAttribute<StoresAttribute>() is { } step) Steps.Add(step.Name, (string)field.GetRawConstantValue()!);
        }
        // OrderBy is stable: orders 1, 0, 1 from classes A, B, C give B, A, C. The key is the
        // attribute's exact class, so asking for a base class finds nothing.
        _hooks = hooks.OrderBy(x => x.Order).ToLookup(x => x.GetType());
    }

    /// <summary>The SQL of the database's steps, by name.</summary>
    public OrderedDictionary<string, string> Steps { get; } = new(StringComparer.Ordinal);

    public static bool Knows(string path) => _paths.Contains(path);

    /// <summary>The user login is asked before a character is chosen.</summary>
    public static bool NeedsCharacter(Answer answer) => !answer.Method.GetParameters().Any(x => x.ParameterType == typeof(Account));

    public bool Serves(string path) => _answers.ContainsKey(path);

    /// <summary>
    /// Throws for a path without a method, so Serves has to be asked first.
    /// </summary>
    public Answer Of(string path) => _answers[path];

    public IEnumerable<T> Hooks<T>() where T : HookAttribute => _hooks[typeof(T)].Cast<T>();

    public T? Hook<T>(object key) where T : HookAttribute => (T?)_keyed.GetValueOrDefault((typeof(T), key));

    /// <summary>
    /// Climbs only through generic bases: a class over Row&lt;X&gt; counts, a plain subclass of
    /// that class does not.
    /// </summary>
    static bool IsRow(Type? kind) => kind is { IsGenericType: true } && (kind.GetGenericTypeDefinition() == typeof(Row<>) || IsRow(kind.BaseType));

    static void Check(Type row) =>
        (row.GetCustomAttribute<TableAttribute>() ?? throw new InvalidOperationException($"{row.Name} names no table.")).Check(row);

    /// <summary>
    /// Bind both tests the signature and stores the delegate in this attribute object. Reflection
    /// creates new attribute objects at each query, so this one must be kept.
    /// </summary>
    HookAttribute Bound(MethodInfo method, HookAttribute hook)
    {
        var place = $"{method.DeclaringType!.Name}.{method.Name}";
        if (!hook.Bind(method)) throw new InvalidOperationException($"{place} does not fit its {hook.GetType().Name}.");
        if (hook.Key is { } key && !_keyed.TryAdd((hook.GetType(), key), hook))
            throw new InvalidOperationException($"{place}: another method stands for {key} already.");
        return hook;
    }

    void Add(MethodInfo method, AnswersAttribute answers)
    {
        var place = $"{method.DeclaringType!.Name}.{method.Name} for \"{answers.Path}\"";
        if (!Knows(answers.Path)) throw new InvalidOperationException($"{place}: the protocol has no such path.");
        // The types must be identical; even a derived return type is refused.
        if (ServerReply.TypeOf(answers.Path) is { } promised && promised != method.ReturnType)
            throw new InvalidOperationException($"{place}: the path promises {promised}, the method returns {method.ReturnType}.");
        if (!_answers.TryAdd(answers.Path, new(method, answers.Anyone, Call(method, answers, place))))
            throw new InvalidOperationException($"{place}: another method answers this path already.");
    }

    /// <summary>
    /// The parameters are resolved once at start, so an unusable one is found there and a request
    /// only runs the prepared delegates.
    /// </summary>
    static Func<Running, Form, object?> Call(MethodInfo method, AnswersAttribute answers, string place)
    {
        var pick = method.GetParameters().Select(x => Argument(x.ParameterType)).ToArray();
        return (running, form) =>
        {
            if (answers.Needs != FunctionType.NONE) running.Player.Needs(answers.Needs);
            // Without this flag a ResultCodeException would arrive wrapped, and the server would
            // report a failure instead of the refusal.
            return method.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [.. pick.Select(x => x(running, form))], null);
        };

        Func<Running, Form, object?> Argument(Type type)
        {
            if (type == typeof(Form)) return (_, form) => form;
            if (type == typeof(Player) && !answers.Anyone) return (running, _) => running.Player;
            if (type == typeof(Account) && !answers.Anyone) return (running, _) => running.Account;
            throw new InvalidOperationException($"{place}: nothing can be given for {type.Name}.");
        }
    }
}

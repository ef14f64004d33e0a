using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>All methods that the features offer, found and checked once at start: a wrong one never reaches a player.</summary>
sealed class Handlers
{
    public sealed record Answer(MethodInfo Method, bool Anyone, Func<Running, Form, object?> Call);

    static readonly HashSet<string> _paths =
        [.. typeof(ServerApi).GetFields().Where(x => x.IsLiteral).Select(x => (string)x.GetRawConstantValue()!)];

    readonly Dictionary<string, Answer> _answers = new(StringComparer.Ordinal);
    readonly Dictionary<string, Action<Player>> _wakes = new(StringComparer.Ordinal);
    readonly Dictionary<ThingType, Action<Player, int, long>> _takes = [];
    readonly List<Action<Player, MsgUserGetResult>> _at_sign_in = [];

    public Handlers(IEnumerable<Assembly> assemblies)
    {
        // static classes only: the game waits for this while it starts
        var methods = assemblies.Distinct().SelectMany(x => x.GetTypes()).Where(x => x is { IsAbstract: true, IsSealed: true }).OrderBy(x => x.FullName, StringComparer.Ordinal)
            .SelectMany(x => x.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly));
        foreach (var method in methods)
        {
            foreach (var answers in method.GetCustomAttributes<AnswersAttribute>()) Add(method, answers);
            if (method.GetCustomAttribute<WakesAttribute>() is { } wakes) _wakes.Add(wakes.Name, method.CreateDelegate<Action<Player>>());
            if (method.GetCustomAttribute<TakesAttribute>() is { } takes) _takes.Add(takes.Type, method.CreateDelegate<Action<Player, int, long>>());
            if (method.IsDefined(typeof(AtSignInAttribute))) _at_sign_in.Add(method.CreateDelegate<Action<Player, MsgUserGetResult>>());
        }
    }

    public static bool Knows(string path) => _paths.Contains(path);

    public Answer? Find(string path) => _answers.GetValueOrDefault(path);

    public Action<Player, int, long>? Taker(ThingType type) => _takes.GetValueOrDefault(type);

    public void Wake(string name, Player player) => _wakes[name](player);

    public void SignIn(Player player, MsgUserGetResult reply)
    {
        foreach (var fill in _at_sign_in) fill(player, reply);
    }

    void Add(MethodInfo method, AnswersAttribute answers)
    {
        var place = $"{method.DeclaringType!.Name}.{method.Name} for \"{answers.Path}\"";
        if (!Knows(answers.Path)) throw new InvalidOperationException($"{place}: the protocol has no such path.");
        if (ServerReply.TypeOf(answers.Path) is { } promised && promised != method.ReturnType)
            throw new InvalidOperationException($"{place}: the path promises {promised}, the method returns {method.ReturnType}.");
        if (!_answers.TryAdd(answers.Path, new(method, answers.Anyone, Call(method, answers, place))))
            throw new InvalidOperationException($"{place}: another method answers this path already.");
    }

    static Func<Running, Form, object?> Call(MethodInfo method, AnswersAttribute answers, string place)
    {
        var pick = method.GetParameters().Select(x => Argument(x.ParameterType)).ToArray();
        return (running, form) => method.Invoke(null, BindingFlags.DoNotWrapExceptions, null, [.. pick.Select(x => x(running, form))], null);

        Func<Running, Form, object?> Argument(Type type)
        {
            if (type == typeof(Form)) return (_, form) => form;
            if (type == typeof(Player) && !answers.Anyone) return (running, _) => running.Player;
            if (type == typeof(Account) && !answers.Anyone) return (running, _) => running.Account;
            throw new InvalidOperationException($"{place}: nothing can be given for {type.Name}.");
        }
    }

    /// <summary>The user login is asked before a character is chosen.</summary>
    public static bool NeedsCharacter(Answer? answer) => answer is null || !answer.Method.GetParameters().Any(x => x.ParameterType == typeof(Account));
}

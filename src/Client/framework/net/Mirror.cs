using System;
using System.Collections.Generic;
using Corvel;
using ServerCommon;

/// <summary>
/// What the server last said about one thing, and all that a manager does to keep it true: it pulls, claims, catches up after a lost answer
/// and at midnight. Each whole answer tells the screens.
/// </summary>
/// <param name="path">Answers with all of it.</param>
/// <param name="event_key">What the screens listen to. It brings no data.</param>
/// <param name="take">For a manager that reads more out of it.</param>
/// <param name="about">Fields of every request.</param>
public sealed class Mirror<T>(string path, string event_key, Action<T>? take = null, Func<Dictionary<string, object?>>? about = null)
{
    public T? Latest { get; private set; }

    /// <summary>The server has spoken since the start.</summary>
    public bool Is_Known { get; private set; }

    public void Pull(Action? then = null) => GameService.ServerPost<T>(path, Fields(null), x => Take(x, then));

    /// <summary>
    /// For whatever changes it, such as a claim, and answers with all of it. Once at a time. When the answer is lost, the truth is pulled.
    /// </summary>
    /// <param name="brought">The reason of an award that the answer would show: it comes all the same.</param>
    public void Ask(string path, Dictionary<string, object?>? fields = null, Action? then = null, ReasonId? brought = null) =>
        Ask<T>(path, fields, x => Take(x, then), brought);

    /// <summary>For an answer of another kind.</summary>
    /// <inheritdoc cref="Ask(string, Dictionary{string, object?}?, Action?, ReasonId?)"/>
    public void Ask<TAnswer>(string path, Dictionary<string, object?>? fields, Action<TAnswer> answered, ReasonId? brought = null) =>
        GameService.PostOnce(path, Fields(fields), answered, brought is { } reason ? OnFailure.CatchUp(() => Pull(), reason) : OnFailure.CatchUp(() => Pull()));

    /// <summary>Also for what the server pushes.</summary>
    public void Take(T answer, Action? then = null)
    {
        if (answer is not null)
        {
            Latest = answer;
            take?.Invoke(answer);
        }
        Is_Known = true;
        ClientEventManager.Instance.Update(event_key);
        then?.Invoke();
    }

    /// <summary>Whatever the server renews at midnight. To be said at each sign-in.</summary>
    public void RenewDaily() => ClientEventManager.Instance.Attach(ClientEventDef.NEXT_DAY, OnNextDay);

    public void Forget() => (Latest, Is_Known) = (default, false);

    void OnNextDay(object? _)
    {
        if (Is_Known) Pull();
    }

    Dictionary<string, object?> Fields(Dictionary<string, object?>? own)
    {
        var fields = about?.Invoke() ?? [];
        foreach (var (name, value) in own ?? []) fields[name] = value;
        return fields;
    }
}

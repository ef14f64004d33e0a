using System;
using System.Collections;
using Corvel;
using Engine;
using ServerCommon;
using Vantrel;

/// <summary>
/// What follows a request that failed, as its failure callback. Each says what the player hears: once there is a callback, nobody else
/// tells him of a lost connection.
/// </summary>
public static class OnFailure
{
    /// <summary>
    /// For all that changes something. It may have counted although the answer was lost, or was refused because the screen is behind the
    /// server: so after the usual toast this pulls the truth, until it has an answer.
    /// </summary>
    /// <param name="first">Runs before, once.</param>
    public static GameService.LocalFailCallBack CatchUp(Action pull, Action? first = null) => Tell(first + (() => GameService.Insist(pull)));

    /// <summary>For a claim whose answer would show what it has brought: when that is lost, the award comes all the same.</summary>
    /// <param name="brought">With this reason the server gives it.</param>
    public static GameService.LocalFailCallBack CatchUp(Action pull, ReasonId brought)
    {
        ThingGiveHandler.Forget(brought);
        return Tell(code =>
        {
            if (code.IsLost()) ThingGiveHandler.ShowUnseen(brought);
            GameService.Insist(pull);
        });
    }

    /// <summary>The usual toast.</summary>
    public static GameService.LocalFailCallBack Tell(Action? then) => Tell(_ => then?.Invoke());

    /// <inheritdoc cref="Tell(Action?)"/>
    public static GameService.LocalFailCallBack Tell(Action<ResultCode>? then) => (code, message) =>
    {
        GameService.Toast(code, message);
        then?.Invoke(code);
        return true;
    };

    /// <summary>For what the server must hear: the usual toast, and after two seconds the same again.</summary>
    public static GameService.LocalFailCallBack Repeat(Action request)
    {
        return Tell(() => CoroutineRunner.Instance?.StartRoutine(Later()));

        IEnumerator Later()
        {
            yield return Wait.Seconds(2);
            request();
        }
    }

    /// <summary>Nothing: he has not asked for it, or it does not matter to him.</summary>
    public static GameService.LocalFailCallBack Quietly(Action? then = null) => (_, _) =>
    {
        then?.Invoke();
        return true;
    };
}

using System;

/// <summary>A request that failed may have counted all the same, or was refused because the screen is behind the server.</summary>
static class Mishap
{
    /// <summary>The player gets the usual toast, and then this pulls, until it has an answer.</summary>
    public static GameService.LocalFailCallBack Then(Action catch_up) => (code, message) =>
    {
        GameService.Toast(code, message);
        GameService.Insist(catch_up);
        return true;
    };
}

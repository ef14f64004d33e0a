using System;

/// <summary>The former name of OnFailure.CatchUp.</summary>
static class Mishap
{
    public static GameService.LocalFailCallBack Then(Action catch_up) => OnFailure.CatchUp(catch_up);
}

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Reflection;
using Corvel;
using Vantrel;
using Xunit;

namespace Client.Tests.framework.core;

/// <summary>missing-classes.txt holds the listed classes that no feature has written yet; it only shrinks.</summary>
public sealed class ClosedListTests
{
    /// <summary>Every fixed list of classes.</summary>
    static IEnumerable<string> Listed => [.. GameSingletonService.Names, .. NotifyService.Handlers, .. UserDataSyncProcHandler.Handlers];

    [Fact]
    public void Missing_classes_are_known()
    {
        var known = File.ReadAllLines(Path.Combine(AppContext.BaseDirectory, "framework/core/missing-classes.txt")).Where(x => x.Length > 0).ToHashSet();
        var missing = Listed.Where(x => ClosedList.Find(x) is null).ToHashSet();

        Assert.Empty(known.Except(missing).Select(x => $"{x} is written or no longer listed: strike it from missing-classes.txt"));
        Assert.Empty(missing.Except(known).Select(x => $"{x} is listed, but there is no such class"));
    }

    [Fact]
    public void No_game_singleton_is_forgotten_by_a_restart()
    {
        var marked = typeof(GameSingletonService).Assembly.GetTypes().Where(x => x.Namespace is null && !x.ContainsGenericParameters && x.GetCustomAttribute<GameSingletonAttribute>() is not null);

        Assert.Empty(marked.Select(x => x.Name).Except(GameSingletonService.Names).Select(x => $"{x} is not in GameSingletonService.Names"));
        Assert.Equal(85, GameSingletonService.Names.Distinct().Count());
    }

    [Fact]
    public void Every_handler_is_listed()
    {
        var marked = typeof(NotifyService).Assembly.GetTypes().Where(x => x.IsDefined(typeof(ProcHandlerAttribute)) || x.IsDefined(typeof(UserDataSyncHandlerAttribute)));

        Assert.Empty(marked.Select(x => x.FullName!).Except([.. NotifyService.Handlers, .. UserDataSyncProcHandler.Handlers]));
    }
}

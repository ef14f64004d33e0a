/*
 * Holds the fixed lists of class names against the classes themselves, in both directions. A
 * listed name must lead to a class, and a class marked with one of the attributes must be in its
 * list. The second direction searches the client's assemblies by reflection.
 */
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using Corvel;
using Vantrel;
using Xunit;

namespace Client.Tests.framework.core;

public sealed class ClosedListTests
{
    /// <summary>Every fixed list of classes.</summary>
    static IEnumerable<string> Listed => [.. GameSingletonService.Names, .. NotifyService.Handlers, .. UserDataSyncProcHandler.Handlers];

    [Fact]
    public void Every_listed_class_exists() => Assert.All(Listed, x => Assert.NotNull(ClosedList.Find(x)));

    [Fact]
    public void No_game_singleton_is_forgotten_by_a_restart()
    {
        // Open generic classes are left out.
        var marked = typeof(GameSingletonService).Assembly.GetTypes().Where(x => !x.ContainsGenericParameters && x.GetCustomAttribute<GameSingletonAttribute>() is not null);

        Assert.Empty(marked.Select(x => x.FullName!).Except(GameSingletonService.Names).Select(x => $"{x} is not in GameSingletonService.Names"));
        // Except works on sets and would hide a name listed twice, so duplicates are looked for
        // separately.
        Assert.Equal(GameSingletonService.Names.Distinct(), GameSingletonService.Names);
    }

    [Fact]
    public void Every_handler_is_listed()
    {
        var marked = typeof(NotifyService).Assembly.GetTypes().Where(x => x.IsDefined(typeof(ProcHandlerAttribute)) || x.IsDefined(typeof(UserDataSyncHandlerAttribute)));

        Assert.Empty(marked.Select(x => x.FullName!).Except([.. NotifyService.Handlers, .. UserDataSyncProcHandler.Handlers]));
    }
}

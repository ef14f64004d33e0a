/*
 * Checks how the singleton bases make, share and give up their one instance, and how managers and
 * listeners are cleared together. Plain services need no app, while components and managers are
 * tested inside a ClientApp. The nested types record what happens to them in counters, a field or
 * the static Cleared list, and the tests read these afterwards. Static records outlive a single
 * test, so a test must empty them first or be the only one to use them.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Corvel;
using Engine;
using Vantrel;
using Xunit;

namespace Client.Tests.framework.core;

public sealed class SingletonTests
{
    sealed class Service : Singleton<Service>;

    sealed class Service2 : Singleton<Service2>
    {
        /// <summary>
        /// Static, so it counts constructions for the whole process. The expected 1 holds because a
        /// single test touches Service2; a second user that released the instance would change it.
        /// </summary>
        public static int Made;
        public Service2() => Made++;
    }

    public sealed class Helper : SingletonBehaviour<Helper>
    {
        public int Initialized;
        public Helper? SeenWhileWaking;

        public override void Initialize()
        {
            base.Initialize();
            Initialized++;
        }

        protected override void WhenWoken()
        {
            base.WhenWoken();
            // Asks for Instance while the component is still waking. It must get this same object,
            // not null and not a second component made by a nested request.
            SeenWhileWaking = Instance;
        }
    }

    [Fact]
    public void A_service_exists_once_until_it_is_released()
    {
        var first = Service.Instance;
        Assert.Same(first, Service.Instance);
        first.ReleaseInstance();
        Assert.NotSame(first, Service.Instance);
    }

    [Fact]
    public void Threads_that_ask_at_once_get_the_same_service()
    {
        var found = new Service2[64];
        // 64 requests race for a service that does not exist yet. One distinct reference shows
        // that they share it, and Made shows that no spare was built and thrown away.
        Parallel.For(0, found.Length, i => found[i] = Service2.Instance);
        Assert.Single(found.Distinct());
        Assert.Equal(1, Service2.Made);
    }

    [Fact]
    public void A_component_is_made_on_a_kept_object_and_never_again()
    {
        using var app = new ClientApp();
        var helper = Helper.Instance!;
        Assert.Equal("(singleton) " + typeof(Helper).FullName, helper.GameObject.Name);
        Assert.Same(helper, helper.SeenWhileWaking);
        Assert.Same(helper, Helper.Instance);
        Assert.Equal(1, helper.Initialized);

        // After the kept object is destroyed and a frame has passed, Instance stays null. Even a
        // new Helper placed in the scene by hand does not take its place.
        helper.GameObject.Destroy();
        app.Step();
        new GameObject("another").Add<Helper>();
        Assert.Null(Helper.Instance);
    }

    [Fact]
    public void A_component_in_the_scene_is_taken_as_it_is()
    {
        using var app = new ClientApp();
        // The component exists before Instance is first read, so it is adopted under its own
        // object's name. Initialize is not called on it, which is why the count stays 0, against 1
        // for a component that Instance made itself.
        var placed = new GameObject("placed").Add<Helper>();
        Assert.Same(placed, Helper.Instance);
        Assert.Equal("placed", placed.GameObject.Name);
        Assert.Equal(0, placed.Initialized);
    }

    static readonly List<string> Cleared = [];

    /// <summary>
    /// Gives each manager a Clear that notes its type name, so a test can read which managers were
    /// reached and in what order.
    /// </summary>
    public abstract class Manager<T> : GameSingleton<T>, IGameSingleton where T : Manager<T>, new()
    {
        public virtual void Clear() => Cleared.Add(GetType().Name);
    }

    public sealed class First : Manager<First>;

    public sealed class Broken : Manager<Broken>
    {
        public override void Clear() => throw new InvalidOperationException("the fault");
    }

    public sealed class Last : Manager<Last>;

    [Fact]
    public void A_manager_that_cannot_be_cleared_does_not_keep_the_others_from_it()
    {
        using var app = new ClientApp();
        // The list is static and may hold names from an earlier run, so it is emptied before the
        // managers are cleared.
        Cleared.Clear();
        // Broken stands in the middle so that Last proves the loop goes on after an exception. The
        // log must name both the manager and its fault.
        GameSingletonService.Clear([typeof(First), typeof(Broken), typeof(Last)]);
        Assert.Equal(["First", "Last"], Cleared);
        Assert.Contains(app.Said, x => x.Contains("Broken"));
        Assert.Contains(app.Said, x => x.Contains("the fault"));
    }

    sealed class Listener(Action clear) : IClearListener
    {
        public void Clear() => clear();
    }

    [Fact]
    public void One_clear_listener_for_each_number()
    {
        using var app = new ClientApp();
        var cleared = new List<string>();
        ClearManager.Instance!.RegisterListener(1, new Listener(() => cleared.Add("old")));
        ClearManager.Instance.RegisterListener(2, new Listener(() => cleared.Add("two")));
        // Registering number 1 again replaces its listener, so "old" is never called. The result
        // is sorted before comparing, which leaves the order of the calls open.
        ClearManager.Instance.RegisterListener(1, new Listener(() => cleared.Add("new")));
        ClearManager.Instance.Clear();
        Assert.Equal(["new", "two"], cleared.Order());
    }
}

/*
 * Pins down the order in which components wake, switch on, start, step, switch off and are
 * destroyed, and what hooks may do to the tree meanwhile. Witness components write each hook into
 * one static list, and a test acts, steps the app and compares the text that Take returns and
 * clears. Templates stay silent until they are cloned, which is how the tests get whole trees to
 * wake together. The list and WakesWith.Act are static, so the constructor clears the one and
 * Dispose resets the other.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Engine.Headless;
using Xunit;

namespace Engine.Tests.Core;

/// <summary>Writes down which hooks run, in order.</summary>
public class Witness : Component
{
    /// <summary>
    /// Shared by all witnesses, because the order between objects is what the tests compare.
    /// Disposing the app destroys what is left and writes here again, so the next test must clear
    /// it first.
    /// </summary>
    public static readonly List<string> Seen = [];
    /// <summary>
    /// Not marked Stored, so a clone starts without these callbacks; code that must run in a
    /// clone's wake hook goes through WakesWith.Act.
    /// </summary>
    public Action<Witness>? OnWake, OnEnable, OnStart, OnEach, OnLate, OnDisable, OnDestroy;

    protected override void WhenWoken() => Say("woken", OnWake);
    protected override void WhenEnabled() => Say("on", OnEnable);
    protected override void WhenStarted() => Say("started", OnStart);
    protected override void EachFrame() => Say("each", OnEach);
    protected override void LateFrame() => Say("late", OnLate);
    protected override void WhenDisabled() => Say("off", OnDisable);
    protected override void WhenDestroyed() => Say("destroyed", OnDestroy);

    /// <summary>
    /// Writes before it calls, so whatever the callback sets off stands after its cause: "first on,
    /// first off".
    /// </summary>
    void Say(string what, Action<Witness>? then)
    {
        Seen.Add($"{GameObject.Name} {what}");
        then?.Invoke(this);
    }

    public static string Take()
    {
        var all = string.Join(", ", Seen);
        Seen.Clear();
        return all;
    }
}

/// <summary>
/// The lower order makes a Binder wake before the plain witnesses of the same clone, even those
/// higher up in the tree.
/// </summary>
[WakeOrder(-100)]
public class Binder : Witness;

/// <summary>
/// Keeps the path as it was at the moment of waking, which tells whether stored values had arrived
/// by then.
/// </summary>
public class PathMarker : Component
{
    [Stored] public string Path = "";
    public string? WokeWith;

    protected override void WhenWoken() => WokeWith = Path;
}

/// <summary>Acts in its wake hook, also in clones.</summary>
public class WakesWith : Component
{
    /// <summary>
    /// Static because the test can't reach a clone before its wake hook has run.
    /// </summary>
    public static Action<Component>? Act;

    protected override void WhenWoken() => Act?.Invoke(this);
}

public sealed class LifeTests : IDisposable
{
    readonly HeadlessApp app = new();

    public LifeTests() => Witness.Seen.Clear();

    public void Dispose()
    {
        WakesWith.Act = null;
        app.Dispose();
    }

    static Witness New(string name, Transform? parent = null) => new GameObject(name, parent).Add<Witness>();

    /// <summary>
    /// Children are marked as templates before they are attached. Callers add components only
    /// afterwards, since on an ordinary object they would wake at once.
    /// </summary>
    static GameObject Template(string name, params GameObject[] children)
    {
        var template = new GameObject(name) { IsTemplate = true };
        foreach (var child in children)
        {
            child.IsTemplate = true;
            child.Transform.SetParent(template.Transform);
        }
        return template;
    }

    [Fact]
    public void A_dialog_cloned_under_the_hidden_root_wakes_whole_binders_first()
    {
        var hidden = new GameObject("hidden") { Active = false };
        var dialog = Template("dialog");
        dialog.Add<Witness>();
        dialog.Add<Binder>();
        var page = new GameObject("page", dialog.Transform) { Active = false };
        page.Add<Witness>();
        var cell = new GameObject("cell", page.Transform) { Active = false };
        cell.Add<Binder>();
        cell.Add<Witness>();
        app.Step();
        // Neither adding components to a template nor a frame passing wakes anything.
        Assert.Equal("", Witness.Take());

        // Waking doesn't depend on activity: page and cell are off and the new parent is too, yet
        // all five components wake. Both binders come first, then the rest from the top of the
        // tree down.
        var copy = dialog.Clone(hidden.Transform);
        Assert.Equal("dialog woken, cell woken, dialog woken, page woken, cell woken", Witness.Take());
        app.Step();
        Assert.Equal("", Witness.Take());

        var shown = new GameObject("shown");
        // Only the dialog's two components switch on, as page has its own flag off. Later,
        // switching page on leaves cell silent for the same reason.
        copy.Transform.SetParent(shown.Transform);
        Assert.Equal("dialog on, dialog on", Witness.Take());
        copy.Transform.Find("page")!.GameObject.Active = true;
        Assert.Equal("page on", Witness.Take());
    }

    [Fact]
    public void On_hooks_of_a_clone_come_after_its_last_wake()
    {
        var template = Template("a");
        template.Add<WakesWith>();
        template.Add<Witness>();
        new GameObject("b", template.Transform).Add<Witness>();
        // Runs while the clone is still waking. The new object and the added Binder wake on the
        // spot, but their "on" waits until b has woken. Since "made" was attached after b, it is
        // switched on last.
        WakesWith.Act = self =>
        {
            new GameObject("made", self.Transform).Add<Witness>();
            self.GameObject.Add<Binder>();
        };
        template.Clone();
        Assert.Equal("made woken, a woken, a woken, b woken, a on, a on, b on, made on", Witness.Take());
    }

    [Fact]
    public void Added_on_a_switched_off_element_it_wakes_before_add_returns()
    {
        // Being off delays only the "on" hook, so a component can be relied on to have woken once
        // Add returns.
        var element = new GameObject("element") { Active = false };
        element.Add<Witness>();
        Assert.Equal("element woken", Witness.Take());
        element.Active = true;
        Assert.Equal("element on", Witness.Take());
    }

    [Fact]
    public void A_marker_wakes_in_clones_with_its_stored_path()
    {
        // Add wakes the marker before Path is set, hence the empty WokeWith. A clone gets its
        // stored values first and wakes with "ui/chest".
        var marker = new GameObject("marker").Add<PathMarker>();
        marker.Path = "ui/chest";
        Assert.Equal("", marker.WokeWith);
        Assert.Equal("ui/chest", marker.GameObject.Clone().Get<PathMarker>()!.WokeWith);
    }

    [Fact]
    public void Hooks_come_once_for_each_real_change()
    {
        var root = new GameObject("root");
        var elsewhere = new GameObject("elsewhere");
        var part = New("part", new GameObject("middle", root.Transform).Transform);
        Witness.Take();
        // Only the first of these steps turns the part off. Repeating it, or switching middle
        // while root is off, changes nothing for the part. Moving it below an active object turns
        // it on, and from there to the top level it stays on.
        root.Active = false;
        root.Active = false;
        part.Transform.Parent!.GameObject.Active = false;
        part.Transform.Parent!.GameObject.Active = true;
        part.Transform.SetParent(elsewhere.Transform);
        part.Transform.SetParent(null);
        Assert.Equal("part off, part on", Witness.Take());
        // A part is on only when its own flag and its object's activity both hold, so with the
        // object off, enabling it again brings no hook.
        part.Enabled = false;
        part.GameObject.Active = false;
        part.Enabled = true;
        Assert.Equal("part off", Witness.Take());
    }

    [Fact]
    public void A_hook_may_destroy_a_sibling_still_to_be_enabled()
    {
        var root = new GameObject("root") { Active = false };
        var first = New("first", root.Transform);
        var second = New("second", root.Transform);
        // The sibling goes while root's activation is still walking the tree. It never got its
        // "on", so it must not get an "off" either, but it still hears of its destruction.
        first.OnEnable = _ => second.GameObject.Destroy();
        Witness.Take();
        root.Active = true;
        // A frame of zero length is enough to carry out pending destruction.
        app.Step(0);
        Assert.DoesNotContain("second on", Witness.Seen);
        Assert.DoesNotContain("second off", Witness.Seen);
        Assert.Contains("second destroyed", Witness.Seen);
    }

    [Fact]
    public void A_hook_that_switches_its_own_object_off_leaves_all_in_line()
    {
        var root = new GameObject("root") { Active = false };
        var first = New("first", root.Transform);
        New("second", root.Transform);
        // The nested switch-off takes effect inside the outer switch-on: first gets its matching
        // "off" at once, and second, not reached yet, gets neither hook.
        first.OnEnable = _ => root.Active = false;
        Witness.Take();
        root.Active = true;
        Assert.Equal("first on, first off", Witness.Take());
        Assert.False(first.IsOn);
    }

    [Fact]
    public void Starts_steps_and_late_steps_keep_their_phases()
    {
        var first = New("first");
        // Created in the middle of the step phase, "later" wakes and switches on immediately but
        // waits for the next frame to start, step and late-step. Clearing OnEach first keeps this
        // to one creation.
        first.OnEach = _ =>
        {
            first.OnEach = null;
            New("later");
        };
        Witness.Take();
        app.Step();
        Assert.Equal("first started, first each, later woken, later on, first late", Witness.Take());
        app.Step();
        Assert.Equal("later started, first each, later each, first late, later late", Witness.Take());
        // Switching off and on puts a component at the end of the line for both step phases, and
        // it isn't started a second time.
        first.Enabled = false;
        first.Enabled = true;
        Witness.Take();
        app.Step();
        Assert.Equal("later each, first each, later late, first late", Witness.Take());
    }

    [Fact]
    public void A_fault_ends_only_its_own_hook()
    {
        var faults = new List<string>();
        // Collects what the engine logs; the entry is expected to begin with the kind and the path
        // of the failing object.
        Log.Written = (text, _, kind) => faults.Add($"{kind} {text}");
        var bad = New("bad", new GameObject("root").Transform);
        var good = New("good");
        // The throwing step neither stops the good component nor takes the bad one out of the
        // frame: its late hook still runs.
        bad.OnEach = _ => throw new InvalidOperationException("broken");
        Witness.Take();
        app.Step();
        Assert.Equal("bad started, good started, bad each, good each, bad late, good late", Witness.Take());
        Assert.StartsWith("Exception root/bad", Assert.Single(faults));
        Assert.True(good.IsOn);
    }

    [Fact]
    public void A_destroyed_object_is_out_of_the_world_at_once_and_hears_of_it_at_the_end()
    {
        var root = new GameObject("root");
        GameObject[] children = [.. new[] { "a", "b", "c" }.Select(name => New(name, root.Transform).GameObject)];
        var held = children[1].Get<Witness>();
        Witness.Take();
        // The second call must have no effect: "b off" and "b destroyed" each appear once.
        children[1].Destroy();
        children[1].Destroy();
        // The parent's count, the search by path and IsAlive change at once. The C# reference
        // isn't null and its name stays readable, so code holding on to it must ask IsAlive or
        // OrNull instead of comparing with null.
        Assert.Equal(2, root.Transform.ChildCount);
        Assert.False(children[1].IsAlive());
        Assert.False(held.IsAlive());
        Assert.True(children[1] != null);
        Assert.Null(held.OrNull());
        Assert.Equal("b", children[1].Name);
        Assert.Null(GameObject.Find("root/b"));
        Assert.Throws<InvalidOperationException>(() => children[1].Add<Witness>());
        Assert.Equal("b off", Witness.Take());
        app.Step();
        Assert.Equal("a started, c started, a each, c each, a late, c late, b destroyed", Witness.Take());
        // DestroyNow brings both hooks before it returns, whereas Destroy leaves "destroyed" to
        // the end of the frame.
        children[0].DestroyNow();
        Assert.Equal("a off, a destroyed", Witness.Take());
        // Destroying a component takes just that component; its object lives on.
        children[2].Get<Witness>()!.Destroy();
        Assert.Null(children[2].Get<Witness>());
        Assert.True(children[2].IsAlive());
    }

    [Fact]
    public void A_cell_sent_home_while_its_row_goes_lives()
    {
        var pool = new GameObject("pool") { Active = false };
        var row = New("row");
        var cell = New("cell", row.Transform);
        var rest = New("rest", row.Transform);
        // Runs while the row is being switched off, before its children are taken down with it.
        // The cell still gets its "off", now being under an inactive pool, but has left the tree
        // that is destroyed.
        row.OnDisable = _ => cell.Transform.SetParent(pool.Transform);
        Witness.Take();
        row.GameObject.Destroy();
        app.Step();
        Assert.True(cell.IsAlive());
        Assert.False(rest.IsAlive());
        Assert.Equal("row off, cell off, rest off, row destroyed, rest destroyed", Witness.Take());
    }

    [Fact]
    public void Emptied_containers_are_empty_when_the_call_returns()
    {
        var root = new GameObject("root");
        for (var i = 0; i < 3; i++) New($"{i}", root.Transform);
        // Empties the same parent again from within the emptying, and the next line adds a child
        // during it. Neither may leave a child behind or destroy one twice: the three originals
        // and "late" make four.
        root.Transform.Child(1).Get<Witness>()!.OnDisable = self => self.Transform.Parent!.DestroyChildren();
        root.Transform.Child(2).Get<Witness>()!.OnDisable = _ => New("late", root.Transform);
        root.Transform.DestroyChildren();
        Assert.Equal(0, root.Transform.ChildCount);
        app.Step();
        Assert.Equal(4, Witness.Seen.Count(x => x.EndsWith("destroyed")));
    }

    [Fact]
    public void What_is_put_into_something_destroyed_goes_with_it()
    {
        var gone = new GameObject("gone");
        gone.Destroy();
        // The clone joins a parent that is already destroyed, so it is never active and goes at
        // the end of the frame.
        var late = New("late").GameObject.Clone(gone.Transform);
        Witness.Take();
        Assert.False(late.ActiveInTree);
        app.Step();
        Assert.False(late.IsAlive());
        Assert.Contains("late destroyed", Witness.Seen);
    }

    [Fact]
    public void Roots_of_a_scene_wake_together_and_go_with_it_unless_kept()
    {
        // The children become the roots of the scene, which is why they are found as "a" and "b"
        // and not below "scene".
        var scene = Template("scene", new GameObject("a"), new GameObject("b"));
        scene.Transform.Child(0).GameObject.Add<Witness>();
        // The binder sits on the second root yet wakes first, so wake order holds across the roots
        // of a scene and not just within one.
        scene.Transform.Child(1).GameObject.Add<Binder>();
        Scenes.Add("main", scene);
        Assert.Equal("b woken, a woken, b on, a on", Witness.Take());
        // Takes the root out of the scene's fate; without it, unloading would remove it together
        // with b.
        GameObject.Find("a")!.KeepForever();
        App.UnloadScene("main");
        app.Step(0);
        Assert.Null(GameObject.Find("b"));
        Assert.NotNull(GameObject.Find("a"));
        // An unknown scene must still finish loading, or whoever waits for it would hang.
        var missing = App.LoadScene("nowhere");
        app.Step();
        Assert.True(missing.Done);
    }

    [Fact]
    public void A_clone_made_in_a_wake_hook_is_switched_on_with_the_whole()
    {
        var cell = Template("cell");
        cell.Add<Witness>();
        var list = Template("list");
        list.Add<WakesWith>();
        new GameObject("last", list.Transform).Add<Witness>();
        WakesWith.Act = self =>
        {
            // This clone belongs to the tree that is still waking, so its "on" is held back until
            // the whole is switched on. The next one stands apart and is switched on within the
            // call, before it gets its new name, so the list shows "cell on" for it.
            cell.Clone(self.Transform);
            cell.Clone().Name = "elsewhere";
        };
        list.Clone();
        Assert.Equal("cell woken, cell woken, cell on, last woken, last on, cell on", Witness.Take());
    }

    [Fact]
    public void Writing_to_something_destroyed_shows_nothing()
    {
        // Turns any log entry into a failure, so the writes below must be silent as well as
        // without effect.
        Log.Written = (text, _, _) => Assert.Fail(text);
        var parent = new GameObject("parent", ui: true);
        var image = new GameObject("image", parent.Transform, ui: true).Add<Image>();
        app.Step();
        image.GameObject.Destroy();
        image.Transform.LocalPosition = System.Numerics.Vector3.One;
        // Leaving the destroyed parent slot must not bring the image back into the world, nor may
        // switching it off and on.
        image.Transform.SetParent(null);
        image.Transform.ToLast();
        image.RectTransform.Width = 5;
        (image.Alpha, image.Enabled, image.GameObject.Active, image.GameObject.Layer) = (0.5f, false, false, 4);
        (image.Enabled, image.GameObject.Active) = (true, true);
        app.Step();
        Assert.Empty(app.Drawn);
        Assert.False(image.IsOn);
        Assert.Null(GameObject.FindAny<Image>());
    }

    [Fact]
    public void Other_threads_hand_over_in_order_between_frames()
    {
        var seen = new List<string>();
        Log.Written = (text, _, _) => seen.Add(text);
        var thread = new System.Threading.Thread(() =>
        {
            Log.Write(LogKind.Info, "logged");
            // Posted work runs during the next step. What it posts itself waits one step more, so
            // a chain of posts can't keep a frame from ending.
            MainThread.Post(() =>
            {
                seen.Add("posted");
                MainThread.Post(() => seen.Add("later"));
            });
        });
        thread.Start();
        // With the thread finished, both entries are known to be queued, and the empty list shows
        // that neither ran on the other thread.
        thread.Join();
        Assert.Empty(seen);
        app.Step();
        Assert.Equal(["logged", "posted"], seen);
        app.Step();
        Assert.Equal("later", seen[^1]);
    }

    [Fact]
    public void Quitting_destroys_everything()
    {
        New("kept").GameObject.KeepForever();
        New("child", New("root").Transform);
        Witness.Take();
        // Takes down one root after the other, kept ones included; within a root, all are switched
        // off before any is destroyed. Dispose of the test calls this again, so it must bear a
        // second call.
        app.Dispose();
        Assert.Equal("kept off, kept destroyed, root off, child off, root destroyed, child destroyed", Witness.Take());
    }
}

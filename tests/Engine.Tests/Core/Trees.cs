/*
 * Covers the object tree: how clones carry references, how searches treat inactive objects, how
 * children keep their order, and how positions and turns pass through parents. New builds the
 * trees from paths, and Holder with its derived class offers the stored members that cloning has
 * to handle. Expected vectors are compared through Close, except where a value has to be exact.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine.Headless;
using Xunit;

namespace Engine.Tests.Core;

/// <summary>
/// Offers a single reference, a list, a dictionary, an array and a list without a setter, as fields
/// and properties, public and private, so that cloning is tried on each.
/// </summary>
public class Holder : Component
{
    [Stored] public GameObject? Target;
    [Stored] public List<Component?> Parts = [];
    [Stored] Dictionary<string, GameObject> names = [];
    [Stored] public Transform[] Places { get; set; } = [];
    [Stored] public List<int> Numbers { get; } = [];
    /// <summary>
    /// Not marked Stored, so a clone starts with 0 even if the original holds 5.
    /// </summary>
    public int Fresh;
    public Dictionary<string, GameObject> Names => names;
}

public class DerivedHolder : Holder
{
    [Stored] public string Title = "";
}

public sealed class TreeTests : IDisposable
{
    readonly HeadlessApp app = new();

    public void Dispose() => app.Dispose();

    /// <summary>
    /// Walks the path, reusing what it finds and creating the rest, so calls with a common
    /// beginning share objects. The first name goes through GameObject.Find, which skips inactive
    /// objects: for a root that is off, this would make a second one.
    /// </summary>
    static GameObject New(string path)
    {
        GameObject? at = null;
        foreach (var name in path.Split('/')) at = at?.Transform.Find(name)?.GameObject ?? (at is null ? GameObject.Find(name) : null) ?? new GameObject(name, at?.Transform);
        return at!;
    }

    [Fact]
    public void Clones_copy_stored_values_and_lead_references_to_the_copies()
    {
        GameObject outside = New("outside"), root = New("root"), leaf = New("root/branch/leaf");
        leaf.Active = false;
        (leaf.Tag, leaf.Layer) = ("tag", 3);
        var holder = root.Add<DerivedHolder>();
        (holder.Title, holder.Target, holder.Fresh, holder.Enabled) = ("title", leaf, 5, false);
        // One of each case: an object inside the cloned tree, one outside it, the holder itself
        // and null. The first and third must lead to the copies, the others stay as they are.
        holder.Parts.AddRange([leaf.Transform, outside.Transform, holder, null]);
        holder.Names["leaf"] = leaf;
        holder.Places = [leaf.Transform, outside.Transform];
        holder.Numbers.AddRange([1, 2]);

        var copy = root.Clone(outside.Transform);
        var twin = copy.Get<DerivedHolder>()!;
        var end = copy.Transform.Find("branch/leaf")!;
        Assert.Equal(("root", false, "tag", 3), (copy.Name, end.GameObject.Active, end.GameObject.Tag, end.GameObject.Layer));
        Assert.Equal(("title", 0, false), (twin.Title, twin.Fresh, twin.Enabled));
        Assert.Same(end.GameObject, twin.Target);
        Assert.Equal([end, outside.Transform, twin, null], twin.Parts);
        Assert.Same(end.GameObject, twin.Names["leaf"]);
        Assert.Equal([end, outside.Transform], twin.Places);
        Assert.Equal([1, 2], twin.Numbers);
        // Changing the clone's containers must not show in the original, so they can't be shared.
        twin.Parts.Clear();
        twin.Places[0] = null!;
        Assert.Equal((4, leaf.Transform), (holder.Parts.Count, holder.Places[0]));
    }

    [Fact]
    public void Searches_skip_what_is_off_below_their_start_only()
    {
        var parked = New("parked");
        New("parked/a/x/y").Add<Holder>();
        New("parked/a/x").Active = false;
        New("parked/b/y");
        // Switched off only now, as New couldn't find the root again afterwards.
        parked.Active = false;
        var start = parked.Transform.Find("a")!.GameObject;
        // x is off and lies below the start, so its holder is skipped. Once x is on it is found
        // although parked, above the start, is still off. Searches of the whole world do look at
        // that and find nothing.
        Assert.Null(start.GetBelow<Holder>());
        Assert.NotNull(start.GetBelow<Holder>(inactive: true));
        start.Transform.Find("x")!.GameObject.Active = true;
        Assert.Same(start.GetBelow<Holder>(), start.Transform.Find("x/y")!.GameObject.GetAbove<Holder>());
        Assert.Null(GameObject.Find("parked/a"));
        Assert.Null(GameObject.FindAny<Holder>());
        parked.Active = true;
        Assert.Same(start, GameObject.Find("parked/a"));
        Assert.NotNull(GameObject.FindAny<Holder>());
        // The search goes down through a before it looks into b, so the deeper y wins. But direct
        // children are tried before going deeper, so a y right below parked wins even when added
        // last.
        Assert.Equal("parked/a/x/y", parked.Transform.FindDeep("y")!.GameObject.Path);
        New("parked/y");
        Assert.Equal("parked/y", parked.Transform.FindDeep("y")!.GameObject.Path);
        Assert.Null(parked.Transform.Find("a/nothing"));
    }

    [Fact]
    public void Children_keep_their_order_while_they_come_go_and_move()
    {
        var root = New("root").Transform;
        foreach (var name in "abcde") New($"root/{name}");
        string Order() => string.Concat(Enumerable.Range(0, root.ChildCount).Select(i => root.Child(i).GameObject.Name));
        // abcde becomes bcdea, and moving e to the front gives ebcda. Setting b's index to 3 then
        // counts places after b has been taken out: ecdba.
        root.Child(0).ToLast();
        root.Child(3).ToFirst();
        Assert.Equal("ebcda", Order());
        root.Child(1).Index = 3;
        Assert.Equal("ecdba", Order());
        Assert.Equal([0, 1, 2, 3, 4], Enumerable.Range(0, 5).Select(i => root.Child(i).Index));
        var walked = "";
        // The loop sees the children as they were at its start: taking out e and d skips nobody,
        // and the new f isn't visited. What remains is c, b, a and f.
        foreach (var child in root.Children)
        {
            walked += child.GameObject.Name;
            if (child.GameObject.Name == "c") root.Child(0).GameObject.Destroy();
            if (child.GameObject.Name == "d") child.SetParent(null);
            if (child.GameObject.Name == "b") New("root/f");
        }
        Assert.Equal(("ecdba", "cbaf"), (walked, Order()));
        // A parent can't go below its own child, as that would close a loop; the call leaves the
        // tree unchanged.
        root.SetParent(root.Child(0));
        Assert.Null(root.Parent);
    }

    [Fact]
    public void A_new_parent_keeps_the_local_place_or_the_one_in_the_world()
    {
        Transform parent = New("parent").Transform, child = New("child").Transform;
        parent.LocalPosition = new Vector3(10, 0, 5);
        parent.LocalAngles = new Vector3(0, 0, 90);
        parent.LocalScale = new Vector3(2);
        child.LocalPosition = new Vector3(1, 2, 3);
        // Scale, then turn, then shift: (1, 2, 3) doubles to (2, 4, 6), the quarter turn gives
        // (-4, 2, 6), and adding (10, 0, 5) gives (6, 2, 11).
        child.SetParent(parent);
        Close(new Vector3(6, 2, 11), child.Position);
        Assert.Equal(new Vector3(1, 2, 3), child.LocalPosition);
        // With keepWorld the parent's scale and turn pass into the child's local values, and
        // attaching it again takes them out.
        child.SetParent(null, keepWorld: true);
        Close(new Vector3(6, 2, 11), child.LocalPosition);
        Close(new Vector3(2), child.LocalScale);
        Close(new Vector3(0, 0, 90), child.LocalAngles);
        child.SetParent(parent, keepWorld: true);
        Close(new Vector3(1, 2, 3), child.LocalPosition);
        parent.LocalPosition = Vector3.Zero;
        Close(new Vector3(-4, 2, 6), child.Position);
        child.Position = new Vector3(7, 8, 9);
        Close(new Vector3(7, 8, 9), child.Position);
    }

    [Theory]
    [InlineData(0, 0, -70)]
    [InlineData(30, 200, 350)]
    [InlineData(-30, 10, 5)]
    [InlineData(90, 40, 0)]
    [InlineData(0, 180, 0)]
    public void Angles_read_back_from_0_to_360(float x, float y, float z)
    {
        var turned = New("turned").Transform;
        var angles = new Vector3(x, y, z);
        turned.LocalRotation = Turn.FromAngles(angles);
        // Negative angles are read back a full circle higher, -70 as 290. The row with x at 90 is
        // the awkward one, as y and z then turn about the same axis.
        Close(new Vector3((x + 360) % 360, (y + 360) % 360, (z + 360) % 360), turned.LocalAngles);
        turned.LocalAngles = angles;
        Close(Vector3.Transform(Vector3.UnitX, Turn.FromAngles(angles)), turned.ToWorld(Vector3.UnitX));
    }

    /// <summary>What stands upright keeps to whole pixels, and that is told by an exact 0.</summary>
    [Fact]
    public void Turns_in_the_plane_are_exact_all_round()
    {
        var turned = New("turned").Transform;
        // Quarters are exact in a float, so the sum doesn't drift and the test for multiples of
        // 180 really hits. There Y must be exactly 0, while elsewhere a small error is allowed.
        for (var degrees = -720f; degrees <= 720; degrees += 0.25f)
        {
            turned.LocalAngles = new Vector3(0, 0, degrees);
            var (sin, cos) = Math.SinCos(degrees * Math.PI / 180);
            var right = turned.ToWorld(Vector3.UnitX);
            Assert.InRange(Vector3.Distance(new Vector3((float)cos, (float)sin, 0), right), 0, 2e-6f);
            if (degrees % 180 == 0) Assert.Equal(0, right.Y);
        }
        // Adding 360 to so small a negative angle rounds to 360 in a float, which is outside the
        // range; 0 is expected.
        turned.LocalAngles = new Vector3(0, 0, -1e-6f);
        Assert.Equal(0, turned.LocalAngles.Z);
    }

    [Fact]
    public void A_figure_beside_its_unit_faces_the_walking_direction_at_full_width()
    {
        Transform unit = New("unit").Transform, figure = New("unit/figure").Transform, bind = New("unit/figure/bind").Transform;
        figure.SideOn = true;
        bind.LocalPosition = new Vector3(0.5f, 0, 0);
        unit.Position = new Vector3(1000, 0, 0);
        Close(new Vector3(1000.5f, 0, 0), bind.Position);
        // An ordinary turn towards -X would swing the bind point out along Z, to (1000, 0, 0.5).
        // With SideOn set it lands at 999.5 on the X axis instead, and its scale still reads as 1.
        unit.LocalRotation = Turn.Between(Vector3.UnitZ, -Vector3.UnitX);
        Close(-Vector3.UnitX, unit.Forward);
        Close(new Vector3(999.5f, 0, 0), bind.Position);
        Assert.Equal(Vector3.One, bind.WorldScale);
        // Between opposite directions the axis is open; it has to be Y, or the unit would end
        // upside down.
        unit.LocalRotation = Turn.Between(-Vector3.UnitX, Vector3.UnitX);
        Close(new Vector3(0, 180, 0), unit.LocalAngles);
        unit.LookAt(unit.Position + Vector3.UnitX);
        Close(new Vector3(1000.5f, 0, 0), bind.Position);
    }

    [Fact]
    public void A_message_reaches_all_who_understand_it()
    {
        var target = New("target");
        target.Add<Holder>();
        target.Add<DerivedHolder>();
        target.Add<Holder>().Destroy();
        Log.Written = (_, _, _) => { };
        // The derived holder counts as a Holder and the destroyed one doesn't, hence 2. Each call
        // throws, which neither keeps the message from the next receiver nor lowers the count.
        Assert.Equal(2, target.Send<Holder>(holder => throw new InvalidOperationException(holder.Name())));
        Assert.Equal(0, target.Send<IDisposable>(x => x.Dispose()));
    }

    static void Close(Vector3 expected, Vector3 actual) => Assert.True(Vector3.Distance(expected, actual) < 0.001f, $"{expected} expected, {actual} found");
}

static class Names
{
    public static string Name(this Component component) => component.GameObject.Name;
}

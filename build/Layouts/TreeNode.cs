/*
 * Holds the tree of objects while it is being built and turns it into JSON at the end. Nodes are
 * made through Add, which links parent and child, and their components are filled in step by step
 * through Component. A component may point at another object with a Reference; ToJson replaces it
 * by a relative path, so names and parents have to be final before ToJson is called on the root.
 */
using System.Collections.Generic;
using System.Linq;

namespace Layouts;

/// <summary>One object of a packed tree.</summary>
sealed class TreeNode(string name, TreeNode? parent)
{
    public string Name { get; } = name;
    public TreeNode? Parent { get; } = parent;
    public List<TreeNode> Children { get; } = [];
    public JsonObject Rect { get; } = new();
    public bool Hidden { get; set; }
    readonly JsonObject _components = new();

    public bool Has(string component) => _components[component] is not null;

    /// <summary>Its component of that type, added when missing.</summary>
    public JsonObject Component(string type)
    {
        // Handing out the same object again lets several callers fill one component, each adding
        // its own members.
        if (_components[type] is JsonObject known) return known;
        var added = new JsonObject();
        _components[type] = added;
        return added;
    }

    public TreeNode Add(string name, bool exactly)
    {
        var free = name;
        // Unless the name is wanted exactly, a taken one gets a number from 2 on: "row", "row2",
        // "row3". With exactly set, duplicates are let through.
        for (int i = 2; !exactly && Children.Exists(x => x.Name == free); i++) free = name + i;
        var child = new TreeNode(free, this);
        Children.Add(child);
        return child;
    }

    public TreeNode? Above(string component)
    {
        for (var node = Parent; node is not null; node = node.Parent) if (node.Has(component)) return node;
        return null;
    }

    public JsonObject ToJson()
    {
        var json = new JsonObject { ["name"] = Name };
        if (Hidden) json["hidden"] = true;
        json["rect"] = Rect;
        if (_components.Count > 0)
        {
            var components = new JsonObject();
            foreach (var component in _components) components[component.Key] = Settled(component.Value);
            json["components"] = components;
        }
        if (Children.Count > 0) json["children"] = Children.Select(x => x.ToJson()).ToList();
        return json;
    }

    /// <summary>References become paths from this object on.</summary>
    object? Settled(object? value) => value switch
    {
        Reference reference => PathTo(reference.Target) + ":" + reference.Component,
        JsonObject members => members.Aggregate(new JsonObject(), (into, x) =>
        {
            into[x.Key] = Settled(x.Value);
            return into;
        }),
        List<object?> items => items.Select(Settled).ToList(),
        _ => value,
    };

    string PathTo(TreeNode target)
    {
        var steps = new List<string>();
        var from = this;
        // Climbs until the target lies at or below from, then names the way down. From root/a/b to
        // root/c gives "../../c", and a node's path to itself is empty. Both nodes must share a
        // root, else the climb runs past it into null.
        for (; !target.IsAtOrBelow(from); from = from.Parent!) steps.Add("..");
        int ups = steps.Count;
        // The way down is walked from the target upwards, so each name goes in front of those
        // found before it.
        for (var node = target; node != from; node = node.Parent!) steps.Insert(ups, node.Name);
        return string.Join("/", steps);
    }

    bool IsAtOrBelow(TreeNode other)
    {
        for (var node = this; node is not null; node = node.Parent) if (node == other) return true;
        return false;
    }
}

/// <summary>A component of another object in the same tree.</summary>
sealed class Reference(TreeNode target, string component)
{
    public TreeNode Target { get; } = target;
    public string Component { get; } = component;
}

using System.Collections.Generic;

namespace Engine;

/// <summary>Scenes are templates with several roots, loaded on top of what exists.</summary>
static class Scenes
{
    static readonly List<(string Path, GameObject Root)> Loaded = [];

    internal static void Reset() => Loaded.Clear();

    /// <summary>The roots stand in the next frame. A missing scene is logged, and done all the same.</summary>
    internal static Pending Load(string path)
    {
        var load = new SceneLoad();
        MainThread.Post(() =>
        {
            if (Assets.Find(path, typeof(GameObject)) is GameObject scene) Add(path, scene);
            else Log.Write(LogKind.Warning, $"There is no scene {path}");
            load.Done = true;
        });
        return load;
    }

    /// <summary>The children of the scene's template become roots; they wake together.</summary>
    internal static void Add(string path, GameObject scene)
    {
        var roots = new GameObject[scene.Transform.ChildCount];
        for (var i = 0; i < roots.Length; i++) roots[i] = scene.Transform.Child(i).GameObject;
        foreach (var root in Cloning.Clone(roots, null)) Loaded.Add((path, root));
    }

    internal static void Unload(string path)
    {
        for (var i = 0; i < Loaded.Count;)
        {
            var (from, root) = Loaded[i];
            if (from != path)
            {
                i++;
                continue;
            }
            Loaded.RemoveAt(i);
            if (!root.Kept) root.Destroy();
        }
    }

    sealed class SceneLoad : Pending;
}

/*
 * Keeps the scenes on a stack whose top is the one shown: pushing hides the old top and leaves it
 * below, replacing takes it off first, and both end in Show.
 */
using System.Collections.Generic;

namespace Corvel;

/// <summary>The full-screen scenes, one visible at a time.</summary>
public sealed class SceneManager : Singleton<SceneManager>
{
    readonly Stack<UIScene> _scene_stack = new();

    /// <summary>The present scene stays below, hidden.</summary>
    public void PushScene(UIScene? scene)
    {
        if (scene is null) return;
        if (_scene_stack.TryPeek(out var top))
        {
            // A scene already on top is left alone, neither hidden nor stacked on itself.
            if (top == scene) return;
            top.OnHideScene();
        }
        Show(scene);
    }

    public void ReplaceScene(UIScene? scene)
    {
        if (scene is null) return;
        if (_scene_stack.TryPeek(out var top))
        {
            if (top == scene) return;
            _scene_stack.Pop();
            top.OnHideScene();
        }
        Show(scene);
    }

    void Show(UIScene scene)
    {
        _scene_stack.Push(scene);
        scene.OnShowScene();
    }
}

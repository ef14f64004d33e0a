using System.Collections.Generic;

namespace Corvel;

/// <summary>Hears when the screen gets another size.</summary>
public interface IOnScreenChange
{
    void OnScreenChange();
}

public static class IOnScreenChangeExtern
{
    public static void RegisterScreenChange(this IOnScreenChange listener) => ScreenChangeController.Instance.Register(listener);

    public static void UnRegisterScreenChange(this IOnScreenChange listener) => ScreenChangeController.Instance.UnRegister(listener);
}

/// <summary>Tells all listeners of another screen size. A restart keeps them: nobody registers a second time.</summary>
public sealed class ScreenChangeController : Singleton<ScreenChangeController>
{
    readonly HashSet<IOnScreenChange> _on_screen_changes = [];
    readonly List<IOnScreenChange> _execute_screen_changes = [];

    public void Register(IOnScreenChange listener) => _on_screen_changes.Add(listener);

    public void UnRegister(IOnScreenChange listener) => _on_screen_changes.Remove(listener);

    /// <summary>Listeners may come and go meanwhile.</summary>
    public void OnChange()
    {
        _execute_screen_changes.Clear();
        _execute_screen_changes.AddRange(_on_screen_changes);
        foreach (var listener in _execute_screen_changes) listener.OnScreenChange();
    }
}

using System.Collections;
using System.Collections.Generic;
using Corvel;
using Engine;

/// <summary>Marks what covers the whole page: the hero behind it need not be drawn.</summary>
public interface IHideAvatarUI;

public static class HideAvatarUIExtern
{
    /// <param name="ui">What covers the page.</param>
    /// <param name="wait_anim_time">Seconds until it does.</param>
    public static void OnEnter(IHideAvatarUI ui, int wait_anim_time) => HideAvatarUIManager.Instance.OnUiEnterScreenful(ui, wait_anim_time);

    public static void OnExit(IHideAvatarUI ui) => HideAvatarUIManager.Instance.OnUiExitScreenful(ui);
}

/// <summary>Switches the hero behind the page off while something covers it.</summary>
public sealed class HideAvatarUIManager : Vantrel.GameSingleton<HideAvatarUIManager>, Vantrel.IGameSingleton
{
    readonly HashSet<IHideAvatarUI> _all_screenful_ui = [];
    Routine? _enter_coroutine;

    /// <summary>Nobody would see the hero.</summary>
    public bool Is_Covered => _all_screenful_ui.Count > 0;

    static GameObject? Field => AvatarFieldManager.Standing?.GameObject;

    public void OnUiEnterScreenful(IHideAvatarUI ui, int wait_anim_time)
    {
        _all_screenful_ui.Add(ui);
        if (Field is not { Active: true } field) return;
        if (wait_anim_time < 1)
        {
            field.Active = false;
            return;
        }
        _enter_coroutine?.Stop();
        _enter_coroutine = CoroutineRunner.Instance?.StartRoutine(HideLater(wait_anim_time));
    }

    public void OnUiExitScreenful(IHideAvatarUI ui)
    {
        _all_screenful_ui.Remove(ui);
        if (_all_screenful_ui.Count > 0) return;
        _enter_coroutine?.Stop();
        _enter_coroutine = null;
        Field?.SetActiveIfNeeded(true);
    }

    public void Clear() => _all_screenful_ui.Clear();

    static IEnumerator HideLater(int seconds)
    {
        yield return Wait.Seconds(seconds);
        Field?.SetActiveIfNeeded(false);
    }
}

/*
 * Draws a pool's card and carries out switching and unlocking for the screens. Both requests go to
 * FishManager and end in Announce, which runs only as their callback.
 */
using System;
using Corvel;
using Engine;

/// <summary>What all screens that show a pool do with it.</summary>
public static class FishWaters
{
    public static void ShowCard(FishPoolConfig pool, TextGraphic name, Image picture)
    {
        name.Text = pool.name;
        picture.SetImage(IconManager.Instance.GetFishUI(pool.icon));
    }

    public static void Switch(int pool_id, Action? then = null) =>
        FishManager.Instance.SwitchFishPool(pool_id, () => Announce(Lang.Get("FISH_POOL_SWITCH_SUCC"), ClientEventDef.FISH_SWITCH_POOL, then), null);

    public static void Unlock(int pool_id, Action then) =>
        FishManager.Instance.UnlockFishPool(pool_id, () => Announce(Lang.Get("FISH_UNLOCK_POOL_SUCC"), ClientEventDef.FISH_UNLOCK_POOL, then), null);

    /// <summary>
    /// The event goes out before the caller's own step, so listeners have redrawn by the time a
    /// dialog closes itself.
    /// </summary>
    static void Announce(string toast, string event_key, Action? then)
    {
        Prompt.AutoAlert(toast);
        ClientEventManager.Instance.Update(event_key);
        then?.Invoke();
    }
}

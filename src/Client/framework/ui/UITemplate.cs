namespace Corvel;

/// <summary>A piece of the interface with bound elements: a cell, a panel, a page.</summary>
public class UITemplate : AssetsLoader
{
    protected override void WhenWoken() => OnAwake();

    protected virtual void OnAwake() { }

    /// <summary>What every bound button and toggle does unless its class decides otherwise.</summary>
    protected static void PlayClick() => SoundManager.Instance.PlaySound(SoundNameConfig.Instance.CLICK_BTN, false, 1, 0);
}

using System;
using Corvel;

/// <summary>Leads the game from the first layers to the main scene.</summary>
public static class GameRunner
{
    /// <param name="entered">Called when the main scene stands on the screen.</param>
    public static void Run(Action? entered = null)
    {
        TouchScreenEffect.Initialize();
        SoundManager.Instance.Init();
        CommonAssetLoaderManager.Instance.LoadModules(() =>
        {
            SceneManager.Instance.ReplaceScene(MainUIScene.Instance);
            SoundManager.Instance.PlayBgMusic(SoundNameConfig.Instance.MAIN_BGM, true, true, 1, 0);
            entered?.Invoke();
        }, null);
    }
}

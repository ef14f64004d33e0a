/*
 * Holds the current loading stage and the figures of the bar. Initialize builds the chain, reports
 * come in through UpdateLoadingState, and the stages call back to make themselves current and to
 * set the percent. Each change of the figures raises an event, on which the loading scene draws
 * the bar anew.
 */
using Corvel;

/// <summary>How far loading has come. It never goes back, except to the beginning.</summary>
public sealed class LoadingDataManager : Singleton<LoadingDataManager>
{
    LoadingProgressData _progress_data = new(0, 0, 0);

    /// <summary>
    /// Has no next until Initialize has run, so earlier reports change nothing.
    /// </summary>
    public LoadingBase Loading_Status { get; private set; } = new LoadingNone();
    public LoadingProgressData Progress_Data => _progress_data;
    public bool IsLoadingAssetFinish => Loading_Status.Loading_State > LoadingState.Loading_Asset;
    public bool Is_Loading_Over => Loading_Status.Loading_State == LoadingState.Loading_Over;

    public void Initialize()
    {
        LoadingBase[] chain =
            [new LoadingNone(), new LoadingForceUpgrade(), new LoadingHotUpdate(), new LoadingAsset(), new LoadingLoginReq(), new LoadingEnterSceneData(), new LoadingOver()];
        for (var i = 1; i < chain.Length; i++) chain[i - 1].SetNext(chain[i]);
        chain[0].Enter();
    }

    /// <summary>Reports of stages that are past count for nothing.</summary>
    public void UpdateLoadingState(LoadingState loading_state, LoadingUpdateState update_state, float progress)
    {
        // At the login stage (4) a late asset report (3) is dropped, while one of stage 4 or 5
        // reaches the current stage.
        if (!Is_Loading_Over && loading_state >= Loading_Status.Loading_State) Loading_Status.Update(loading_state, update_state, progress);
    }

    /// <param name="progress">Percent.</param>
    public void UpdateLoadingProgress(float progress)
    {
        // Kept as a share, so 70 becomes 0.7, and stored before the event because listeners read
        // it back.
        _progress_data.UpdatePercent(progress / 100);
        ClientEventManager.Instance.Update(ClientEventDef.APP_LOADING_UPDATE_PROGRESS);
    }

    public void UpdateCurState(LoadingBase link) => Loading_Status = link;

    internal void UpdateDownload(LoadingProgressData data)
    {
        _progress_data.UpdateDownloadProgress(data);
        ClientEventManager.Instance.Update(ClientEventDef.APP_LOADING_UPDATE_PROGRESS);
    }
}

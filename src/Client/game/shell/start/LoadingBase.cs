/*
 * Splits the start of the game into a chain of stages, each with the percent at which it begins.
 * LoadingDataManager links them and hands reports to the current one, whose Update moves the bar
 * or ends the stage. Ending means Exit, then Enter of the next, and Enter makes that one current.
 * Stages that a report jumps over are cut out of the chain, so a start without updates goes from
 * LoadingNone straight to LoadingAsset.
 */
using System;
using Corvel;

/// <summary>A stage of loading. It turns what happens in it into percent and hands over to the next.</summary>
public abstract class LoadingBase(LoadingState state, float progress)
{
    LoadingBase? next;

    public LoadingState Loading_State { get; } = state;
    public LoadingState Next_Loading_State => next?.Loading_State ?? LoadingState.None;

    /// <summary>Percent at its beginning.</summary>
    protected float cur_progress { get; } = progress;

    public void SetNext(LoadingBase? link) => next = link;

    /// <summary>Drops the stages before this one, for good.</summary>
    public void UpdateNext(LoadingState loading_state)
    {
        // A stage never stands behind itself: without this return a report of its own state would
        // drop all that follow.
        if (Loading_State == loading_state) return;
        while (next is not null && next.Loading_State != loading_state) next = next.next;
    }

    public virtual void Enter()
    {
        LoadingDataManager.Instance.UpdateCurState(this);
        LoadingDataManager.Instance.UpdateLoadingProgress(cur_progress);
    }

    public virtual void Exit() { }

    /// <summary>
    /// Unless overridden, a report that gets here ends the stage, even one that carries the stage's
    /// own state.
    /// </summary>
    public virtual void Update(LoadingState loading_state, LoadingUpdateState update_state, float progress)
    {
        UpdateNext(loading_state);
        GoOn();
    }

    protected void GoOn()
    {
        Exit();
        // The last stage has no next and stays current.
        next?.Enter();
    }

    protected void Show(float added) => LoadingDataManager.Instance.UpdateLoadingProgress(cur_progress + added);
}

public sealed class LoadingNone() : LoadingBase(LoadingState.None, 0);

public sealed class LoadingForceUpgrade() : LoadingBase(LoadingState.Loading_Force_Upgrade, 0);

/// <summary>The bar shows the download itself.</summary>
public sealed class LoadingHotUpdate() : LoadingBase(LoadingState.Loading_Hot_Update, 5)
{
    public override void Enter()
    {
        base.Enter();
        ClientEventManager.Instance.Attach(ClientEventDef.APP_UPDATE_PROGRESS, OnProgress);
    }

    /// <summary>
    /// Pairs with Enter; otherwise download figures would still reach the bar in later stages.
    /// </summary>
    public override void Exit() => ClientEventManager.Instance.Detach(ClientEventDef.APP_UPDATE_PROGRESS, OnProgress);

    static void OnProgress(object? data)
    {
        if (data is LoadingProgressData progress) LoadingDataManager.Instance.UpdateDownload(progress);
    }
}

public sealed class LoadingAsset() : LoadingBase(LoadingState.Loading_Asset, 10)
{
    const float asset_dis_progress = 60;
    float add_asset_progress;

    public override void Enter()
    {
        add_asset_progress = 0;
        base.Enter();
    }

    public override void Update(LoadingState loading_state, LoadingUpdateState update_state, float progress)
    {
        // Half the assets give 10 + 60 * 0.5 = 40 percent; the end gives 70, where the login stage
        // begins. Other reports show the last percent again and the stage stays.
        var is_over = update_state == LoadingUpdateState.Loading_Asset_Over;
        if (is_over) add_asset_progress = asset_dis_progress;
        else if (update_state == LoadingUpdateState.Loading_Asset) add_asset_progress = asset_dis_progress * progress;
        Show(add_asset_progress);
        if (is_over) GoOn();
    }
}

public sealed class LoadingLoginReq() : LoadingBase(LoadingState.Loading_Login_Req, 70)
{
    const float dis_progress = 20;
    const int req_max_num = 2;
    int req_cur_num;

    public override void Enter()
    {
        req_cur_num = 0;
        base.Enter();
    }

    public override void Update(LoadingState loading_state, LoadingUpdateState update_state, float progress)
    {
        // The two reports are counted, not told apart: 70 + 20 * 1 / 2 = 80 percent after the
        // first, 90 after the second, which ends the stage.
        if (update_state is LoadingUpdateState.Loading_Login_Req or LoadingUpdateState.Loading_Get_User_Info_Req) req_cur_num++;
        Show(dis_progress * req_cur_num / req_max_num);
        if (req_cur_num >= req_max_num) GoOn();
    }
}

public sealed class LoadingEnterSceneData() : LoadingBase(LoadingState.Loading_Before_Enter_Scene_Data, 90)
{
    const float _dis_progress = 10;

    public override void Enter()
    {
        // The stage becomes current before the data is asked for, so a report that comes at once
        // finds it.
        base.Enter();
        UserEnterSceneDataManager.Instance.InitBeforeEnterSceneData();
    }

    public override void Update(LoadingState loading_state, LoadingUpdateState update_state, float progress)
    {
        if (loading_state != Loading_State) return;
        // A share above 1 counts as 1, or the bar would pass 100.
        if (update_state == LoadingUpdateState.Loading_Get_User_Enter_Scene_Data) Show(_dis_progress * Math.Min(progress, 1));
        if (update_state != LoadingUpdateState.Loading_Get_User_Enter_Scene_Data_Over) return;
        Show(_dis_progress);
        GoOn();
    }
}

public sealed class LoadingOver() : LoadingBase(LoadingState.Loading_Over, 100);

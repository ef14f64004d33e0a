/*
 * Sends the mount requests and takes in their answers. Each answer is first unpacked into the
 * manager, then told to listeners where attributes may have changed, and last handed to the
 * caller's callback, which can therefore read the new values. Requests that change something also
 * hand ThenAnew a fresh pull for the case of failure.
 */
using System;
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

public sealed partial class UserMountManager
{
    /// <summary>All that the hero's attributes depend on.</summary>
    (int, int, int) Standing => (Level, Stage, Owned_Count);

    /// <summary>Later pulls are silent, unless they reveal a step whose answer was lost.</summary>
    public void PullBaseData(Action? action) => GameService.ServerPost<MsgMountAndInfo?>(ServerApi.SERVER_API_MOUNT_BASE_INFO, null, reply =>
    {
        // Taken before unpacking, which overwrites the values to compare with.
        var (was_ready, known) = (_is_initialized, Standing);
        _UnpackMountData(reply?.mount);
        _UnpackMountInfos(reply?.mount_infos);
        _is_initialized = true;
        // The first pull always tells. Later ones do so only if level, rank or the number of owned
        // mounts differs.
        if (!was_ready || Standing != known) TellAttributes();
        action?.Invoke();
    });

    /// <param name="action">Gets the progress that was gained.</param>
    /// <param name="fail_action">The player is told as well.</param>
    public void TrainMount(Action<int>? action, Action? fail_action = null) =>
        GameService.PostOnce<MsgMountAndTrainResult?>(ServerApi.SERVER_API_MOUNT_TRAIN, null, reply =>
        {
            // Only a new level changes attributes. Progress from 40 to 60 raises no event, and the
            // caller redraws through its callback.
            if (TakeTraining(reply?.mount))
            {
                TellAttributes();
                ClientEventManager.Instance.Update(ClientEventDef.MOUNT_LEVEL_UP);
                TADataSubmitUtils.SendMountLevelUp(Level);
                SoundManager.Instance.PlaySound(SoundNameConfig.Instance.COMMON_LEVEL_UP, false, 1, 0);
            }
            // An empty answer still calls back, with a gain of 0, so that a waiting training run
            // goes on.
            action?.Invoke(reply?.add_progress ?? 0);
        }, ThenAnew(fail_action));

    /// <summary>Trains up to the next level in one request, and raises no event.</summary>
    public void OneKeyTrainMount(Action<List<int>>? success_action, Action? fail_callback) =>
        GameService.PostOnce<MsgMountAndOneKeyTrainResult?>(ServerApi.SERVER_API_MOUNT_ONE_KEY_TRAIN, null, reply =>
        {
            if (TakeTraining(reply?.mount)) TADataSubmitUtils.SendMountLevelUp(Level);
            // Unlike TrainMount, an empty answer does not call back here.
            if (reply is not null) success_action?.Invoke(reply.add_progresses);
        }, ThenAnew(fail_callback));

    public void AdvanceMount(Action? action) => GameService.PostOnce<MsgMount?>(ServerApi.SERVER_API_MOUNT_ADVANCE, null, reply =>
    {
        _UnpackMountData(reply);
        TADataSubmitUtils.SendMountRankUp(Stage);
        TellAttributes();
        action?.Invoke();
    }, ThenAnew());

    public void UnlockMount(int mount_id, Action? success_action, Action? fail_action) =>
        GameService.PostOnce<MsgMountInfos?>(ServerApi.SERVER_API_MOUNT_UNLOCK, new() { ["mount_id"] = mount_id }, reply =>
        {
            // The answer replaces the whole stable and is not merged into it.
            _UnpackMountInfos(reply);
            TADataSubmitUtils.SendMountBookUnlock(mount_id);
            TellAttributes();
            success_action?.Invoke();
        }, ThenAnew(fail_action));

    public void RideMount(int mount_id, Action? action) =>
        GameService.PostOnce<MsgMount?>(ServerApi.SERVER_API_MOUNT_RIDE, new() { ["mount_id"] = mount_id }, reply =>
        {
            // Standing leaves out Ride_Id, so a mere change of mount raises no event and the
            // callback has to redraw the screen.
            var known = Standing;
            _UnpackMountData(reply);
            if (Standing != known) TellAttributes();
            action?.Invoke();
        }, ThenAnew());

    /// <summary>
    /// The pull gets TellAttributes as its callback, so listeners redraw after it even when
    /// Standing is unchanged.
    /// </summary>
    GameService.LocalFailCallBack ThenAnew(Action? fail_action = null) => OnFailure.CatchUp(() => PullBaseData(TellAttributes), fail_action);

    /// <summary>True when the level has changed.</summary>
    bool TakeTraining(MsgMount? mount)
    {
        // Must be read before unpacking, or the comparison at the end would never find a change.
        var level = Level;
        _UnpackMountData(mount);
        TADataSubmitUtils.SendMountTrain(Stage, Level, Progress);
        return Level != level;
    }
}

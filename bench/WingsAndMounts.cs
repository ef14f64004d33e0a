/*
 * Measures one poll of the four badges of wings and mounts. The functions are unlocked and the
 * managers filled first, then the badges are added to an inactive object, and the returned action
 * asks each of them directly.
 */
using System;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Bench;

/// <summary>What is asked of wings and mounts twice a second.</summary>
static class WingsAndMounts
{
    /// <summary>Without money no badge lights, so each looks at everything.</summary>
    [Measured("the four badges of wings and mounts, asked once", Bytes = 0)]
    static Action Badges()
    {
        HeroPage.Frame();
        foreach (var function in new[] { FunctionType.WINGS, FunctionType.MOUNT }) FuncUnlockManager.Instance.SetState(function, FuncOpenState.UnlockAndShow);
        UserWingsManager.Instance.Initialize(new() { stage = 9, level = 4, now_equipped = 11, unlocked_wings = "11#12#13#14#15#16" });
        var mounts = UserMountManager.Instance;
        (mounts.Level, mounts.Stage) = (57, 6);
        // All mounts of the configuration are unlocked but number 5, which could be, so the badges
        // also meet a mount that is not yet owned.
        var stable = MountConfig.ConfigMap.Keys.Select(x => new MsgMountInfo { id = x, state = x is 5 ? MountInfoState.MOUNT_CAN_UNLOCK : MountInfoState.MOUNT_UNLOCK });
        mounts.UnpackChangedMountInfos(new() { mount_info_list = [.. stable] });
        var place = new Engine.GameObject("badges") { Active = false };
        RedDotAuto[] badges = [place.Add<RedDotWings>(), place.Add<RedDotMountMainUI>(), place.Add<RedDotMountBook>(), place.Add<RedDotMountTrainAndAdvance>()];
        // The static lambda captures nothing and so allocates nothing itself, in keeping with the
        // limit of zero bytes.
        return () => Array.ForEach(badges, static x => x.IsLogicActive());
    }
}

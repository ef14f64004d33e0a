/*
 * Shows the unlock condition of a mount with the player's progress, green when it is met and red
 * when not.
 */
using Corvel;
using UIBinderGenerator;
using Vantrel;

/// <summary>What a mount asks for, and how far the player is.</summary>
public sealed class MountConditionItemUITpl : MountConditionItemUITplGen
{
    public void UpdateView(int mount_id)
    {
        // A missing config or record leaves the former texts standing.
        if (MountConfig.Get(mount_id) is not { } mount || MountUnlockConfig.Get(mount.unlock_id) is not { } condition) return;
        if (UserMountManager.Instance.GetMsgMountInfoById(mount_id) is not { } info) return;
        // An owned mount would count as unmet here; MountPageBookUITpl calls this only for mounts
        // not yet owned.
        var is_met = info.State == MountInfoState.MOUNT_CAN_UNLOCK;
        (c_text_des.Text, c_txt_progress.Text) = (condition.desc, $"({NumberText.Of(info.Progress)}/{NumberText.Of(info.Target)})");
        c_ige_ok.GameObject.Active = is_met;
        c_text_des.Color = c_txt_progress.Color = is_met ? CommonColor.Common_Green : CommonColor.Common_Red;
    }
}

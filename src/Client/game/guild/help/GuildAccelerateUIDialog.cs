/*
 * Shows the guild's open help requests, taken from GuildManager when the dialog opens and again
 * when one is dropped, while a change within a request is drawn by its own row.
 */
using System.Linq;
using Corvel;
using UIBinderGenerator;

/// <summary>Who in the guild asks for help.</summary>
public sealed partial class GuildAccelerateUIDialog : GuildAccelerateUIDialogGen
{
    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.USER_GUILD_ACCELERATE_INFOS_CHANGE, _ => Draw());
        Draw();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        c_scroll_accelerate.Clear();
    }

    void Draw()
    {
        // The set sorts the live dictionary each time it is read, so the array holds one order for
        // both the list and the empty check.
        var requests = GuildManager.Instance.Guild_Accelerate_Set.ToArray();
        c_scroll_accelerate.Show(requests, GuildAccelerateListUITplPrefabSource.Instance);
        c_obj_empty_tips.GameObject.SetActiveIfNeeded(requests.Length == 0);
    }
}

/*
 * Lists the welfare gifts held by GuildManager in a scroll view, and fills it afresh whenever a
 * gift is taken or runs out.
 */
using System.Linq;
using Corvel;
using UIBinderGenerator;

/// <summary>The gifts that members have left for all.</summary>
public sealed partial class GuildWelfareUIDialog : GuildWelfareUIDialogGen
{
    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.USER_GUILD_GET_WELFARE_REWARD, Refill);
        ListenWhileShown(ClientEventDef.USER_GUILD_WELFARE_OVERDATE, Refill);
        ListenWhileShown(ClientEventDef.USER_GUILD_ONE_KEY_GET_WELFARE_REWARD, Refill);
        Refill(null);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        c_loopscroll_view.Clear();
    }

    void Refill(object? data)
    {
        // Sorts by the gifts' own comparison into a new list, so the manager's list keeps its
        // order.
        var gifts = GuildManager.Instance.Welfare_Datas_List.Order().ToList();
        c_loopscroll_view.Show(gifts);
        c_obj_empty_tips.GameObject.SetActiveIfNeeded(gifts.Count == 0);
    }
}

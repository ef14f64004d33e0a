/*
 * Shows the text and items of a CommonAwardClaimData and leaves the claim itself to that object.
 * The claim button hands OnClaim the CloseDialog method, so the dialog stays open until the claim
 * reports success. The cells come from a shared pool and go back to it on hiding.
 */
using System.Collections.Generic;
using Engine;
using UIBinderGenerator;

/// <summary>Items that wait to be fetched. Opened with a <see cref="CommonAwardClaimData"/>; closes when fetching has worked.</summary>
public sealed partial class CommonAwardClaimUIDialog : CommonAwardClaimUIDialogGen
{
    readonly List<CommonItemUITpl> _award_items = [];
    CommonAwardClaimData? _award_data;

    protected override void OnAwake()
    {
        base.OnAwake();
        c_panel_reward.Transform.DestroyChildren();
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (param is not CommonAwardClaimData data) return;
        _award_data = data;
        c_text_content.Text = data.Content;
        // The panel may be filled again without having been hidden, so the former cells are
        // returned before new ones are spawned.
        CommonItemUITplPool.Instance.Despawn(_award_items);
        foreach (var thing in data.Thing_List)
        {
            if (CommonItemUITplPool.Instance.Spawn(c_panel_reward.Transform) is not { } cell) return;
            cell.Transform.ToLast();
            cell.UpdateView(thing);
            cell.SetReddot(false);
            _award_items.Add(cell);
        }
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        CommonItemUITplPool.Instance.Despawn(_award_items);
    }

    protected override void _OnClickButton_claim()
    {
        PlayClick();
        // Without data the button only clicks.
        _award_data?.OnClaim(CloseDialog);
    }
}

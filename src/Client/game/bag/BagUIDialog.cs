using Corvel;
using UIBinderGenerator;

/// <summary>The bag. Opened through <see cref="BagManager.OpenUIDialog"/>, after a fresh pull.</summary>
public sealed partial class BagUIDialog : BagUIDialogGen
{
    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.BAG_USE_ITEM, _ => Refresh());
        c_scroll_things.Source = ScrollCellSourcePool.Get(c_scroll_things.CellName, c_scroll_things.PoolSize);
        TakeStacks();
        c_scroll_things.Refill();
    }

    /// <summary>A box may have held further boxes, which come by a push of their own.</summary>
    protected override void _OnResume() => Refresh();

    void Refresh()
    {
        TakeStacks();
        c_scroll_things.Refresh();
    }

    void TakeStacks()
    {
        var stacks = BagManager.Instance.GetDisplayItemDatas();
        (c_scroll_things.Count, c_scroll_things.Records) = (stacks.Count, stacks);
        c_text_hint.Text = Lang.Get(stacks.Count > 0 ? "UI_BAG_HINT" : "UI_BAG_EMPTY");
    }
}

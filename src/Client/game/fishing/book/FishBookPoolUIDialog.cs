/*
 * Shows a pool's heading and, below it, a scrolling list with a cell for each kind in its weight
 * list. The dialog finds the pool, and FishBookPoolUITpl draws the heading.
 */
using System.Linq;
using UIBinderGenerator;

/// <summary>The fish of one water. It opens with the pool's id.</summary>
public sealed partial class FishBookPoolUIDialog : FishBookPoolUIDialogGen
{
    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // Without an id it opens pool 1. For an id with no row, neither heading nor list is
        // filled.
        if (FishPoolConfig.Get(param as int? ?? 1) is not { } pool) return;
        t_fishbookpooluitpl.UpdateView(pool);
        c_loop_scroll_rect.Show(pool.Fish_Weight_List.Keys.ToList());
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        c_loop_scroll_rect.Clear();
    }
}

/// <summary>The heading of a chapter.</summary>
public sealed class FishBookPoolUITpl : FishBookPoolUITplGen
{
    public void UpdateView(FishPoolConfig pool)
    {
        GameObject.Name = $"FishBookPoolUITpl-{pool.id}";
        FishWaters.ShowCard(pool, c_text_pool_name, c_image_bg);
        // The mark follows the pool's unlocking, not the progress of its book.
        c_panel_unlocked.GameObject.Active = FishManager.Instance.Fish_Info.IsPoolUnlocked(pool.id);
        c_text_progress.Text = $"{pool.GetBookProgess()}/{pool.GetFishNum()}";
    }
}

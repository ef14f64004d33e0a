/*
 * Draws one pool as a chapter, with its progress and a red dot, and opens FishBookPoolUIDialog for
 * it on a click. ScrollCellContent sets the pool that the other methods use.
 */
using System.Linq;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>A chapter of the book. It can be read whether its water is open or not.</summary>
public sealed class FishBookItemUITpl : FishBookItemUITplGen, ICell<FishPoolConfig>
{
    FishPoolConfig? _pool_config;

    public void ScrollCellContent(FishPoolConfig pool)
    {
        _pool_config = pool;
        GameObject.Name = $"FishBookItemUITpl-{pool.id}";
        FishWaters.ShowCard(pool, c_text_pool_name, c_image_bg);
        c_text_progress.Text = $"{pool.GetBookProgess()}/{pool.GetFishNum()}";
        UpdateReddot();
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        // A claimed prize may have been the last one in this pool, so the dot is worked out again.
        ListenWhileEnabled(ClientEventDef.FISH_BOOK_GET_UNLOCK_REWARD, _ => UpdateReddot());
    }

    protected override void _OnClickButton_fishground()
    {
        PlayClick();
        if (_pool_config is not null) PopUpManager.Instance.AddPopUp(FishBookPoolUIDialog.Instance, _pool_config.id);
    }

    /// <summary>
    /// Lit when at least one kind in the pool has a prize to claim. A kind not yet caught has no
    /// entry and does not count, and before the cell has a pool the dot stays off.
    /// </summary>
    void UpdateReddot() =>
        c_image_red_dot.GameObject.Active = _pool_config?.Fish_Weight_List.Keys.Any(x => FishManager.Instance.GetFishBook(x) is { Can_Get_Unlock_Reward: true }) ?? false;
}

/*
 * Draws an aquarium fish as a row with its name, weight and a bar for each attribute it gives.
 * FishTankRow.Draw does the shared work for two kinds of row: kept fish in the scroll list, with
 * feeding progress, price and a sell button, and the catch on the hook. Each compares its percent
 * with that of its rival of the same id to choose the arrow.
 */
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>A fish with its weight and what it gives to the hero.</summary>
public abstract class FishTankRow : FishTankDetailUITplGen
{
    readonly List<FishAttributeUITpl> _bars = [];

    protected override void OnAwake()
    {
        base.OnAwake();
        c_content_attribute.Transform.DestroyChildren();
    }

    /// <param name="arrow">Above 0 it beats its rival, below 0 it loses.</param>
    protected void Draw(int fish_id, float weight, float percent, int arrow)
    {
        // A fish without either config row leaves the cell as it was.
        if (FishConfig.Get(fish_id) is not { } row || FishBookAttributeConfig.Get(fish_id) is not { } gifts) return;
        GameObject.Name = $"FishTpl-{fish_id}";
        t_node_fish_item.UpdateView(row, true, false);
        FishUtils.ShowName(c_fish_name, row);
        c_fish_weight.Text = FishBookModel.GetWeightDesc(weight, 2);
        FishAttributeUITplPool.Instance.Fill(_bars, c_content_attribute.Transform, gifts.Book_Config_Add.Keys,
            (bar, property) => FishUtils.UpdateFishBookTplView(gifts, bar, property, percent, arrow));
    }
}

/// <summary>A kept fish.</summary>
public sealed class FishTankDetailUITpl : FishTankRow, ICell<FishModel>
{
    const double REST = 1;

    /// <summary>
    /// Static, so a tap on one row also holds back the row that slides into its place. Negative
    /// infinity lets the first tap sell at once.
    /// </summary>
    static double _tapped = double.NegativeInfinity;
    int _fish_id;

    static FishTankDetailUITpl() => FreshStart.Join(() => _tapped = double.NegativeInfinity);

    public void ScrollCellContent(FishModel fish)
    {
        // A missing config row counts as one meal.
        var (hook, meals) = (FishManager.Instance.Hook_Info, FishConfig.Get(fish.Id)?.feed_num ?? 1);
        _fish_id = fish.Id;
        // The arrow is 0 unless the hook holds the same id; 0.6 kept against 0.8 hooked points
        // down.
        Draw(fish.Id, fish.Weight, fish.Percent, FishManager.Instance.Has_Catch && hook.Fish_ID == fish.Id ? MathUtil.CompareTo(fish.Percent, hook.Percent) : 0);
        c_image_progress.FillAmount = fish.Feed_Num / (float)meals;
        c_text_price.Text = NumberText.Of(fish.Price);
        c_text_progress.Text = Lang.Get("FEED_FISH_NUM", "{num}", $"{fish.Feed_Num}/{meals}");
        LightUp(null);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        ListenWhileEnabled(ClientEventDef.FISH_SHOW_FISH_DROP_EFFECT, LightUp);
    }

    /// <summary>The next fish slides under the finger: it is sold only by a finger that has rested.</summary>
    protected override void _OnClickButton_sell()
    {
        var rest = Clock.Real - _tapped;
        // Refused taps restart the wait too: of taps at 0, 0.6 and 1.2 seconds only the first
        // sells.
        _tapped = Clock.Real;
        if (rest < REST)
        {
            Price.Bounce(c_text_price.Transform, Vector3.One);
            return;
        }
        PlayClick();
        FishManager.Instance.SellFish(_fish_id, null, null);
    }

    void LightUp(object? fish_id)
    {
        // Switched off first so that an effect already showing starts over; null equals no id and
        // leaves it off.
        c_fx_ui_refresh3.GameObject.SetActiveIfNeeded(false);
        c_fx_ui_refresh3.GameObject.SetActiveIfNeeded(fish_id as int? == _fish_id);
    }
}

/// <summary>The fish on the hook.</summary>
public sealed class FishTankDetailDropUITpl : FishTankRow
{
    public void UpdateView()
    {
        var hook = FishManager.Instance.Hook_Info;
        c_button_sell.GameObject.SetActiveIfNeeded(false);
        // With no kept fish of this id the catch counts as better, hence 1.
        Draw(hook.Fish_ID, hook.Weight, hook.Percent, FishManager.Instance.GetValidFish(hook.Fish_ID) is { } kept ? MathUtil.CompareTo(hook.Percent, kept.Percent) : 1);
    }
}

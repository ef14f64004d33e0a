/*
 * Draws one reward as a row: it writes the name and count itself and leaves the picture to an icon
 * cell attached to the nested common item object.
 */
using Corvel;
using UIBinderGenerator;

/// <summary>An item as a line: picture, name and count.</summary>
[Spare]
public sealed class DailyItemUITpl : DailyItemUITplGen
{
    DailyIconItemUITpl _daily_icon_item_ui_tpl = null!;

    protected override void OnAwake()
    {
        base.OnAwake();
        // Fetched or added once on awake, so a pooled row that is filled again keeps the same icon
        // cell.
        _daily_icon_item_ui_tpl = c_commonitemuitpl.GameObject.AddComponentIfNeeded<DailyIconItemUITpl>();
    }

    public void UpdateView(ThingBase reward, bool show_split)
    {
        (c_text_name.Text, c_text_count.Text) = (reward.GetName(), NumberText.Of(reward.Count));
        _daily_icon_item_ui_tpl.UpdateView(reward);
        c_img_split.GameObject.SetActiveIfNeeded(show_split);
    }
}

[Spare]
public sealed class DailyItemUITplPool : CellPool<DailyItemUITpl, DailyItemUITplPool>;

/// <summary>An item without its count, which stands beside it.</summary>
[Spare]
public sealed class DailyIconItemUITpl : CommonItemUITpl
{
    public override void UpdateView(ThingBase thing)
    {
        UpdateView(thing, true);
        // Runs after the two-argument overload so that this call has the last word on whether the
        // text shows.
        c_text_desc.GameObject.SetActiveIfNeeded(false);
    }
}

/*
 * Draws the large view of one fish, either from the hook or from an entry of the fish book. Both
 * overloads of UpdateView end in Show, which looks up the config row and fills the basics, the
 * tags and the property bars in turn. The bars are collected once on awake and reused for every
 * fish, so Show needs them to be there already.
 */
using System.Collections.Generic;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>One fish, large: its stars, weight and types, and what it would give to the hero.</summary>
public sealed class FishInfoUITpl : FishInfoUITplGen
{
    const int WEIGHT_DECIMALS = 2;

    readonly List<MainPropertyUITpl> _property_bars = [];

    public void UpdateView(FishHook hook, bool show_arrow) => Show(hook.Fish_ID, hook.Weight, hook.Percent, show_arrow, hook.Is_New, hook.Is_New_Weight_Record);

    /// <summary>
    /// A book entry passes no flags, so the marks for a new fish and a new record are hidden.
    /// </summary>
    public void UpdateView(FishBookModel entry, bool show_arrow) => Show(entry.Id, entry.Record_Max_Weight, entry.Record_Max_Weight_Percent, show_arrow);

    /// <summary>With arrows it is compared to the kept fish of its kind.</summary>
    public void Show(int fish_id, float weight, float percent, bool show_arrow = false, bool is_new = false, bool is_record = false)
    {
        // An unknown id leaves the view as it was, with the former fish still in it.
        if (FishConfig.Get(fish_id) is not { } row) return;
        UpdateFishInfo(row);
        UpdateFishTag(row);
        UpdateFishProperty(fish_id, percent, show_arrow ? GetShowUp(fish_id, percent) : 0);
        c_text_weight.Text = FishBookModel.GetWeightDesc(weight, WEIGHT_DECIMALS);
        c_image_new_flag.GameObject.Active = is_new;
        c_newrecord_flag.GameObject.Active = is_record;
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        // The children of the panel set the limit: properties beyond their number are not shown.
        foreach (var child in c_panel_property.Children) _property_bars.Add(child.GameObject.AddComponentIfNeeded<MainPropertyUITpl>());
    }

    /// <summary>
    /// Compares the place in the weight range, not the weight itself. With no kept fish, any catch
    /// counts as better.
    /// </summary>
    static int GetShowUp(int fish_id, float percent) => FishManager.Instance.GetValidFish(fish_id) is { } kept ? MathUtil.CompareTo(percent, kept.Percent) : 1;

    void UpdateFishInfo(FishConfig row)
    {
        var (stars, quality) = (0, 0);
        // Stars fill up, glows do not: with star 3 the first three children are lit, while quality
        // 3 lights only the third glow, because that counter is raised before the comparison.
        foreach (var star in c_root_star.Transform.Children) star.GameObject.Active = stars++ < row.star;
        foreach (var glow in Transform.FindDeep("glows")!.Children) glow.GameObject.Active = ++quality == row.quality;
        FishUtils.ShowName(c_fish_name, row);
        c_image_fish_icon.SetImage(IconManager.Instance.GetFishIcon(row.icon));
        // A fish without a home pool keeps the water picture that was shown before.
        if (FishPoolConfig.Manager.GetHome(row.id) is { } home) c_image_water.SetImage(IconManager.Instance.GetFishUI(home.icon));
    }

    void UpdateFishTag(FishConfig row)
    {
        foreach (var (tag, type) in new[] { (t_fish_tag1, row.body), (t_fish_tag2, row.food), (t_fish_tag3, row.water_temperature) })
            tag.UpdateView(FishTypeConfig.Get(type));
    }

    void UpdateFishProperty(int fish_id, float percent, int show_up)
    {
        var row = FishBookAttributeConfig.Get(fish_id);
        for (var i = 0; i < _property_bars.Count; i++)
        {
            // Without a row the comparison with null is false, so every bar is hidden and the next
            // line never reads the row.
            var is_used = _property_bars[i].GameObject.Active = i < row?.Book_Config_Add.Count;
            if (is_used) FishUtils.UpdateFishBookTplView(row!, _property_bars[i], row!.Book_Config_Add.GetAt(i).Key, percent, show_up);
        }
    }
}

public sealed class FishTagUITpl : FishTagUITplGen
{
    public void UpdateView(FishTypeConfig? row) => c_text_name.Text = row?.name ?? "";
}

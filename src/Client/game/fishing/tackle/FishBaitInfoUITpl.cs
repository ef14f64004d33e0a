using System.Collections.Generic;
using System.Linq;
using Corvel;
using UIBinderGenerator;

/// <summary>A bait with its name, its story and what it lures.</summary>
public sealed class FishBaitInfoUITpl : FishBaitInfoUITplGen
{
    /// <param name="count_text">Empty for what the player has.</param>
    public void UpdateView(int bait_id, string count_text = "")
    {
        if (FishBaitConfig.Get(bait_id) is not { } bait) return;
        (c_text_bait_name.Text, c_text_bait_desc.Text) = (bait.name, bait.desc);
        FishUtils.SetQualityFont(c_text_bait_name, bait.quality);
        t_bait_item.UpdateView(bait_id, count_text);
        var bonuses = LuresOf(bait);
        if (bait.rand_weight_effect > 0) bonuses.Add((Lang.Get("FISH_BAIT_ADD_FISH_WEIGHT"), bait.rand_weight_effect));
        ShowBonuses(bonuses, "+", c_node_bait_add1, c_node_bait_add2);
    }

    /// <summary>Types of fish by name, with ten-thousandths.</summary>
    public static List<(string Name, int Value)> LuresOf(FishBaitConfig bait) =>
        [.. bait.Fish_Type_Add_Map.Values.Select(x => (FishTypeConfig.Get(x.Fish_Type)?.name ?? "", x.Weight))];

    /// <summary>As many as there are bars.</summary>
    public static void ShowBonuses(List<(string Name, int Value)> bonuses, string sign, params UIBinder[] bars)
    {
        foreach (var (i, bar) in bars.Index())
        {
            bar.GameObject.Active = i < bonuses.Count;
            if (i < bonuses.Count) bar.GameObject.AddComponentIfNeeded<FishAttributeUITpl>().UpdateView(bonuses[i].Name, $"{sign}{FishUtils.Percent(bonuses[i].Value)}%");
        }
    }
}

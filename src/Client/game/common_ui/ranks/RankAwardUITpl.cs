using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

/// <summary>What a band of places wins, in any ranking.</summary>
public sealed class RankAwardUITpl : RankAwardUITplGen
{
    public const int MEDALS = 3;
    /// <summary>With more items than this they would cover the medal.</summary>
    const int ROOM = 4;
    const float SIZE = 0.8f, CROWDED_SIZE = 0.66f;
    const float GAP = 4, WIDEST_GAP = 44;

    readonly List<CommonItemUITpl> _common_items = [];

    /// <summary>One cell for each row of a table, in place of those that stood there.</summary>
    public static void Fill(Transform parent, List<RankAwardUITpl> cells, IReadOnlyList<IRankReward> bands) =>
        RankAwardUITplPool.Instance.Fill(cells, parent, Enumerable.Range(0, bands.Count),
            (cell, i) => cell.UpdateView(bands[i].rank, bands[i].GetThings(), i > 0 ? bands[i - 1].rank : 0, is_last: i == bands.Count - 1));

    /// <summary>Few rows stand wider apart, so that the sheet is full.</summary>
    public static void Fill(ScrollView sheet, List<RankAwardUITpl> cells, IReadOnlyList<IRankReward> bands)
    {
        Fill(sheet.Content, cells, bands);
        if (cells is not [var first, _, ..]) return;
        var free = sheet.RectTransform.Height - cells.Count * ((RectTransform)first.Transform).Height;
        sheet.Content.Get<VerticalLayout>()!.Spacing = Math.Clamp(free / (cells.Count - 1), GAP, WIDEST_GAP);
    }

    public void UpdateView(int rank, List<ThingBase> things, int prev_rank, bool is_last)
    {
        c_panel_image_rank.GameObject.SetActiveIfNeeded(rank <= MEDALS);
        c_text_rank.GameObject.SetActiveIfNeeded(rank > MEDALS);
        (c_image_rank_1.Enabled, c_image_rank_2.Enabled, c_image_rank_3.Enabled) = (rank == 1, rank == 2, rank == 3);
        c_text_rank.Text = is_last ? $"{prev_rank}+" : $"{prev_rank + 1}-{rank}";
        c_panel_award.Transform.LocalScale = new(things.Count > ROOM ? CROWDED_SIZE : SIZE);
        CommonItemUITplPool.Instance.Fill(_common_items, c_panel_award.Transform, things, (cell, thing) => cell.UpdateView(thing));
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        CommonItemUITplPool.Instance.Despawn(_common_items);
    }
}

public sealed class RankAwardUITplPool : CellPool<RankAwardUITpl, RankAwardUITplPool>;

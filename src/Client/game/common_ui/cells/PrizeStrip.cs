using System.Collections.Generic;
using Corvel;
using Engine;

/// <summary>
/// The prizes of an award dialog. Small change gets no ceremony: it stands there at once, and flies into its purses in the end. A tap
/// beside a prize closes the dialog.
/// </summary>
sealed class PrizeStrip
{
    /// <summary>Things of this quality are worth a ceremony.</summary>
    const int PRECIOUS = 5;

    readonly List<CommonItemUITpl> _cells = [];
    readonly GridLayout _grid;
    readonly Component[] _ceremony;
    List<ThingBase> _things = [];

    internal PrizeStrip(UIDialog dialog, Component strip, GridLayout grid, params Component[] ceremony)
    {
        (_grid, _ceremony) = (grid, ceremony);
        strip.GameObject.GetOrAdd<UIElementClickEvent>().SetClickCallback(() =>
        {
            if (dialog.MaskClosable()) dialog.CloseDialog();
        });
    }

    internal IReadOnlyList<CommonItemUITpl> Cells => _cells;

    bool IsSmall => _things.TrueForAll(x => x.Type == Vantrel.ThingType.MONEY && x.GetQuality() < PRECIOUS);

    /// <summary>A missing list changes nothing.</summary>
    internal void Show(List<ThingBase>? things)
    {
        if (things is null) return;
        _things = things;
        foreach (var part in _ceremony) part.GameObject.SetActiveIfNeeded(!IsSmall);
        AwardGrid.Fill(_grid, _cells, things, at_once: IsSmall);
    }

    internal void Hide()
    {
        if (IsSmall) Purse.Take(_things, _cells);
        AwardGrid.Clear(_cells);
    }
}

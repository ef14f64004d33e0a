/*
 * Fills one panel with pooled attribute lines, either the values of a level (Show) or the
 * difference to the next one (ShowGains). Both begin with Clear, so a repeated call replaces the
 * lines instead of adding to them. NewLine records each line it fetches, which is how Clear can
 * give them back; the owning dialogs call Clear when they hide.
 */
using System.Collections.Generic;
using Engine;
using ServerCommon;

/// <summary>The attribute lines of an attire or a scene in one panel.</summary>
sealed class FashionAttributeList(Transform panel)
{
    /// <summary>From ten-thousandths to percent.</summary>
    const float EXTRA_PROPERTY_MUL = 100;

    readonly List<FashionAttributeUITpl> _property_list = [];

    public void Clear() => FashionAttributeUITplPool.Instance.Despawn(_property_list);

    public void Show(IFashionLevel? level)
    {
        Clear();
        if (level is null) return;
        foreach (var (property, value) in level.GetBasePropertyDictionary() ?? []) Add(property, value, false);
        if (level.Group_Value != 0) AddGroup(level, level.Group_Value);
    }

    /// <summary>What the next level adds. A scene that has a group value always shows its line.</summary>
    public void ShowGains(IFashionLevel level, IFashionLevel? next)
    {
        Clear();
        // Without a next level there is nothing to gain, and the panel stays empty.
        if (level.GetBasePropertyDictionary() is not { } now || next?.GetBasePropertyDictionary() is not { } then) return;
        // A value of 500 now and 650 next gives a line of 150; an unchanged value gives none.
        foreach (var (property, value) in now)
            if (then.TryGetValue(property, out var next_value) && next_value != value) Add(property, next_value - value, true);
        var gain = next.Group_Value - level.Group_Value;
        if ((level is FashionLevelConfig ? gain : level.Group_Value) != 0) AddGroup(level, gain);
    }

    void Add(GameProperty property, int value, bool show_sign)
    {
        // A scale of 1 keeps the whole number; with another scale 250 becomes 2.5.
        if (GameConst.GetScale(property) == 1) NewLine()?.InitView(property, value, show_sign);
        else NewLine()?.InitView_2(property, value / EXTRA_PROPERTY_MUL, show_sign);
    }

    void AddGroup(IFashionLevel level, int value)
    {
        if (level is FashionLevelConfig) NewLine()?.InitExtra(value / EXTRA_PROPERTY_MUL, false);
        else NewLine()?.InitIgnore(value / EXTRA_PROPERTY_MUL, false);
    }

    FashionAttributeUITpl? NewLine()
    {
        if (FashionAttributeUITplPool.Instance.Spawn(panel) is not { } line) return null;
        line.GameObject.Name = $"Attribute_{_property_list.Count}";
        // Moved behind its siblings, so that the lines stand in the order in which they were
        // added.
        line.Transform.ToLast();
        _property_list.Add(line);
        return line;
    }
}

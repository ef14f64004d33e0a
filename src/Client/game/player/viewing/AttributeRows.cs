using System.Collections.Generic;
using Engine;
using ServerCommon;

/// <summary>The rows of what another hero's title, wings or mount give him. Nothing gets no row.</summary>
sealed class AttributeRows
{
    readonly List<CommonAttributeUITpl> _rows = [];

    public void Clear() => CommonAttributeUITplPool.Instance.Despawn(_rows);

    public void Add(Component list, GameProperty property, int value) => Add(list, value)?.InitViewUnscale(property, value);

    public CommonAttributeUITpl? Add(Component list, int value)
    {
        if (value < 1 || CommonAttributeUITplPool.Instance.Spawn(list.Transform) is not { } row) return null;
        row.Transform.ToLast();
        _rows.Add(row);
        return row;
    }
}

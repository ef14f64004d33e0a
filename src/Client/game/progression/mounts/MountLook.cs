/*
 * Draws a mount's picture, its name in the colour of its quality, and its attribute rows for the
 * screens that share them.
 */
using System.Collections.Generic;
using Corvel;
using Engine;
using ServerCommon;
using Vantrel;

/// <summary>How every screen shows a mount.</summary>
public static class MountLook
{
    public static void Show(MountConfig mount, Image picture, TextGraphic name)
    {
        picture.SetImage(IconManager.Instance.GetMountBigIcon(mount.icon_big));
        (name.Text, name.Color) = (mount.name, ColorUtils.GetColor((QualityType)mount.quality));
    }

    /// <summary>In place of the rows that the list holds.</summary>
    public static void ShowRates(Dictionary<GameProperty, int> rates, Transform parent, List<MountBookAttrUITpl> rows)
    {
        MountBookAttrUITplPool.Instance.Despawn(rows);
        foreach (var rate in rates)
        {
            if (MountBookAttrUITplPool.Instance.Spawn(parent) is not { } row) return;
            // Listed before it is filled, so that the caller's list holds each spawned row and the
            // next Despawn can return it.
            rows.Add(row);
            row.UpdateView(rate);
        }
    }
}

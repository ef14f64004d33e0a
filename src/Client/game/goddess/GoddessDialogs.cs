using System;
using System.Collections.Generic;
using Corvel;
using Engine;
using ServerCommon;
using Vantrel;

/// <summary>What her dialogs have in common.</summary>
static class GoddessDialogs
{
    /// <summary>Her screen and her tale lead to each other, so either may be open further down.</summary>
    public static void BringUp(UIDialog? dialog)
    {
        if (dialog.IsAlive() && dialog.IsPause()) dialog.CloseDialog();
        PopUpManager.Instance.LeadTo(dialog);
    }

    /// <summary>Her tasks count while a dialog of hers is open: at midnight, and with each chest that opens by itself.</summary>
    public static void WhenCountsMove(Action<string, Action<object?>> listen, Action renew)
    {
        foreach (var key in new[] { ClientEventDef.NEXT_DAY, ClientEventDef.EQUIPMENT_GET_NEW }) listen(key, _ => renew());
    }

    public static void ShowHelp() => PopUpManager.Instance.AddPopUp(GoddessHelpInfoUIDialog.Instance);

    public static string NameOf(GoddessGodhoodType godhood) => Lang.Get(godhood.ToString());

    /// <summary>In the colour that names of this quality have on paper.</summary>
    public static void ShowName(this RichLabel label, string name, int quality)
    {
        label.Text = name;
        if (EquipmentFontManager.Instance.GetEquipFontConfig((QualityType)quality) is { } font) label.Color = font.Color_1;
    }

    public static void LightStars(List<Image> stars, int lit)
    {
        for (var i = 0; i < stars.Count; i++) stars[i].SetImage(IconManager.Instance.GetGoddessIcon(i < lit ? "goddess_star1" : "goddess_star0"));
    }

    /// <summary>The class on each nested layout directly below.</summary>
    public static List<T> PiecesOf<T>(Transform root) where T : Component
    {
        var pieces = new List<T>();
        for (var i = 0; i < root.ChildCount; i++) pieces.Add(root.Child(i).GameObject.AddComponentIfNeeded<T>());
        return pieces;
    }
}

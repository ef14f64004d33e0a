/*
 * Draws a stack's icon, quality, count and red dot, and hands the stack to BagItemUseUIDialog when
 * tapped.
 */
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>One stack in the bag; a tap opens it.</summary>
public sealed class BagItemUITpl : BagItemUITplGen, ICell<BagItemData?>
{
    BagItemData? _data;

    public void ScrollCellContent(BagItemData? data)
    {
        // A null record changes nothing. Otherwise _data is set before the row is checked, so a
        // tap opens this stack even if its row is missing.
        if (data is null) return;
        (_data, GameObject.Name) = (data, "BagItemUITpl_" + data.Sign);
        if (data.Row is not { } row) return;
        c_image_icon.SetImage(IconManager.Instance.GetItemIcon(row.icon));
        c_button_bg.Get<Image>()!.SetImage(IconManager.Instance.GetQualityItem((QualityType)row.quality));
        c_image_red_dot.GameObject.SetActiveIfNeeded(row.IsReddotStageProperty());
        c_text_count.Text = NumberText.Of(data.Count);
    }

    protected override void _OnClickButton_bg()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(BagItemUseUIDialog.Instance, _data);
    }
}

/*
 * Draws a player's title from its TitleConfig row, with one pooled row for each attribute it adds;
 * hiding the window gives the rows back.
 */
using Corvel;
using UIBinderGenerator;

/// <summary>Another hero's title.</summary>
public sealed partial class CheckTitleUIDialog : CheckTitleUIDialogGen
{
    readonly AttributeRows _title_attributes = new();

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // An id without a config row stops here, before any picture, text or row is touched.
        if (param is not CheckUserData user || TitleConfig.Get(user.Title_Id) is not { } title) return;
        c_ige_titlebg.SetImage(IconManager.Instance.GetTitleThickBg(title.quality), true);
        (c_image_crest.Sprite, c_txt_name.Text) = (IconManager.Instance.GetTitleIcon(title.icon_name), title.name);
        foreach (var (property, value) in title.Title_Addition) _title_attributes.Add(c_group_property, property, value);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        _title_attributes.Clear();
    }
}

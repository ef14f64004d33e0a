using Corvel;
using UIBinderGenerator;

// AWAITS(partners): only what others need of it so far
/// <summary>A partner as he comes, or as the player has raised him. Opened with show_config and his row as config.</summary>
public sealed class PartnerInfoUIDialog : PartnerInfoUIDialogGen
{
    public static PartnerInfoUIDialog? Instance => Single<PartnerInfoUIDialog>();

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (Utils.GetObjectValue(param, "config") is not PartnerConfig partner) return;
        c_text_name.Text = partner.name;
        var cell = c_node_partner_item.GameObject.AddComponentIfNeeded<CommonItemUITpl>();
        cell.UpdateView(new ThingPartner(partner.part_id, 0));
        cell.SetCannotBeClicked();
        var whole = partner.picture_add_atk > 0 || partner.picture_add_def > 0 || partner.picture_add_hp > 0;
        Show(c_node_book_add_atk, whole ? partner.picture_add_atk : partner.picture_add_atk_percent, whole);
        Show(c_node_book_add_def, whole ? partner.picture_add_def : partner.picture_add_def_percent, whole);
        Show(c_node_book_add_hp, whole ? partner.picture_add_hp : partner.picture_add_hp_percent, whole);
    }

    protected override void _OnClickButton_close() => CloseDialog();

    static void Show(UIBinder bar, int value, bool whole) =>
        bar.GameObject.AddComponentIfNeeded<MainPropertyBarUITpl>().UpdateViewString(whole ? NumberText.Of(value) : NumberText.Of(value / 100f) + "%");
}

/*
 * Fills in the name, icon and level 1 skill of the relic it is opened with. Without an id it
 * closes itself; an id without a config row leaves the view unfilled.
 */
using Corvel;
using UIBinderGenerator;

/// <summary>Celebrates a restored relic. Opens with its id.</summary>
public sealed partial class RelicUnlockUIDialog : RelicUnlockUIDialogGen
{
    int _unlock_id;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (param is not int id)
        {
            CloseDialog();
            return;
        }
        _unlock_id = id;
        if (RelicInfoConfig.Get(_unlock_id) is not { } row) return;
        (c_text_name.Text, c_text_skill.Text) = (row.name, RelicLook.Skill(row, 1));
        c_image_relic.SetImage(RelicLook.Icon(row));
    }
}

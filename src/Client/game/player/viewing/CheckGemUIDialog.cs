/*
 * Fills the gem window from a CheckUserData: the level text, four bonuses from the
 * GemInteractConfig row of that level, and one cell per child of the slot root.
 */
using Corvel;
using UIBinderGenerator;

/// <summary>The gems that another hero wears.</summary>
public sealed partial class CheckGemUIDialog : CheckGemUIDialogGen
{
    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (param is not CheckUserData user) return;
        var gems = user.Gem_Data ?? new();
        var harmony = GemInteractConfig.Get(gems.gem_interact_level);
        c_txt_level.Text = Lang.Get("GEM_INTERACT", "{level}", gems.gem_interact_level);
        (c_txt_attack.Text, c_txt_defense.Text, c_txt_hp.Text) = (NumberText.Of(harmony?.attack ?? 0), NumberText.Of(harmony?.defense ?? 0), NumberText.Of(harmony?.hp ?? 0));
        // Without a row for the level this reads 0, as the three amounts above do.
        c_txt_ignore.Text = harmony is null ? "0" : CommonAttributeUITpl.Percent(harmony.all_ignore / 100f);
        // Raised before each lookup, so the first child asks for place 1.
        var pos = 0;
        foreach (var place in c_obj_gemslotroot.Children)
            place.GameObject.AddComponentIfNeeded<GemUseUITpl>().UpdateOtherView(++pos, user.GetGemByPos(pos), gems.unlock_slot_num);
    }
}

/*
 * Shows another hero's relics from a CheckUserData: four attribute values, the relic places and
 * his avatar. Without relic data the dialog opens but nothing is filled in.
 */
using Corvel;
using UIBinderGenerator;

/// <summary>The relics that another hero has placed, and what his book gives him.</summary>
public sealed class CheckRelicUIDialog : CheckRelicUIDialogGen
{
    public static CheckRelicUIDialog? Instance => Single<CheckRelicUIDialog>();

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (param is not CheckUserData { Relic_Data: { } relics } user) return;
        // A missing provider counts as an empty one, so the four values can still be drawn.
        var book = relics.provider ?? new();
        foreach (var (pill, value) in new[] { (c_attr_attack, book.attack), (c_attr_defend, book.defense), (c_attr_health, book.hp), (c_attr_speed, book.speed) })
            pill.GameObject.AddComponentIfNeeded<RelicBasicAttributeUITpl>().UpdateView(value);
        var pos = 0;
        foreach (var place in c_obj_relicposinforoot.Children)
        {
            // Children are matched to places by their order, from 0. With pos_unlock_count at 3,
            // places 0 to 2 are open; pos moves on only after this lookup and the comparison.
            var (id, level) = user.GetRelicByPos(pos);
            place.GameObject.AddComponentIfNeeded<RelicPosInfoUITpl>().UpdateOtherUserView(id, pos++ < relics.pos_unlock_count, level);
        }
        c_obj_relicposinforoot.GameObject.GetOrAdd<AvatarRotater>().Show(c_node_avatar, this, user.Avatar_ResManager);
    }
}

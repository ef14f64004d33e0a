/*
 * Draws the book's four attributes, one cell for each child of the relic root, and the player's
 * figure, which turns by an AvatarRotater on that root.
 */
using Corvel;
using UIBinderGenerator;

/// <summary>The relics that another hero has placed, and what his book gives him.</summary>
public sealed partial class CheckRelicUIDialog : CheckRelicUIDialogGen
{
    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (param is not CheckUserData { Relic_Data: { } relics } user) return;
        var book = relics.provider ?? new();
        foreach (var (pill, value) in new[] { (t_attr_attack, book.attack), (t_attr_defend, book.defense), (t_attr_health, book.hp), (t_attr_speed, book.speed) })
            pill.UpdateView(value);
        var pos = 0;
        foreach (var place in c_obj_relicposinforoot.Children)
        {
            var (id, level) = user.GetRelicByPos(pos);
            // Here pos is compared first and raised afterwards: with pos_unlock_count at 2, places
            // 0 and 1 count as unlocked and place 2 does not.
            place.GameObject.AddComponentIfNeeded<RelicPosInfoUITpl>().UpdateOtherUserView(id, pos++ < relics.pos_unlock_count, level);
        }
        c_obj_relicposinforoot.GameObject.GetOrAdd<AvatarRotater>().Show(c_node_avatar, this, user.Avatar_ResManager);
    }
}

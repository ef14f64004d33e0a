/*
 * Lets the player pick a new post for one member and sends the choice through
 * GuildManager.ChangeGuildMemberRole. OnShowDialog works out the posts on offer, and the button
 * reads the picked one by its index. Opened with anything but a GuildMember, the dialog closes at
 * once.
 */
using System.Collections.Generic;
using System.Linq;
using ServerCommon;
using UIBinderGenerator;

/// <summary>Gives the member that it is opened with a post below the player's own.</summary>
public sealed partial class GuildChangePostsUIDialog : GuildChangePostsUIDialogGen
{
    GuildMember? _member;
    List<GuildRole> _options_role = [];

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if ((_member = param as GuildMember) is not { } member)
        {
            CloseDialog();
            return;
        }
        // The options rest on the roles at opening, so an update of the members closes the dialog.
        ListenWhileShown(ClientEventDef.USER_GUILD_UPDATE_MEMBER_INFO, _ => CloseDialog());
        GuildRole[] posts = [GuildRole.SECOND_MAN, GuildRole.ELDER, GuildRole.ELITE, GuildRole.MEMBER];
        // A larger GuildRole value is a lower post. The member's present post is left out.
        _options_role = [.. posts.Where(x => x > GuildManager.Instance.Role && x != member.Role)];
        c_text_oldpost.Text = NameOf(member.Role);
        c_dropdown_rank.Options.Clear();
        // The names keep the order of _options_role, for the dropdown's index is used on that list
        // when the button is tapped.
        c_dropdown_rank.Options.AddRange(_options_role.Select(NameOf));
        c_dropdown_rank.SetQuietly(0);
        c_dropdown_rank.Caption = c_dropdown_rank.Options.FirstOrDefault("");
        UIGray.SetUsable(c_btn_change, _options_role.Count > 0);
    }

    protected override void _OnClickBtn_Change()
    {
        if (_member is null || _options_role.Count == 0) return;
        PlayClick();
        GuildManager.Instance.ChangeGuildMemberRole(_member.Uid, _options_role[c_dropdown_rank.Index]);
    }

    static string NameOf(GuildRole role) => GuildRoleConfig.Get((int)role)?.name ?? "";
}

/*
 * Draws one guild member as a row of the scroll list. ScrollCellContent keeps the member and fills
 * the row, and a later CHECK_USER_DATA event for the same uid renews only the fighting power. A
 * tap on the row or its button selects the member: the row sends itself in an event, and
 * GuildMembersUIDialog answers with its menu. The head and the impeach button act directly,
 * without that dialog.
 */
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>A member: who he is, what he has brought, and when he was last here.</summary>
public sealed class GuildMemberListUITpl : GuildMemberListUITplGen, ICell<GuildMember>
{
    public GuildMember? Guild_Member { get; private set; }
    public RectTransform Operate_Button => c_button_operate.RectTransform;

    public void ScrollCellContent(GuildMember member)
    {
        Guild_Member = member;
        if (member.Info is not { } info) return;
        var is_self = member.Uid == User.Instance.Uid;
        GameObject.Name = $"{nameof(GuildMemberListUITpl)}_{member.Uid}";
        c_ige_bg.GameObject.SetActiveIfNeeded(!is_self);
        c_ige_myself.GameObject.SetActiveIfNeeded(is_self);
        c_ige_face.SetImage(IconManager.Instance.GetFace(info.Face));
        (c_text_name.Text, c_text_level.Text, c_text_contribution.Text) = (info.Name, $"LV.{info.Level}", $"{NumberText.Of(member.Today_Cntrb)}/{NumberText.Of(member.All_Cntrb)}");
        (c_text_online.Text, c_text_offline.Text) = is_self || member.IsOnline() ? (Lang.Get("USER_ONLINE_TEXT"), "") : ("", member.GetOfflineString());
        // The player's own row never offers this, whatever CanBeImpeached says.
        c_button_impeach.GameObject.SetActiveIfNeeded(!is_self && member.CanBeImpeached());
        ShowPower(info.Fight_Value);
        ShowPost(member.Role);
    }

    protected override void WhenEnabled() => ListenWhileEnabled(ClientEventDef.CHECK_USER_DATA, data =>
    {
        // The data may be about any player, so the uid decides whether this row is meant.
        if (data is CheckUserData seen && seen.Uid == Guild_Member?.Uid) ShowPower(seen.Fight_Power);
    });

    /// <summary>
    /// The whole row works as a larger operate button.
    /// </summary>
    protected override void _OnClickBtn_Bg() => _OnClickButton_Operate();

    protected override void _OnClickButton_Operate()
    {
        PlayClick();
        // The row goes along, not just the member, for the dialog needs Operate_Button to place
        // its menu as well.
        ClientEventManager.Instance.Update(ClientEventDef.USER_GUILD_SELECT_MEMBER, this);
    }

    protected override void _OnClickbtn_head()
    {
        PlayClick();
        Guild_Member?.Info?.View(Guild_Member.Uid);
    }

    protected override void _OnClickButton_Impeach()
    {
        if (Guild_Member is null) return;
        PlayClick();
        PopUpManager.Instance.AddPopUp(GuildImpeachUIDialog.Instance, Guild_Member);
    }

    void ShowPower(long power) => c_text_fight_power.Text = FightPowerUtil.FormatFightPower(power, 2, false);

    void ShowPost(GuildRole role)
    {
        // Smaller values are higher posts, so only ELDER and above wear a badge. For the others,
        // or a role without a config row, post is null and the badge is hidden; it must be hidden
        // explicitly, as the row may have shown an officer before.
        var post = role <= GuildRole.ELDER ? GuildRoleConfig.Get((int)role) : null;
        c_image_posts.GameObject.SetActiveIfNeeded(post is not null);
        if (post is null) return;
        c_image_posts.SetImage(IconManager.Instance.GetGuildPosBgIcon(role));
        c_text_posts.Text = post.name;
    }
}

public sealed class GuildMemberListUITplPool : CellPool<GuildMemberListUITpl, GuildMemberListUITplPool>;

public sealed class GuildMemberListUITplPrefabSource : CellSource<GuildMemberListUITpl, GuildMemberListUITplPool, GuildMemberListUITplPrefabSource>;

/*
 * Offers guilds to join, with a search, a random join and a way to create one. A GuildFinder, made
 * once in OnAwake, holds the rows; OnShowDialog starts it on the recommended guilds and
 * OnHideDialog gives its rows back. The buttons only ask the manager or open a window, and the
 * dialog closes when an event tells that a guild was created or joined.
 */
using Corvel;
using UIBinderGenerator;

/// <summary>What the guild's tab shows to somebody who has none.</summary>
public sealed partial class GuildJoinUIDialog : GuildJoinUIDialogGen
{
    GuildFinder<GuildRecommendListUITpl, GuildRecommendListUITplPool> _finder = null!;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.USER_GUILD_CREATE, _ => CloseDialog());
        ListenWhileShown(ClientEventDef.USER_GUILD_JOIN_SUCCESS, _ => CloseDialog());
        _finder.Show(this, ClientEventDef.USER_GUILD_REFRESH_RECOMMEND);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        _finder.Hide();
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _finder = new(c_input_search, c_group_content.Transform, c_text_searchnone, () => GuildManager.Instance.Guild_Recommend_List, (row, guild) => row.UpdateView(guild));
        // Hooked up here because the finder must exist first.
        c_btn_search.Clicked += _finder.Search;
    }

    protected override void _OnClickBtn_Refresh()
    {
        PlayClick();
        GuildManager.Instance.GuildRecommendNew(false, false);
    }

    protected override void _OnClickBtn_Create()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(GuildCreateUIDialog.Instance);
    }

    protected override void _OnClickBtn_Random_Join()
    {
        PlayClick();
        GuildManager.Instance.RadomJoinGuild();
    }
}

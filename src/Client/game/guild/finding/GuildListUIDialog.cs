/*
 * Lists guilds a batch at a time, with a search, through a GuildFinder that is made once in
 * OnAwake. Showing draws the manager's display list and hiding gives the rows back. Refresh only
 * asks for guilds, which are drawn when their event arrives.
 */
using UIBinderGenerator;

/// <summary>All guilds, for a member to look at.</summary>
public sealed partial class GuildListUIDialog : GuildListUIDialogGen
{
    GuildFinder<GuildListUITpl, GuildListUITplPool> _finder = null!;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        _finder.Show(this, ClientEventDef.USER_GUILD_FETCH_BATCH_GUILDS_INFO_SUCCESS);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        _finder.Hide();
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _finder = new(c_input_search, c_group_content.Transform, c_text_searchnone, () => GuildManager.Instance.Guild_Display_List, (row, guild) => row.UpdateView(guild));
        c_btn_search.Clicked += _finder.Search;
    }

    protected override void _OnClickBtn_Refresh()
    {
        PlayClick();
        GuildManager.Instance.FetchBatchGuildsInfo(false);
    }
}

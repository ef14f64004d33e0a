/*
 * Fills pooled rows with either a page of guilds or the results of a search. Its owner calls Show
 * when its dialog opens and Hide when it closes, which gives the rows back to the pool. Search
 * only sends the request; the results are drawn when USER_GUILD_SEARCH arrives.
 */
using System;
using System.Collections.Generic;
using Corvel;
using Engine;
using ServerCommon;

/// <summary>A page of guilds under a search field. A search takes the page's place until the field is emptied.</summary>
public sealed class GuildFinder<TCell, TPool> where TCell : Component where TPool : CellPool<TCell, TPool>, new()
{
    readonly List<TCell> _rows = [];
    readonly TextInput _input;
    readonly Transform _content;
    readonly Label _none;
    /// <summary>
    /// Called anew for each page that is drawn, so a list that the manager has replaced is picked
    /// up.
    /// </summary>
    readonly Func<List<GuildData>> _page;
    readonly Action<TCell, GuildData> _draw;

    public GuildFinder(TextInput input, Transform content, Label none, Func<List<GuildData>> page, Action<TCell, GuildData> draw)
    {
        (_input, _content, _none, _page, _draw) = (input, content, none, page, draw);
        input.AddLimitInputLengthCallback(GuildConst.GUILD_NAME_LENGTH, true);
        input.Changed += text =>
        {
            if (text == "") UpdateView(false);
        };
    }

    /// <param name="page_event">Tells of a new page.</param>
    public void Show(UIDialog dialog, string page_event)
    {
        dialog.ListenWhileShown(page_event, _ => UpdateView(false));
        dialog.ListenWhileShown(ClientEventDef.USER_GUILD_SEARCH, _ => UpdateView(true));
        UpdateView(false);
    }

    public void Hide() => CellPool<TCell, TPool>.Instance.Despawn(_rows);

    public void Search()
    {
        if (GuildForms.IsFilled(_input)) GuildManager.Instance.SearchGuild(_input.Text);
    }

    void UpdateView(bool is_search)
    {
        var guilds = is_search ? GuildManager.Instance.Guild_Search_List : _page();
        // A page that arrives during a search ends it, so the field is emptied; quietly, since the
        // Changed handler would call this method again.
        if (!is_search) _input.SetQuietly("");
        _none.GameObject.SetActiveIfNeeded(is_search && guilds.Count == 0);
        CellPool<TCell, TPool>.Instance.Fill(_rows, _content, guilds, _draw);
    }
}

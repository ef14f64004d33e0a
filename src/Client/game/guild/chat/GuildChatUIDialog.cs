/*
 * Shows the guild's chat from the manager's list, and sends text and emotes. Sending draws no line
 * here: the list is redrawn when client events tell of new, older or translated lines. OnAwake
 * sets up the input and the cell source once, OnShowDialog adds the listeners and fills the list,
 * and OnHideDialog clears it. Count is set before each refill, so that the scroll view knows how
 * many lines there are.
 */
using System.Numerics;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The guild's chat, the newest line at the bottom. Scrolling to the top fetches older ones.</summary>
public sealed partial class GuildChatUIDialog : GuildChatUIDialogGen
{
    const float NEAR_TOP = 0.01f;

    Vector2 _list_corner;

    static GuildManager Guilds => GuildManager.Instance;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.RECIEVE_NEW_CHANNEL_CHAT, OnNewLine);
        ListenWhileShown(ClientEventDef.RECIEVE_OLD_CHANNEL_CHAT, OnOlderLines);
        ListenWhileShown(ClientEventDef.RECIEVE_CHAT_TRANSLATE, _ => c_scroll_chat.Refresh());
        ListenWhileShown(ClientEventDef.USER_GUILD_CHAT_CLOSE_EMOTE, _ => ShowEmotes(false));
        ListenWhileShown(ClientEventDef.USER_GUILD_CHAT_SELECT_EMOTE, OnEmote);
        // This also does the first fill, through UpdateView.
        ShowEmotes(false);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        c_scroll_chat.Clear();
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        c_input_chat.AddLimitInputLengthCallback(GuildConst.GUILD_CHAT_LENGTH_LIMIT, true);
        c_input_chat.Entered = _OnClickButton_Send;
        // Taken before ShowEmotes first moves the corner. Later moves start from here, so they
        // don't add up.
        _list_corner = c_scroll_chat.RectTransform.CornerLow;
        c_scroll_chat.Source = ScrollCellSourcePool.Get(nameof(GuildChatItemUITpl), c_scroll_chat.PoolSize);
        c_scroll_chat.Changed += OnScroll;
    }

    protected override void _OnClickbtn_emote()
    {
        PlayClick();
        ShowEmotes(true);
    }

    protected override void _OnClickButton_Send()
    {
        if (!GuildForms.IsFilled(c_input_chat)) return;
        PlayClick();
        var text = c_input_chat.Text;
        c_input_chat.Text = "";
        // The type's number goes in front of the text; OnEmote does the same, with the emote's
        // number behind it.
        Guilds.SendGuildMessage($"{(int)ChatContentType.NORMAL}{text}", refused: () =>
        {
            // A refused text comes back only if the field is still empty, so it never overwrites
            // newer words.
            if (c_input_chat.Text == "") c_input_chat.Text = text;
        });
    }

    void OnEmote(object? number)
    {
        Guilds.SendGuildMessage($"{(int)ChatContentType.FACE}{number}");
        ShowEmotes(false);
    }

    /// <summary>The list makes room for them.</summary>
    void ShowEmotes(bool shown)
    {
        t_guildchatemotelistuitpl.GameObject.SetActiveIfNeeded(shown);
        c_scroll_chat.RectTransform.CornerLow = _list_corner + new Vector2(0, shown ? t_guildchatemotelistuitpl.Height : 0);
        UpdateView();
    }

    void OnNewLine(object? _)
    {
        SoundManager.Instance.PlaySound("chat.opus", false, 1, 0);
        UpdateView();
    }

    void UpdateView()
    {
        c_scroll_chat.Count = Guilds.All_Chat_Datas_List.Count;
        c_scroll_chat.RefillFromEnd();
    }

    /// <summary>The line that was at the top stays there.</summary>
    void OnOlderLines(object? count)
    {
        c_scroll_chat.Count = Guilds.All_Chat_Datas_List.Count;
        // The event's number is the index to start from: after 20 older lines come in at the
        // front, the former first line is index 20. Without an int it starts at 0.
        c_scroll_chat.Refill(count as int? ?? 0);
    }

    void OnScroll(Vector2 position)
    {
        // Scroll changes can keep coming near the top, so a fetch under way holds back another.
        if (position.Y <= NEAR_TOP && IsShow() && !Guilds.Is_Getting_Old_Chat_Msg && Guilds.User_Guild is { } guild) Guilds.GetOldChatMessags(guild.Guild_Id);
    }
}

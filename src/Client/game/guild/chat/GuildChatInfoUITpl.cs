/*
 * Draws one chat entry as either a text bubble or an emote, and measures it for the row that holds
 * it. UpdateView keeps the entry, switches the parts on or off, sizes the bubble through Say and
 * then sets Height, which the row reads straight after. The click handlers work on the kept entry.
 * A translation is added to that entry and announced by an event, upon which the chat dialog
 * refreshes its list.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>Somebody's head, name and post, with what he has said. Both sides of a row are of this class.</summary>
public sealed class GuildChatInfoUITpl : GuildChatOhtersInfoUITplGen
{
    const float WIDEST_TEXT = 400, LEAST_TEXT_HEIGHT = 36, RIBBON_ENDS = 44;

    ChannelChatData? _data;

    /// <summary>From the name down to the end of the bubble or emote.</summary>
    public float Height { get; private set; }

    /// <param name="data">Null hides it.</param>
    public void UpdateView(ChannelChatData? data)
    {
        // The entry is kept even when it is null, so a hidden side has nothing left for its
        // buttons to act on.
        GameObject.SetActiveIfNeeded((_data = data) is not null);
        if (data is null) return;
        var is_emote = data.ChatContentType == ChatContentType.FACE;
        c_ige_contentarea.GameObject.SetActiveIfNeeded(!is_emote);
        c_ige_facemes.GameObject.SetActiveIfNeeded(is_emote);
        c_btn_translate.GameObject.SetActiveIfNeeded(!is_emote && !data.IsSelf() && !data.Had_Translate);
        c_ige_face.SetImage(IconManager.Instance.GetFace(data.Face));
        c_text_name.Text = data.Name;
        ShowPost(GuildRoleConfig.Get((int)data.Guild_Role));
        if (is_emote) c_ige_emote.SetImage(IconManager.Instance.GetEmoteIcon(data.Emote_Index));
        else Say(data.Content);
        var said = is_emote ? c_ige_facemes : c_ige_contentarea.RectTransform;
        // Y is negative for a part below its anchor, so a bubble 60 high at Y -30 gives 90. This
        // must come after Say, which sets the bubble's height.
        Height = said.Height - said.AnchoredPosition.Y;
    }

    protected override void _OnClickbtn_translate()
    {
        if (_data is not { ChatContentType: not ChatContentType.FACE } line) return; // the row may show another when the answer comes
        PlayClick();
        GuildManager.Instance.TranslateChatContent(line, text =>
        {
            line.AddTranslate(text);
            ClientEventManager.Instance.Update(ClientEventDef.RECIEVE_CHAT_TRANSLATE);
        });
    }

    protected override void _OnClickbtn_faceframe()
    {
        if (_data is null || _data.IsSelf()) return;
        PlayClick();
        CheckUserManager.Instance.OpenCheckUserDataDialog(_data.Uid, 0, NpcType.NONE);
    }

    void ShowPost(GuildRoleConfig? post)
    {
        c_ige_role_bg.GameObject.SetActiveIfNeeded(post is not null);
        if (post is null) return;
        c_txt_role.Text = post.name;
        c_ige_role_bg.SetImage(IconManager.Instance.GetGuildRibbon(post.quality));
        c_ige_role_bg.RectTransform.Width = c_txt_role.RectTransform.PreferredWidth + RIBBON_ENDS;
    }

    /// <summary>The bubble hugs its text.</summary>
    void Say(string text)
    {
        var (bubble, label) = (c_ige_contentarea.RectTransform, c_txt_content.RectTransform);
        // The text goes in first, since both preferred sizes are measured from it.
        c_txt_content.Text = text;
        // With a text 150 wide and an ExtraSize.X of -20, the bubble becomes 151 + 20 = 171 wide.
        // A text of 600 is held at 400 + 20.
        bubble.Width = float.Min(label.PreferredWidth + 1, WIDEST_TEXT) - label.ExtraSize.X;
        // Measured after the width is set, because wrapped text grows taller as it gets narrower.
        bubble.Height = float.Max(label.PreferredHeight, LEAST_TEXT_HEIGHT) - label.ExtraSize.Y;
    }
}

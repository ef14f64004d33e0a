using System.Globalization;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

/// <summary>The one channel that a player has: his guild's.</summary>
static class Chat
{
    const int PAGE = 20, PAUSE = 2, EMOTES = 20;

    /// <summary>Answers how many seconds he must still wait; then nothing was said.</summary>
    [Answers(ServerApi.SERVER_API_CHAT_MESSAGE_SEND)]
    static int Send(Player player, Form form)
    {
        var (guild, content, state) = (Channel(player, form), Content(form.Text("message")), player.State<GuildState>());
        if (state.Last_Line + PAUSE - Clock.Now is > 0 and <= PAUSE and var seconds) return seconds;
        state.Last_Line = Clock.Now;
        guild.Say(player, content);
        GuildTalk.Hear(player);
        return 0;
    }

    /// <summary>After a line that he knows come all newer ones, or a gap would remain.</summary>
    [Answers(ServerApi.SERVER_API_CHAT_MESSAGE_GET)]
    static MsgChatChannelMessageList Newest(Player player, Form form)
    {
        var known = form.Long("end_idx", 0);
        return new() { list = Channel(player, form).Lines(known == 0 ? PAGE : Guild.KEPT_LINES, after: known) };
    }

    [Answers(ServerApi.SERVER_API_CHAT_MESSAGE_GET_OLD)]
    static MsgChatChannelMessageList Older(Player player, Form form) =>
        new() { list = Channel(player, form).Lines(form.Int("count", 1, PAGE), before: form.Long("end_idx", 0)) };

    /// <summary>Only the townsfolk's lines are known in both languages.</summary>
    [Answers(ServerApi.SERVER_API_CHAT_TRANSLATE_MESSAGE)]
    static MsgTranslateTextResult Translate(Player player, Form form) => FolkLineRow.Saying(form.Text("message")) is { } line
        ? new() { translatedText = form.Int("targetLangType") == (int)LanguageType.DE ? line.de : line.en }
        : new() { resultCode = (int)ResultCode.TranslateFail };

    static Guild Channel(Player player, Form form)
    {
        var guild = Guild.Needed(player);
        return form.Int("type") == (int)ChatChannelType.MulitUser && form.Id("channel_id") == guild.Id ? guild : throw Invalid();
    }

    /// <summary>A text or an emote. Any other kind would forge a system line.</summary>
    static string Content(string message) => message switch
    {
        ['1', .. var typed] when ForeignText.Clean(typed) is not "" and var text && TextWidth.Of(text) <= GuildConst.GUILD_CHAT_LENGTH_LIMIT => "1" + Words.Mask(text),
        ['2', .. var digits] when int.TryParse(digits, NumberStyles.None, CultureInfo.InvariantCulture, out var emote) && emote is >= 1 and <= EMOTES =>
            "2" + Thing.Text(emote),
        _ => throw Invalid(),
    };

    static ResultCodeException Invalid() => new(ResultCode.InvalidParam);
}

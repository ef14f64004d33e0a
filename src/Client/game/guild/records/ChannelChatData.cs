using System;
using System.Globalization;
using System.Text.RegularExpressions;
using Corvel;
using ProtobufLibrary;
using ServerCommon;

/// <summary>A line of the chat. On the wire its first digit tells its kind.</summary>
public sealed partial class ChannelChatData : IComparable<ChannelChatData>
{
    public ChannelChatData(MsgChatChannelMessage msg)
    {
        if (msg.content == "") return;
        (Idx, Uid, Name, Face, Guild_Role, Time, Content) = (msg.idx, msg.uid, msg.name, msg.face, msg.guild_role, msg.timestamp, msg.content);
        if (!char.IsAsciiDigit(Content[0])) return;
        (ChatContentType, Content) = ((ChatContentType)(Content[0] - '0'), Content[1..]);
        if (ChatContentType == ChatContentType.FACE) Emote_Index = NumberIn(Content) ?? 0;
        if (ChatContentType == ChatContentType.SYSTEM_MESSAGE) Content = SystemText(Content.Split('#'));
    }

    /// <summary>Rises with time; 0 for a line without content.</summary>
    public long Idx { get; }
    public string Uid { get; } = "";
    public string Name { get; } = "";
    public string Face { get; } = "";
    public GuildRole Guild_Role { get; }
    public string Content { get; private set; } = "";
    public ChatContentType ChatContentType { get; }
    public int Time { get; }
    public int Emote_Index { get; }
    public bool Had_Translate { get; private set; }

    [GeneratedRegex(@"\{param([0-9]{1,2})\}")]
    private static partial Regex Placeholder { get; }

    public bool IsSelf() => Uid == User.Instance.Uid;

    /// <summary>A line that is in his language already stays as it is.</summary>
    public void AddTranslate(string text)
    {
        if (!Had_Translate) (Content, Had_Translate) = (text == Content ? text : $"{Content}\n\n{text}", true);
    }

    public int CompareTo(ChannelChatData? other) => Nullable.Compare(Idx, other?.Idx);

    static int? NumberIn(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : null;

    /// <summary>A key and its parameters. They are filled in one pass, for a name may look like a placeholder.</summary>
    static string SystemText(string[] parts)
    {
        var (key, values) = (parts[0], parts[1..]);
        if (values.Length > 0 && key == "GUILD_MESG_CHANGE_ROLE") (values[0], values[^1]) = (Post(values[0]), Post(values[^1]));
        if (values.Length > 0 && key == "GUILD_MSG_REQUEST_ACCELERATE" && NumberIn(values[^1]) is { } kind) values[^1] = Lang.Get($"{(GuildAccelerateType)kind}");
        return Placeholder.Replace(Lang.Get(key), x => NumberIn(x.Groups[1].Value) is { } i && i < values.Length ? values[i] : x.Value);
    }

    static string Post(string text) => NumberIn(text) is { } role && GuildRoleConfig.Get(role) is { } row ? row.name : text;
}

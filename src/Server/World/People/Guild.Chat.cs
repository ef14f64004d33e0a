using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using ProtobufLibrary;
using ServerCommon;

namespace Server;

// What is said in a guild. The first digit of a line is its ChatContentType.
public sealed partial class Guild
{
    public const int KEPT_LINES = 200;

    /// <summary>A system line: each reader's client fills "{param0}" and so on into the text of this key.</summary>
    public void Announce([TextKey] string text_key, params IEnumerable<object> parameters) =>
        Write(new() { content = "3" + string.Join('#', parameters.Select(x => string.Create(CultureInfo.InvariantCulture, $"{x}").Replace('#', ' ')).Prepend(text_key)) });

    /// <param name="content">"1" and a text, or "2" and the number of an emote.</param>
    public void Say(Player member, string content) =>
        Write(new() { uid = member.Uid, name = member.Name, face = member.Face, guild_role = RoleOf(member), content = content });

    /// <summary>The newest lines between two indexes, which are left out; the oldest first.</summary>
    public List<MsgChatChannelMessage> Lines(int count, long after = 0, long before = long.MaxValue)
    {
        const string READ = "SELECT idx, uid, name, face, role, content, sent FROM guild_lines WHERE guild = ?1 AND idx > ?2 AND idx < ?3 ORDER BY idx DESC LIMIT ?4";
        var lines = Data.All(READ, x => new MsgChatChannelMessage
        {
            idx = x.GetInt64(0),
            uid = x.GetString(1),
            name = x.GetString(2),
            face = x.GetString(3),
            guild_role = (GuildRole)x.GetInt32(4),
            content = x.GetString(5),
            timestamp = x.GetInt32(6),
            guild_name = Name,
        }, Id, after, before, count);
        lines.Reverse();
        return lines;
    }

    void Write(MsgChatChannelMessage line)
    {
        const string ADD = "INSERT INTO guild_lines (guild, uid, name, face, role, content, sent) VALUES (?1, ?2, ?3, ?4, ?5, ?6, ?7) RETURNING idx";
        const string TRIM = "DELETE FROM guild_lines WHERE guild = ?1 AND idx <= (SELECT idx FROM guild_lines WHERE guild = ?1 ORDER BY idx DESC LIMIT 1 OFFSET ?2)";
        (line.timestamp, line.guild_name) = (Clock.Now, Name);
        line.idx = Data.Number(ADD, Id, line.uid, line.name, line.face, (int)line.guild_role, line.content, line.timestamp);
        Data.Run(TRIM, Id, KEPT_LINES);
        Push(ProcDefination.ChatMessage, new MsgChatChannelChanged { channel_id = Guild_Id, type = ChatChannelType.MulitUser, message = line });
    }
}

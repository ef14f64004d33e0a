/*
 * Holds the values of one guild as the server last sent them. Unpack replaces them all and notes
 * the time, by which IsOverdate tells when they are too old. The smaller update methods change
 * single values between two fills and leave that time alone. The texts and the member limit are
 * worked out on each read, so they follow the present values.
 */
using System;
using System.Buffers.Text;
using System.Text;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>A guild, the player's own or another. It is filled anew in place, so whoever holds it sees the new values.</summary>
public sealed class GuildData
{
    /// <summary>
    /// Counted in the unit of TimeUtil.Now. A guild filled at 1000 is still good at 1300 and
    /// overdue from 1301.
    /// </summary>
    const int DATA_OVERDATE_TIME = 300;

    /// <summary>
    /// Set by Unpack alone, so a single updated value does not make the rest count as fresh.
    /// </summary>
    int _fill_time;

    public GuildData(MsgGuild msg) => Unpack(msg);

    public string Guild_Id { get; private set; } = "";
    /// <summary>The number by which others find it.</summary>
    public int Idx { get; private set; }
    public int Level { get; private set; }
    /// <summary>Within the level.</summary>
    public int Exp { get; private set; }
    public string Name { get; private set; } = "";
    public string Announcement { get; private set; } = "";
    public GuildJoinStrategy Join_Strategy { get; private set; }
    public int Join_Require_Level { get; private set; }
    public int Member_Count { get; private set; }
    public int Icon { get; private set; }
    /// <summary>When its paid recommendation ends.</summary>
    public int Recommend_Bread_Overdate { get; private set; }
    public long Fight_Power { get; private set; }
    public int Rank { get; private set; }

    /// <summary>
    /// 0 when the config has no row for the level.
    /// </summary>
    public int Max_Member => GuildLevelConfig.Get(Level)?.max_member ?? 0;
    public string Number_Text => Lang.Get("GUILD_ID", "{id}", $"{Idx}");
    /// <summary>
    /// The limit is added after the translated part, which holds only the current number.
    /// </summary>
    public string Members_Text => $"{Lang.Get("GUILD_MEMBER_NUM", "{current_num}", Member_Count)}/{Max_Member}";

    public void Unpack(MsgGuild msg)
    {
        (Guild_Id, Idx, Level, Exp, Name, Icon) = (msg.guild_id, msg.idx, msg.level, msg.exp, msg.name, msg.icon);
        (Join_Strategy, Join_Require_Level, Member_Count) = (msg.join_strategy, msg.join_require_level, msg.member_count);
        (Recommend_Bread_Overdate, Fight_Power, Rank) = (msg.recommend_bread_overdate, msg.fight_power, msg.rank);
        // Read tries Base64 first, then a leading '#', and otherwise keeps the text. A key can't
        // be taken for Base64, for '#' is not in its alphabet.
        Announcement = Read(msg.announcement);
        _fill_time = TimeUtil.Now;
    }

    /// <summary>What players write is encoded. The townsfolk's is the key of a text.</summary>
    static string Read(string sent) =>
        Base64.IsValid(sent) ? Encoding.UTF8.GetString(Convert.FromBase64String(sent)) : sent.StartsWith('#') ? Lang.Get(sent[1..]) : sent;

    public bool IsOverdate() => _fill_time + DATA_OVERDATE_TIME < TimeUtil.Now;

    public void UpdateJoinStrategy(GuildJoinStrategy strategy, int require_level) => (Join_Strategy, Join_Require_Level) = (strategy, require_level);

    /// <summary>
    /// The text is stored as given, without Read, so it must be plain and not the encoded form.
    /// </summary>
    public void UpdateAnnounce(string text) => Announcement = text;

    public void UpdateRecommendSpreadTime(int time) => Recommend_Bread_Overdate = time;

    public void UpdateNameAndIcon(string name, int icon) => (Name, Icon) = (name, icon);

    /// <summary>
    /// Experience comes first, then level. Both are int, so the compiler won't notice if a caller
    /// swaps them.
    /// </summary>
    public void SetExpAndLevel(int exp, int level) => (Exp, Level) = (exp, level);

    /// <summary>
    /// Unlike Unpack, which also sets the count, this one raises an event. The count is stored
    /// first, so listeners read the new value.
    /// </summary>
    public void UpdateMemberCount(int count)
    {
        Member_Count = count;
        ClientEventManager.Instance.Update(ClientEventDef.USER_GUILD_MEMBER_COUNT_CHANGE);
    }
}

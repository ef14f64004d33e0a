/*
 * Draws the chat entry at an index as a system message, the player's own line or somebody else's,
 * with the parts that don't apply emptied or hidden. A cell may serve one index after another, so
 * ScrollCellIndex sets each part anew. The two sides are drawn before the cell's height is taken,
 * because UpdateView works out their Height.
 */
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>A line of the chat, below the time if another minute has begun. It is as tall as it needs to be.</summary>
public sealed class GuildChatItemUITpl : GuildChatItemUITplGen, IIndexCell
{
    const float GAP = 5;

    GuildChatInfoUITpl _mine = null!, _other = null!;

    public void ScrollCellIndex(int index)
    {
        var lines = GuildManager.Instance.All_Chat_Datas_List;
        // An index past the end leaves the cell as it was.
        if (index >= lines.Count) return;
        var line = lines[index];
        var is_system = line.ChatContentType == ChatContentType.SYSTEM_MESSAGE;
        // Integer division compares whole minutes: with 60 seconds to one, a line at 120 after one
        // at 119 shows its time, but one at 179 after 120 does not.
        c_txt_time.Text = index > 0 && lines[index - 1].Time / TimeUtil.MINUTE_SECOND == line.Time / TimeUtil.MINUTE_SECOND ? "" : TimeText(line.Time);
        c_txt_sys_message.Text = is_system ? line.Content : "";
        _mine.UpdateView(!is_system && line.IsSelf() ? line : null);
        _other.UpdateView(!is_system && !line.IsSelf() ? line : null);
        var top = c_txt_time.Text == "" ? 0 : c_txt_time.RectTransform.Height + GAP;
        c_obj_root.AnchoredPosition = new(0, -top);
        var item = Get<LayoutItem>()!;
        // A time 20 high puts top at 25, and a side 90 high then makes the cell 115.
        item.MinHeight = item.PreferredHeight = top + (is_system ? c_txt_sys_message.RectTransform.PreferredHeight + GAP : (line.IsSelf() ? _mine : _other).Height);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _mine = c_obj_normal_chat_mine.GameObject.AddComponentIfNeeded<GuildChatInfoUITpl>();
        _other = c_obj_normal_chat_other.GameObject.AddComponentIfNeeded<GuildChatInfoUITpl>();
    }

    static string TimeText(int time) => TimeUtil.Shown(time, TimeUtil.IsSameDay(time, TimeUtil.Now) ? "HH:mm" : "yyyy-MM-dd HH:mm");
}

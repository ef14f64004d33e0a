/*
 * Draws one help request as a row of the scroll list and passes a tap on its help button to
 * GuildManager.HandleAccelerate. ScrollCellContent fills the whole row and remembers the record.
 * After that EachFrame touches only the remaining time, through DrawTime. When an update event
 * brings a record with the same key, the row is filled again in place, so the list need not be
 * rebuilt.
 */
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>One request: who asks, for what, and how many have helped.</summary>
public sealed class GuildAccelerateListUITpl : GuildAccelerateListUITplGen, ICell<GuildAccelerateData>
{
    const int MOST = GuildConst.GUILD_ACCELERATE_MAX_HELP_MAN, MINUTE = 60;

    GuildAccelerateData? _data;
    /// <summary>
    /// The minute count the label shows now. -1 stands for a blank label, and int.MinValue for a
    /// newly filled row, which no real count equals, so the first DrawTime after a fill writes the
    /// text.
    /// </summary>
    int _shown_minutes;

    public void ScrollCellContent(GuildAccelerateData? record)
    {
        if (record is null) return;
        (_data, _shown_minutes, GameObject.Name) = (record, int.MinValue, "Request_" + record.Key);
        c_image_myself.GameObject.SetActiveIfNeeded(record.IsSelf());
        c_image_helped.GameObject.SetActiveIfNeeded(!record.CanHelp());
        c_ige_progress.FillAmount = (float)record.Progress / MOST;
        c_text_progress.Text = $"{record.Progress}/{MOST}";
        (c_text_name.Text, c_text_type.Text) = (record.Name, Lang.Get(record.Accelerate_Type.ToString()));
        c_ige_icon.Get<Image>().SetImage(IconManager.Instance.GetGuildAccelerateIcon(record.Accelerate_Type));
        c_button_helpother.GameObject.SetActiveIfNeeded(record.WantsHelp);
        // A full request keeps its button in sight for whoever has not helped, but it can't be
        // used.
        UIGray.SetUsable(c_button_helpother, !record.ArriveMaxProgress());
        c_ige_reddot.GameObject.SetActiveIfNeeded(!record.ArriveMaxProgress());
        DrawTime(record);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        ListenWhileEnabled(ClientEventDef.USER_GUILD_UPDATE_ACCELERATE_SHOW_INFO, helped =>
        {
            // The event reaches the other enabled rows too, so each compares keys and skips a
            // record that is not its own.
            if (helped is GuildAccelerateData record && record.Key == _data?.Key) ScrollCellContent(record);
        });
    }

    protected override void EachFrame()
    {
        if (_data is not null) DrawTime(_data);
    }

    protected override void _OnClickButton_HelpOther()
    {
        if (_data is null) return;
        PlayClick();
        GuildManager.Instance.HandleAccelerate(_data);
    }

    void DrawTime(GuildAccelerateData record)
    {
        var left = record.Level_Up_Finsh_Time - TimeUtil.Now;
        // Whole minutes, rounded down: 3700 seconds left give 61, shown as 01:01, and 59 seconds
        // give 0, shown as 00:00. At 0 seconds or less it is -1 and the label goes blank.
        var minutes = left < 1 ? -1 : left / MINUTE;
        // This runs each frame, so the text is built only when the minute differs from the one on
        // show.
        if (minutes != _shown_minutes) c_text_finshtime.Text = (_shown_minutes = minutes) < 0 ? "" : Clock(minutes);

        static string Clock(int minutes) => $"{minutes / MINUTE:00}:{minutes % MINUTE:00}{Lang.Get("HOUR")}";
    }
}

public sealed class GuildAccelerateListUITplPool : CellPool<GuildAccelerateListUITpl, GuildAccelerateListUITplPool>;

public sealed class GuildAccelerateListUITplPrefabSource : CellSource<GuildAccelerateListUITpl, GuildAccelerateListUITplPool, GuildAccelerateListUITplPrefabSource>;

/*
 * Draws the hall from the guild and bounty managers, and redraws the part that an event concerns.
 * ListenToChanges ties groups of events to draw methods, which read the current state and take
 * nothing from the event. UpdateView draws the whole page when it opens or the guild's data
 * changes. The bounty part also has a timer: WaitForBounty pulls new data at the next turning
 * point, and the answer comes back to UpdateBounty, which draws and waits again.
 */
using System;
using System.Linq;
using Corvel;
using ServerCommon;

// What the hall shows.
public sealed partial class MainPageGuildUITpl
{
    /// <summary>
    /// The timer's name, by which OnHide removes it.
    /// </summary>
    const string BOUNTY_REFRESH = "BOUNTY_REFRESH";
    const int FREE_CHALLENGES = 3;

    /// <summary>
    /// Called on each show, as these listeners last only while the page is shown.
    /// </summary>
    void ListenToChanges()
    {
        Listen(UpdateView, ClientEventDef.USER_GUILD_INFO_CHANGE);
        Listen(DrawStanding, ClientEventDef.USER_GUILD_MEMBER_COUNT_CHANGE, ClientEventDef.USER_GUILD_ROLE_CHANGE, ClientEventDef.USER_GUILD_EXP_CHANGE);
        Listen(DrawCounters, ClientEventDef.USER_GUILD_REQUEST_COUNT_CHANGE, ClientEventDef.USER_GUILD_BUY_TASK_REWARD_TIME,
            ClientEventDef.USER_GUILD_GET_TASK_REWARD, ClientEventDef.USER_GUILD_TASK_FINSH, ClientEventDef.USER_GUILD_ACCELERATE_VALID_COUNT_CHANGE,
            ClientEventDef.USER_GUILD_WELFARE_COUNT_CHANGE, ClientEventDef.USER_GUILD_BUY_SHOP_ITEM, ClientEventDef.USER_GUILD_REFRESH_SHOP,
            ClientEventDef.USER_GUILD_REFRESH_ALL_TASKS);
        Listen(DrawLastLine, ClientEventDef.RECIEVE_NEW_CHANNEL_CHAT);
        Listen(DrawBounty, ClientEventDef.REFRESH_BOUNTY_INFO_VIEW, ClientEventDef.FUNC_UNLOCK);
    }

    void Listen(Action draw, params ReadOnlySpan<string> event_keys)
    {
        foreach (var key in event_keys) ListenWhileShown(key, _ => draw());
    }

    void UpdateView()
    {
        // Without a guild there is nothing to draw, so the player is sent to the hero page. OnShow
        // looks at IsShow afterwards for this reason.
        if (Guilds.User_Guild is not { } guild)
        {
            MainUIScene.Instance?.ShowPage(FunctionType.HERO);
            return;
        }
        c_ige_guildicon.SetImage(IconManager.Instance.GetGuildHead(guild.Icon));
        (c_text_id.Text, c_txt_guildname.Text) = (guild.Number_Text, guild.Name);
        _announcement.Show(guild.Announcement);
        _menu.Hide();
        DrawStanding();
        DrawCounters();
        DrawLastLine();
        UpdateBounty();
    }

    void DrawStanding()
    {
        if (Guilds.User_Guild is not { } guild) return;
        // Null when no level follows; then the bar is full and the text ends in "max".
        var next = GuildLevelConfig.Get(guild.Level + 1);
        c_text_rank.Text = Lang.Get("GUILD_RANK", "{rank}", GuildRoleConfig.Get((int)Guilds.Role)?.name);
        (c_text_number.Text, c_text_level.Text) = (guild.Members_Text, $"LV.{guild.Level}");
        c_text_expprogress.Text = next is null ? $"{NumberText.Of(guild.Exp)}/max" : $"{NumberText.Of(guild.Exp)}/{NumberText.Of(next.exp)}";
        // 300 of 1200 fills 0.25. The cast keeps an integer division from cutting that to 0.
        c_ige_levelprogress.FillAmount = next is null ? 1 : (float)guild.Exp / next.exp;
    }

    void DrawCounters()
    {
        c_ige_reddothandleapply.Enabled = c_ige_reddotmanage.Enabled = Guilds.Guild_Be_Requested_Count > 0;
        // Counts down: with 10 tasks in the week and 4 rewarded it shows 6/10.
        c_text_guildtask_btnshow.Text = $"{Guilds.Week_Task_Sum_Times - Guilds.Week_Reward_Task_Times}/{Guilds.Week_Task_Sum_Times}";
        c_text_guildhelp_btnshow.Text = $"{Guilds.Guild_Accelerate_Count}";
        c_text_guildwelfare_btnshow.Text = Lang.Get("GUILD_WELFARE_COUNT_SHOW", "{param}", Guilds.Welfare_Can_Reward_Count);
        c_ige_reddottask.GameObject.SetActiveIfNeeded(Guilds.Show_Task_RedDot);
        c_ige_reddothelp.GameObject.SetActiveIfNeeded(Guilds.Show_Accelerate_Reddot);
        c_ige_reddotwelfare.GameObject.SetActiveIfNeeded(Guilds.Show_Welfare_Reddot);
        c_ige_reddotshop.GameObject.SetActiveIfNeeded(Guilds.ShowGuildShopReddot());
    }

    void DrawLastLine()
    {
        var line = Guilds.GetLastChatMsg();
        c_txt_messageface.GameObject.SetActiveIfNeeded(line?.ChatContentType == ChatContentType.FACE);
        // No line at all gives an empty text, and so does an emote, whose name and picture have
        // their own parts below.
        c_txt_message.Text = line?.ChatContentType switch
        {
            null or ChatContentType.FACE => "",
            ChatContentType.SYSTEM_MESSAGE => line.Content,
            _ => $"【{line.Name}】{line.Content.Split('\n')[0]}", // without a translation
        };
        // This also returns when there is no line, so line is not null from here on.
        if (line?.ChatContentType != ChatContentType.FACE) return;
        c_txt_messageface.Text = $"【{line.Name}】";
        c_ige_msg_fcae.SetImage(IconManager.Instance.GetEmoteIcon(line.Emote_Index));
    }

    /// <summary>A win whose award still waits has not been counted by the server.</summary>
    void DrawBounty()
    {
        var (bounty, is_open) = (BountyManager.Instance, FuncUnlockManager.Instance.IsOpen(FunctionType.BOUNTY));
        c_image_bounty_lock.GameObject.SetActiveIfNeeded(!is_open);
        c_ige_bounty_times_bg.GameObject.SetActiveIfNeeded(is_open);
        c_ige_reddotbounty.GameObject.SetActiveIfNeeded(bounty.ShowRedDot());
        // With 2 challenges and an award waiting it shows 1. At 0 it stays 0 instead of turning
        // negative.
        var left = Math.Max(0, bounty.Challenge_Num - (bounty.Can_Get_Reward is (true, true) ? 1 : 0));
        c_txt_bounty_times.Text = is_open ? $"{left}/{FREE_CHALLENGES}" : "";
    }

    /// <summary>For the hours of the hunt, and for new challenges.</summary>
    void WaitForBounty()
    {
        var bounty = BountyManager.Instance;
        int[] changes = [bounty.Start_Time, bounty.Finish_Time, bounty.Refresh_Time];
        // With Now at 100 and times of 80, 150 and 120, this is 120. When all three are past,
        // DefaultIfEmpty supplies 0, where Min alone would throw.
        var next = changes.Where(x => x >= TimeUtil.Now).DefaultIfEmpty().Min();
        // The answer to a pull may come after the page is hidden, and then 0 is passed instead of
        // a time.
        GameService.InsistAt(BOUNTY_REFRESH, IsShow() ? next : 0, () => bounty.PullBaseData(UpdateBounty));
    }

    /// <summary>
    /// Events that only change the picture go to DrawBounty. This one also sets the timer again,
    /// since a pull may have brought new times.
    /// </summary>
    void UpdateBounty()
    {
        DrawBounty();
        WaitForBounty();
    }
}

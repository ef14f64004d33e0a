/*
 * Draws a guild that can be joined, and sends the request to join or apply. UpdateView shows at
 * most one of the join button, the apply button and the applied note, from the guild's strategy,
 * the player's level and the manager's record of applications. GuildRow keeps the guild, and the
 * clicks and the event listener read it from there.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>A guild, and the way into it.</summary>
public sealed class GuildRecommendListUITpl : GuildRecommendListUITplGen
{
    GuildRow _row = null!;

    public void UpdateView(GuildData data)
    {
        SetVisible(true);
        _row.Show(data);
        var is_too_low = User.Instance.Level < data.Join_Require_Level;
        // Too low a level counts as a closed door, whatever the guild's strategy: at level 20 with
        // 30 required, neither button nor note shows, only the condition.
        var door = is_too_low ? GuildJoinStrategy.FORBID_JOIN : data.Join_Strategy;
        var has_applied = GuildManager.Instance.HasGuildApplyRecord(data.Guild_Id);
        c_text_condition.Text = $"{data.Join_Require_Level}{Lang.Get("LEVEL")}";
        c_text_condition.GameObject.SetActiveIfNeeded(is_too_low);
        c_btn_join.GameObject.SetActiveIfNeeded(door == GuildJoinStrategy.NONE);
        c_btn_application.GameObject.SetActiveIfNeeded(door == GuildJoinStrategy.NEED_APPLY && !has_applied);
        c_text_hasapplication.GameObject.SetActiveIfNeeded(door == GuildJoinStrategy.NEED_APPLY && has_applied);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _row = new(Get<UIBinder>()!);
    }

    protected override void WhenEnabled() => ListenWhileEnabled(ClientEventDef.USER_GUILD_APPLY_SUCCESS, data =>
    {
        // Other enabled rows hear the event too, so only a row with that guild redraws, to swap
        // its button for the note.
        if (_row.Guild is { } guild && guild.Guild_Id == data as string) UpdateView(guild);
    });

    protected override void _OnClickBtn_Join()
    {
        PlayClick();
        if (_row.Guild is not { } guild) return;
        if (guild.Member_Count >= guild.Max_Member) Prompt.AutoAlert(Lang.Get("GUILD_MEMBER_ARRIVE_MAX"));
        else GuildManager.Instance.RequestJoinGuild(guild.Guild_Id, false);
    }

    protected override void _OnClickBtn_Application()
    {
        PlayClick();
        if (_row.Guild is { } guild) GuildManager.Instance.RequestJoinGuild(guild.Guild_Id, true);
    }
}

public sealed class GuildRecommendListUITplPool : CellPool<GuildRecommendListUITpl, GuildRecommendListUITplPool>;

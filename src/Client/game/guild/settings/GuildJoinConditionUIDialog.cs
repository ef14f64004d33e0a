using System.Globalization;
using ServerCommon;
using UIBinderGenerator;

/// <summary>From which level others may join, and whether they must ask.</summary>
public sealed partial class GuildJoinConditionUIDialog : GuildJoinConditionUIDialogGen
{
    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        GuildForms.CloseWhenSaved(this);
        if (GuildManager.Instance.User_Guild is not { } guild) return;
        (c_input_level.Text, c_txt_announce.Text) = ($"{guild.Join_Require_Level}", guild.Announcement);
        c_toggle_apply.SetQuietly(guild.Join_Strategy == GuildJoinStrategy.NEED_APPLY);
    }

    protected override void _OnClickButton_Save()
    {
        PlayClick();
        var typed = c_input_level.Text == "" ? 0 : int.TryParse(c_input_level.Text, CultureInfo.InvariantCulture, out var number) ? number : int.MaxValue;
        var (strategy, level) = (c_toggle_apply.On ? GuildJoinStrategy.NEED_APPLY : GuildJoinStrategy.NONE, int.Min(typed, UserLevelConfigManager.Instance.Max_Level));
        if (GuildManager.Instance.User_Guild is not { } guild || (strategy, level) == (guild.Join_Strategy, guild.Join_Require_Level)) CloseDialog();
        else GuildManager.Instance.UpdateGuildJoinStrategy(strategy, level);
    }
}

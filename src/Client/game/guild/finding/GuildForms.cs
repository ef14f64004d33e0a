using Corvel;
using Engine;

/// <summary>What the guild's windows check before they ask the server. A no is told to the player.</summary>
static class GuildForms
{
    public static bool IsFilled(TextInput input)
    {
        if (string.IsNullOrWhiteSpace(input.Text)) Prompt.AutoAlert(Lang.Get("INPUT_CANT_EMPTY"));
        return !string.IsNullOrWhiteSpace(input.Text);
    }

    /// <summary>A pull tells of a change, too. It takes nobody's words away while he has a guild.</summary>
    public static void CloseWhenSaved(UIDialog window) => window.ListenWhileShown(ClientEventDef.USER_GUILD_INFO_CHANGE, pulled =>
    {
        if (pulled is null || !GuildManager.Instance.IfUserHasGuild()) window.CloseDialog();
    });
}

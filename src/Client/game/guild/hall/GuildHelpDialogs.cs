using Corvel;
using UIBinderGenerator;

public sealed class GuildHelpInfoUIDialog : GuildHelpInfoUIDialogGen
{
    public static GuildHelpInfoUIDialog? Instance => Single<GuildHelpInfoUIDialog>();
}

public sealed class GuildMemberHelpInfoUIDialog : GuildMemberHelpInfoUIDialogGen
{
    public static GuildMemberHelpInfoUIDialog? Instance => Single<GuildMemberHelpInfoUIDialog>();
}

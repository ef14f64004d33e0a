using Corvel;
using UIBinderGenerator;

public sealed class GuildHelpInfoUIDialog : GuildHelpInfoUIDialogGen
{
    public static GuildHelpInfoUIDialog? Instance => Single<GuildHelpInfoUIDialog>();

    protected override void _OnClickButton_close() => CloseDialog();
}

public sealed class GuildMemberHelpInfoUIDialog : GuildMemberHelpInfoUIDialogGen
{
    public static GuildMemberHelpInfoUIDialog? Instance => Single<GuildMemberHelpInfoUIDialog>();

    protected override void _OnClickButton_close() => CloseDialog();
}

using UIBinderGenerator;

public sealed partial class GuildHelpInfoUIDialog : GuildHelpInfoUIDialogGen;

public sealed partial class GuildMemberHelpInfoUIDialog : GuildMemberHelpInfoUIDialogGen;

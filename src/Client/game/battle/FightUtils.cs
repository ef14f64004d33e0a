using ServerCommon;

public static class FightUtils
{
    /// <summary>What the reports on play call a mode.</summary>
    public static string FightModuleTypeToString(ModuleType module_type) =>
        module_type == ModuleType.FB ? "adventure" : module_type.ToString().ToLowerInvariant();
}

using Engine;

namespace Corvel.Hotfix;

/// <summary>Puts a downloaded code patch in place of the running code.</summary>
public interface IHotfixAdaptor
{
    bool Patch(string version, string patch_zip, string? patch_dir);

    /// <summary>Of the code that runs.</summary>
    string GetVersion();
}

/// <summary>The one door to the machine's patcher. A desktop has none: the program brings its code itself.</summary>
public static class HotfixComponent
{
    public static IHotfixAdaptor? _ADAPTOR => PlatformHelper.Patcher;

    public static bool Patch(string version, string patch_zip, string? patch_dir) => _ADAPTOR?.Patch(version, patch_zip, patch_dir) ?? false;

    public static string GetVersion() => _ADAPTOR?.GetVersion() is { } version && !string.IsNullOrWhiteSpace(version) ? version : Device.Facts.AppVersion;
}

using System.IO;

namespace Packer;

/// <summary>What all work trees of one repository have in common.</summary>
public static class Repository
{
    /// <summary>The packer's cache inside git's own folder; null for sources that came without git.</summary>
    public static string? CacheOf(string root) => GitFolder(root) is { } git ? Path.Combine(git, "packer") : null;

    /// <summary>In a further work tree ".git" is a file that names a folder, in which "commondir" names the shared one.</summary>
    static string? GitFolder(string root)
    {
        string git = Path.Combine(root, ".git");
        if (File.Exists(git)) git = Path.GetFullPath(File.ReadAllText(git).Replace("gitdir:", "").Trim(), root);
        string common = Path.Combine(git, "commondir");
        if (File.Exists(common)) git = Path.GetFullPath(File.ReadAllText(common).Trim(), git);
        return Directory.Exists(git) ? git : null;
    }
}

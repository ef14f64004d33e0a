using System;
using System.IO;

namespace Sprigchest;

/// <summary>Where the packs stand: beside the program, or where the build leaves them.</summary>
static class Packs
{
    public static string Folder
    {
        get
        {
            for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
                foreach (var name in (string[])["packs", "artifacts/packs"])
                    if (File.Exists(Path.Combine(at.FullName, name, "AssetsBundle"))) return Path.Combine(at.FullName, name);
            throw new FileNotFoundException($"The game's pictures, sounds and texts are missing: there is no folder \"packs\" beside {AppContext.BaseDirectory}");
        }
    }
}

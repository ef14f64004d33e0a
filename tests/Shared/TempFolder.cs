using System;
using System.IO;

namespace Testing;

/// <summary>A folder that outlives an app, for tests of a second start.</summary>
public sealed class TempFolder : IDisposable
{
    readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("sprigchest-data-");

    public string Path => _folder.FullName;

    public void Dispose() => _folder.Delete(recursive: true);
}

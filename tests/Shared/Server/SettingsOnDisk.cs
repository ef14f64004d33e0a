using System.IO;

namespace Testing;

public static class SettingsOnDisk
{
    /// <summary>In one step: a running server never finds the file half written.</summary>
    public static void Replace(string folder, string json)
    {
        var file = Path.Combine(folder, "server.json");
        File.WriteAllText(file + ".new", json);
        File.Move(file + ".new", file, overwrite: true);
    }
}

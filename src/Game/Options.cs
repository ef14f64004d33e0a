using System;
using System.IO;

namespace Sprigchest;

/// <summary>What the command line says.</summary>
sealed record Options(string Data, string? Server, string? Shot)
{
    public const string Usage = "./play [--server ADDRESS] [--data FOLDER] [--shot FILE]";

    /// <summary>Null when it cannot be understood.</summary>
    public static Options? Read(string[] args)
    {
        var options = new Options(Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "sprigchest"), null, null);
        if (args.Length % 2 != 0) return null;
        for (var i = 0; i < args.Length; i += 2)
        {
            var changed = args[i] switch
            {
                "--data" => options with { Data = Path.GetFullPath(args[i + 1]) },
                "--server" => options with { Server = args[i + 1] },
                "--shot" => options with { Shot = Path.GetFullPath(args[i + 1]) },
                _ => null,
            };
            if (changed is null) return null;
            options = changed;
        }
        return options;
    }
}

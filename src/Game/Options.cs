/*
 * Turns the command line into one record, or into null when it cannot be understood. Arguments are
 * taken as pairs of name and value; each pair copies the record with one value changed, so a
 * repeated name keeps its last value. The folder for a grown game is worked out after the last
 * pair, so the order of the pairs does not matter.
 */
using System;
using System.Globalization;
using System.IO;

namespace Sprigchest;

/// <summary>What the command line says.</summary>
sealed record Options(string Data, string? Server, string? Shot, double Grown = 0)
{
    public const string Usage = "./play [--server ADDRESS | --grown DAYS] [--data FOLDER] [--shot FILE]";

    const double MOST_DAYS = 3650;

    /// <summary>Null when it cannot be understood.</summary>
    public static Options? Read(string[] args)
    {
        // DoNotVerify gives the path even where that folder does not exist yet; otherwise the
        // result would be empty and the data would land in the working directory.
        var options = new Options(Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "sprigchest"), null, null);
        if (args.Length % 2 != 0) return null;
        for (var i = 0; i < args.Length; i += 2)
        {
            var changed = args[i] switch
            {
                "--data" => options with { Data = Path.GetFullPath(args[i + 1]) },
                "--server" => options with { Server = args[i + 1] },
                "--shot" => options with { Shot = Path.GetFullPath(args[i + 1]) },
                "--grown" when double.TryParse(args[i + 1], CultureInfo.InvariantCulture, out var days) && days is > 0 and <= MOST_DAYS
                    => options with { Grown = days },
                _ => null,
            };
            if (changed is null) return null;
            options = changed;
        }
        // Zero can only mean that --grown was not given, as the loop accepts no zero.
        if (options.Grown == 0) return options;
        // beside the player's own folder, never in it
        var folder = FormattableString.Invariant($"{Path.TrimEndingDirectorySeparator(options.Data)}-grown-{options.Grown}");
        // With --data /a/b/ --grown 30 the folder is /a/b-grown-30.
        return options.Server is null ? options with { Data = folder } : null;
    }
}

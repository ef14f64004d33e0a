using System;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Packer;

/// <summary>Makes an update: all packs in a folder of their version, and last the offer, so that nobody is offered half of one.</summary>
public sealed partial class Publishing(Packing packing, string folder)
{
    const int Parts = 7;

    string OfferFile => Path.Combine(folder, "offer.json");

    /// <param name="code">The file of a code patch, or null for none.</param>
    public Report Run(string version, string? code = null)
    {
        var report = new Report();
        report.Try(() => Check(version, code));
        if (report.Faults.Count > 0) return report;
        string into = Path.Combine(folder, version);
        report = packing.Run(into, version);
        if (report.Faults.Count > 0) return report;
        var offer = new JsonObject { ["version"] = version };
        if (code is not null)
        {
            byte[] patch = File.ReadAllBytes(code);
            Whole.Write(Path.Combine(into, "patch.bin"), patch);
            (offer["length"], offer["md5"]) = (patch.Length, Convert.ToHexString(MD5.HashData(patch)));
        }
        Whole.Write(OfferFile, JsonSerializer.SerializeToUtf8Bytes(offer));
        return report;
    }

    void Check(string version, string? code)
    {
        if (Numbers(version) is null) throw new FaultException(version, 0, $"a version is up to {Parts} numbers with points between them, such as 1.0.1");
        if (!IsAbove(version, packing.Version)) throw new FaultException(version, 0, $"an update must be above the shipped version, {packing.Version}");
        if (LastOffer() is { } last && !IsAbove(version, last)) throw new FaultException(version, 0, $"an update must be above the last offer, {last}");
        if (code is not null && new FileInfo(code) is not { Exists: true, Length: > 0 }) throw new FaultException(code, 0, "the code patch is missing or empty");
    }

    /// <summary>Players may have the version that a broken offer named, so nothing is published over one.</summary>
    string? LastOffer()
    {
        try
        {
            return File.Exists(OfferFile) ? (JsonNode.Parse(File.ReadAllText(OfferFile)) as JsonObject)?["version"]?.ToString() : null;
        }
        catch (JsonException e)
        {
            throw new FaultException(OfferFile, 0, $"the last offer cannot be read; mend or delete it. {e.Message}");
        }
    }

    static bool IsAbove(string version, string other) => Numbers(version).AsSpan().SequenceCompareTo(Numbers(other)) > 0;

    /// <summary>As the game compares them: "1.2" is "1.2.0".</summary>
    static int[]? Numbers(string version) => Dotted().IsMatch(version)
        ? [.. version.Split('.').Select(x => int.Parse(x, CultureInfo.InvariantCulture)).Concat(new int[Parts]).Take(Parts)]
        : null;

    [GeneratedRegex(@"^[0-9]{1,9}(\.[0-9]{1,9}){0,6}\z")]
    private static partial Regex Dotted();
}

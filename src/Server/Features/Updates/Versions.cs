using System;
using System.IO;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Server;

/// <summary>The version service, which speaks JSON: asked before anybody signs in.</summary>
static partial class Versions
{
    const string VERSION = "/check_version.php", UPGRADE = "/check_force_upgrade.php";

    /// <summary>What <c>./update</c> writes last. Length and checksum are those of a code patch, if there is one.</summary>
    sealed record Offer(string? version, int length = 0, string? md5 = null);

    public static bool Knows(string path) => path is VERSION or UPGRADE;

    public static object Answer(LocalServer server, string path, Form form) => path == VERSION ? Version(server) : Upgrade(server.Settings.Now, form.Id("version"));

    /// <summary>One reply serves the check for packs and the check for code. Blanks mean that there is nothing to fetch.</summary>
    static object Version(LocalServer server)
    {
        if (ReadOffer(server) is not { } offer) return new { version = "", patch_url = "", url = "", length = "", md5 = "" };
        var patch_url = server.Settings.Now.patch_url is { Length: > 0 } elsewhere ? elsewhere.TrimEnd('/') : server.Address + PatchFiles.PATH;
        return offer is { length: > 0, md5.Length: > 0 }
            ? new { offer.version, patch_url, url = $"{patch_url}/{offer.version}/patch.bin", offer.length, offer.md5 }
            : new { offer.version, patch_url, url = "", length = "", md5 = "" };
    }

    static object Upgrade(Settings settings, long build)
    {
        var is_too_old = settings.upgrade_url != "" && (settings.least_version == 0 || build < settings.least_version);
        return new { need_upgrade = is_too_old ? 1 : 0, settings.upgrade_url };
    }

    /// <summary>A broken offer is none: it must not keep anybody from playing.</summary>
    static Offer? ReadOffer(LocalServer server)
    {
        var file = Path.Combine(PatchFiles.FolderOf(server), "offer.json");
        try
        {
            if (!File.Exists(file)) return null;
            if (JsonSerializer.Deserialize<Offer>(File.ReadAllText(file)) is { version: { } version } offer && Dotted().IsMatch(version)) return offer;
            server.LogOnce($"\"{file}\" names no version, so no update is offered.");
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            server.LogOnce($"\"{file}\" can't be read, so no update is offered: {e.Message}");
        }
        return null;
    }

    [GeneratedRegex(@"^[0-9]+(\.[0-9]+)*\z")]
    private static partial Regex Dotted();
}

using System;
using System.Collections.Generic;
using System.IO;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Engine;

namespace Corvel;

/// <summary>A setting that the game can't run with. The message is for the player.</summary>
public sealed class SettingsException(string message) : Exception(message);

/// <summary>
/// Addresses and keys out of "settings.json": the one beside the program, and the player's own in the data folder, which
/// wins. The keys of the encrypted store are drawn on the first start and stand only in the player's own.
/// </summary>
public static partial class Settings
{
    const string FILE = "settings.json";
    const string LETTERS = "0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ";

    static readonly Dictionary<string, string> _values = [];

    static Settings() => FreshStart.Join(() =>
    {
        _values.Clear();
        Joined = "";
    });

    /// <summary>
    /// What belongs to the server that the player has joined stands in this folder of his data: its updates, and his key there. Empty at home,
    /// which no other server may change.
    /// </summary>
    public static string Joined { get; private set; } = "";

    public static string requestUrl => Of(nameof(requestUrl));
    public static string checkVersionUrl => Of(nameof(checkVersionUrl));
    public static string checkForceUpgradeUrl => Of(nameof(checkForceUpgradeUrl));
    /// <summary>Where players can rate the game. Empty: nobody is asked to.</summary>
    public static string ratingUrl => Of(nameof(ratingUrl));
    /// <summary>Where the survey reports its rewards while the game runs against the review server.</summary>
    public static string reviewSurveyUrl => Of(nameof(reviewSurveyUrl));
    /// <summary>Where a store reports purchases and subscriptions then.</summary>
    public static string reviewPayNotifyUrl => Of(nameof(reviewPayNotifyUrl));
    public static string reviewSubscriptionNotifyUrl => Of(nameof(reviewSubscriptionNotifyUrl));
    internal static string sKey => Of(nameof(sKey));
    internal static string sIv => Of(nameof(sIv));

    /// <summary>No server is named: the program starts one and tells <see cref="UseServer"/>.</summary>
    public static bool NeedsOwnServer => requestUrl.Length == 0;

    /// <param name="server">The address behind "--server", which wins over both files.</param>
    public static void Load(string shipped_folder, string data_folder, string? server = null)
    {
        _values.Clear();
        Take(Read(Path.Combine(shipped_folder, FILE)));
        var own = OwnSettings(Path.Combine(data_folder, FILE));
        // another server brings its own version service
        if (Text(own, nameof(requestUrl)).Length > 0) _values.Clear();
        Take(own);
        foreach (var name in new[] { nameof(requestUrl), nameof(checkVersionUrl), nameof(checkForceUpgradeUrl) })
            if (Of(name).Length > 0) _values[name] = Address(Of(name), $"\"{name}\" in {FILE}");
        if (server is not null) UseServer(Address(server, "--server"));
        else if (!NeedsOwnServer) AddVersionService();
        Joined = server is not null || Text(own, nameof(requestUrl)).Length > 0 ? FolderOf(new Uri(requestUrl)) : "";
    }

    /// <summary>Everything is asked of this address.</summary>
    public static void UseServer(string address)
    {
        _values[nameof(requestUrl)] = address.TrimEnd('/');
        _values.Remove(nameof(checkVersionUrl));
        _values.Remove(nameof(checkForceUpgradeUrl));
        AddVersionService();
    }

    static string FolderOf(Uri server)
    {
        var place = $"{(server.IsLoopback ? "localhost" : server.Host)}:{server.Port}{server.AbsolutePath}";
        return $"joined/{Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(place)))[..16]}/";
    }

    static void AddVersionService()
    {
        if (checkVersionUrl.Length == 0) _values[nameof(checkVersionUrl)] = requestUrl + "/check_version.php";
        if (checkForceUpgradeUrl.Length == 0) _values[nameof(checkForceUpgradeUrl)] = requestUrl + "/check_force_upgrade.php";
    }

    /// <summary>"host:port", or an http or https address.</summary>
    static string Address(string text, string setting)
    {
        var full = HostAndPort().IsMatch(text) ? "http://" + text : text;
        if (Uri.TryCreate(full, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttp || uri.Scheme == Uri.UriSchemeHttps)) return full.TrimEnd('/');
        throw new SettingsException($"{setting} must be host:port or an http or https address, not \"{text}\".");
    }

    [GeneratedRegex(@"^([\w.-]+|\[[0-9a-fA-F:.]+\]):\d{1,5}$")]
    private static partial Regex HostAndPort();

    static string Of(string name) => _values.GetValueOrDefault(name, "");

    static string Text(JsonObject values, string name) => values[name] is JsonValue value && value.TryGetValue(out string? text) ? text : "";

    static void Take(JsonObject? values)
    {
        if (values is null) return;
        foreach (var (name, _) in values)
            if (Text(values, name) is { Length: > 0 } text) _values[name] = text;
    }

    /// <summary>What the player wrote stays; keys are added where there are none.</summary>
    static JsonObject OwnSettings(string file)
    {
        var own = Read(file);
        var drawn = own is not null && own.ContainsKey(nameof(sKey));
        if (drawn && HasKeys(own!)) return own!;
        if (drawn || own is null && File.Exists(file))
        {
            SetAside(file);
            own = null;
        }
        own ??= [];
        own[nameof(sKey)] = RandomNumberGenerator.GetString(LETTERS, 32);
        own[nameof(sIv)] = Convert.ToBase64String(RandomNumberGenerator.GetBytes(16));
        Write(file, own);
        return own;
    }

    /// <summary>A key of 32 bytes and a vector of 16.</summary>
    static bool HasKeys(JsonObject own)
    {
        Span<byte> vector = stackalloc byte[32];
        return Encoding.UTF8.GetByteCount(Text(own, nameof(sKey))) == 32
            && Convert.TryFromBase64String(Text(own, nameof(sIv)), vector, out var length) && length == 16;
    }

    /// <summary>Null when it is missing or damaged.</summary>
    static JsonObject? Read(string file)
    {
        try
        {
            return File.Exists(file) ? JsonNode.Parse(File.ReadAllBytes(file)) as JsonObject : null;
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    static void SetAside(string file)
    {
        try
        {
            File.Move(file, file + ".damaged", overwrite: true);
            Log.Write(LogKind.Warning, $"{file} was damaged. It now stands beside itself as {FILE}.damaged, and a new one takes its place.");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Write(LogKind.Warning, $"{file} is damaged and cannot be replaced. {e.Message}");
        }
    }

    /// <summary>Only the owner may read it.</summary>
    static void Write(string file, JsonObject values)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            var beside = file + ".new";
            File.Delete(beside);
            var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
            if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            using (var stream = new FileStream(beside, options))
            using (var writer = new Utf8JsonWriter(stream, new JsonWriterOptions { Indented = true }))
                values.WriteTo(writer);
            File.Move(beside, file, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Write(LogKind.Warning, $"{file} cannot be written; what the game saves now is lost with the next start. {e.Message}");
        }
    }
}

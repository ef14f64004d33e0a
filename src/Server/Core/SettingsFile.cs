/*
 * Keeps the server's settings in memory and checks their file on each use. Now takes the lock,
 * then Read compares the file's write time and length with those of the last attempt and parses
 * the text only when they differ. On construction a missing file is written from the first
 * settings; one that vanishes later leaves the settings in memory untouched.
 */
using System;
using System.IO;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Threading;

namespace Server;

/// <summary>Reads the settings again when their file has changed. A broken file leaves the last good ones.</summary>
sealed class SettingsFile
{
    static readonly JsonSerializerOptions _json = new()
    {
        WriteIndented = true,
        RespectNullableAnnotations = true,
        AllowTrailingCommas = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        Converters = { new JsonStringEnumConverter() },
    };

    readonly Lock _lock = new();
    readonly string _file;
    readonly Action<string> _log;
    Settings _settings;
    (DateTime Time, long Length) _read;

    public SettingsFile(string folder, Settings first, Action<string> log)
    {
        _settings = first;
        _file = Path.Combine(folder, "server.json");
        _log = log;
        if (!File.Exists(_file)) File.WriteAllText(_file, JsonSerializer.Serialize(_settings, _json));
    }

    public Settings Now
    {
        get
        {
            lock (_lock) return Read();
        }
    }

    Settings Read()
    {
        var file = new FileInfo(_file);
        if (!file.Exists || (file.LastWriteTimeUtc, file.Length) == _read) return _settings;
        // Noted before the parse, so a broken file is logged once and not tried again until its
        // time or length changes.
        _read = (file.LastWriteTimeUtc, file.Length);
        try
        {
            // A file that holds only the JSON word null yields default settings, not an error.
            _settings = JsonSerializer.Deserialize<Settings>(File.ReadAllText(_file), _json) ?? new();
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            _log($"\"{_file}\" can't be read, the last settings stay: {e.Message}");
        }
        return _settings;
    }
}

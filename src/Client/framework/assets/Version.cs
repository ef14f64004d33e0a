using System;
using System.Globalization;

namespace Corvel;

/// <summary>A dotted version of up to seven numbers, and the download that brings it. "1.2" equals "1.2.0".</summary>
public sealed class Version
{
    const int PARTS = 7;

    readonly int[] _parts = new int[PARTS];
    readonly string _ver_str;
    int _length;
    string _md5 = "";
    string? _patch_url;

    /// <summary>A part that is no number is a format error; null and the empty text are the version 0.</summary>
    public Version(string? ver_str)
    {
        _ver_str = ver_str ?? "";
        if (_ver_str.Length == 0) return;
        var pieces = _ver_str.Split('.');
        for (var i = 0; i < PARTS && i < pieces.Length; i++) _parts[i] = int.Parse(pieces[i], NumberStyles.Integer, CultureInfo.InvariantCulture);
    }

    /// <summary>Null for a text that is blank or no version.</summary>
    public static Version? Read(string? text)
    {
        try
        {
            return string.IsNullOrWhiteSpace(text) ? null : new Version(text);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            return null;
        }
    }

    public string ver_str => _ver_str;
    public int v1 => _parts[0];
    public int v2 => _parts[1];
    public int v3 => _parts[2];
    public int v4 => _parts[3];
    public int v5 => _parts[4];
    public int v6 => _parts[5];
    public int v7 => _parts[6];

    /// <summary>Where the download is kept.</summary>
    public string patch_path { get; set; } = "";

    public void setLength(int length) => _length = length;
    public int getLength() => _length;
    public void setMD5(string md5) => _md5 = md5;
    public string getMd5() => _md5;
    public void setPatchUrl(string? patch_url) => _patch_url = patch_url;
    public string? getPatchUrl() => _patch_url;

    public bool isNewerThan(Version other) => Compare(other) > 0;
    public bool isOlderThan(Version other) => Compare(other) < 0;
    public bool isEqual(Version other) => Compare(other) == 0;
    public bool isEmpty() => _parts.AsSpan().IndexOfAnyExcept(0) < 0;

    public override string ToString() => _ver_str;

    int Compare(Version other) => _parts.AsSpan().SequenceCompareTo(other._parts);
}

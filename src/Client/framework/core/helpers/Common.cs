using System;
using System.Diagnostics.CodeAnalysis;
using ServerCommon;

namespace Corvel;

/// <summary>Line breaks and spaces in texts of several languages.</summary>
public static class Common
{
    const char NO_BREAK_SPACE = '\u00A0';

    public static bool HasChinese(string s) => s.AsSpan().ContainsAnyInRange('\u4E00', '\u9FA5');

    /// <summary>Tables write a line break as "\n" or "&lt;br&gt;".</summary>
    [return: NotNullIfNotNull(nameof(src))]
    public static string? FixLineBreakSymbol(string? src) => src?.Replace("\\n", "\n").Replace("<br>", "\n");

    [return: NotNullIfNotNull(nameof(src))]
    public static string? FixWhiteSpaceLineBreak(string? src) => src?.Replace(' ', NO_BREAK_SPACE);

    /// <summary>Undoes <see cref="FixWhiteSpaceLineBreak"/> where lines break at spaces.</summary>
    [return: NotNullIfNotNull(nameof(src))]
    public static string? RecoveryWhiteSpaceLineBreakIfNeed(string? src) =>
        Lang.getLangType() is LanguageType.EN or LanguageType.VN ? src?.Replace(NO_BREAK_SPACE, ' ') : src;

    public static string GetNoLineBreakSymbol(string src) => src.Replace("\n", "").Replace("\r", "");
}

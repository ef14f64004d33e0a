using System;
using System.Collections.Generic;
using System.IO;
using ServerCommon;

namespace Corvel;

/// <summary>
/// Checks names and messages against one list of words for each language. A <c>filter_num</c> above 0 also forbids runs of that
/// many digits. A language without words forbids nothing.
/// </summary>
public static class DirtyWordHelper
{
    static readonly SortedDictionary<LanguageType, DirtyWordNode> _LANG_NODES = [];
    static DirtyWordNode _ALL = new();
    static LanguageType? _CURRENT;

    static DirtyWordHelper() => FreshStart.Join(() =>
    {
        _LANG_NODES.Clear();
        (_ALL, _CURRENT) = (new(), null);
    });

    static DirtyWordNode? Current => _LANG_NODES.GetValueOrDefault(_CURRENT ??= Lang.getLangType());

    public static void Initialize()
    {
        ChangeCurrentLanguage();
        _LANG_NODES.Clear();
        foreach (var language in Enum.GetValues<LanguageType>())
        {
            var words = _LANG_NODES[language] = new DirtyWordNode();
            if (!File.Exists(FilePathHelper.GetFilePathAbsolute(FilePathHelper.AssetBundlePathToName(PathUtils.GetCsvPath(getDirtyWordCsvName(language)))))) continue;
            DirtyWordSearch.AddWords(CSVService.getInstance().FetchRows(getDirtyWordCsvName(language)), words, _ALL);
        }
    }

    public static void ChangeCurrentLanguage() => _CURRENT = Lang.getLangType();

    public static string getDirtyWordCsvName(LanguageType language_type)
    {
        var folder = language_type switch
        {
            LanguageType.JP => "JP",
            > LanguageType.CN and < LanguageType.JP => language_type.ToString().ToLowerInvariant(),
            _ => "cn",
        };
        return $"DirtyWord/{folder}/cfg_dirty_word";
    }

    public static bool IsDirty(string source_text, int filter_num) => DirtyWordSearch.IsDirty(Current ?? _ALL, source_text, filter_num);

    public static bool IsDirty(LanguageType language, string source_text, int filter_num) =>
        DirtyWordSearch.IsDirty(_LANG_NODES.GetValueOrDefault(language) ?? _ALL, source_text, filter_num);

    public static bool IsDirtyInAll(string source_text, int filter_num) => DirtyWordSearch.IsDirty(_ALL, source_text, filter_num);

    /// <summary>Masks each letter; runs of digits become <paramref name="num_replace"/> when it is given.</summary>
    public static string Replace(string source_text, char replace_char, int filter_num, string? num_replace = null) =>
        Current is { } words ? DirtyWordSearch.Replace(words, source_text, replace_char, filter_num, num_replace) : source_text;

    public static string Replace(LanguageType language, string source_text, char replace_char, int filter_num, string? num_replace = null) =>
        _LANG_NODES.TryGetValue(language, out var words) ? DirtyWordSearch.Replace(words, source_text, replace_char, filter_num, num_replace) : source_text;

    /// <summary>Puts one text in place of each word and each run of digits.</summary>
    public static string Replace(string source_text, string? replace_str, int filter_num, string? num_replace = null) =>
        Current is { } words ? DirtyWordSearch.Replace(words, source_text, replace_str, filter_num, num_replace) : source_text;

    public static string Replace(LanguageType language, string source_text, string? replace_str, int filter_num, string? num_replace = null) =>
        _LANG_NODES.TryGetValue(language, out var words) ? DirtyWordSearch.Replace(words, source_text, replace_str, filter_num, num_replace) : source_text;

    /// <summary>What the first language makes of it that finds anything.</summary>
    public static string ReplaceInAll(string source_text, char replace_char, int filter_num, string? num_replace = null) =>
        FirstChange(source_text, language => Replace(language, source_text, replace_char, filter_num, num_replace));

    public static string ReplaceInAll(string source_text, string? replace_str, int filter_num, string? num_replace = null) =>
        FirstChange(source_text, language => Replace(language, source_text, replace_str, filter_num, num_replace));

    static string FirstChange(string source_text, Func<LanguageType, string> replace)
    {
        foreach (var language in _LANG_NODES.Keys)
            if (replace(language) is var replaced && replaced != source_text) return replaced;
        return source_text;
    }
}

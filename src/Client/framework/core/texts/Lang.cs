using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text.RegularExpressions;
using Engine;
using ServerCommon;

namespace Corvel;

/// <summary>
/// All texts that players read, by key. The language is decided when it is first asked for; a change shows at the next start.
/// A key that begins with "#" is a command ("#LEVEL_UP,5"): never hand over what a player typed.
/// </summary>
public static partial class Lang
{
    const string SAVED_CHOICE = "customize_lang_type", ENGLISH = "lang/cfg_lang_en";
    const string NO_BREAK_SPACE = "\u00A0";

    static readonly HashSet<string> _missing = [];
    static LanguageType _language_type = LanguageType.EN;
    static bool _if_get_lang_type;
    static Dictionary<string, string>? _lang_map;

    static Lang() => FreshStart.Join(() =>
    {
        (_language_type, _if_get_lang_type, _lang_map) = (LanguageType.EN, false, null);
        _missing.Clear();
    });

    public static LanguageType getLangType() => Decide(LanguageType.EN);

    /// <summary>For announcements, which exist in German too. Whoever asks first decides for both.</summary>
    public static LanguageType getAnncLangType() => Decide(LanguageType.DE);

    /// <summary>Saved at once. False when nothing changes.</summary>
    public static bool ChangeLangType(LanguageType lang_type)
    {
        if (lang_type == getLangType()) return false;
        _language_type = lang_type;
        EncryptLocalSave.SetInt(SAVED_CHOICE, (int)lang_type);
        EncryptLocalSave.Save();
        DirtyWordHelper.ChangeCurrentLanguage();
        return true;
    }

    /// <summary>A language that has no texts at all is given up for English.</summary>
    public static string getCsvName()
    {
        if (TableOf(getLangType()) is { } table) return table;
        ChangeLangType(LanguageType.EN);
        return ENGLISH;
    }

    public static void initialize()
    {
        if (_lang_map is not null) return;
        var name = getCsvName();
        var (pack, path) = AssetPlace.Of(PathUtils.GetCsvPath(name));
        if (name != ENGLISH && AssetManager.Instance?.LoadAB(pack)?.Load(path) is null)
        {
            // Nobody has written them yet. English serves for this run alone, so that they show as soon as they come.
            (_language_type, name) = (LanguageType.EN, ENGLISH);
            DirtyWordHelper.ChangeCurrentLanguage();
        }
        var table = CSVService.getInstance().FetchRows(name);
        _lang_map = new Dictionary<string, string>(table.getRowCount());
        for (var i = 0; i < table.getRowCount(); i++)
        {
            var row = table.getDataRow(i);
            _lang_map[row.getString("name")] = row.getString("value");
        }
    }

    /// <summary>The key itself when no table has it; the empty text for null.</summary>
    public static string Get([TextKey] string? key)
    {
        if (key is null) return "";
        return !IsFormat(key) && _lang_map is { } map && map.TryGetValue(key, out var text) ? text : GetOgn(key);
    }

    /// <summary>Fills in pairs: <c>Get("LEVEL", "{level}", 5)</c>. A value of null fills in nothing.</summary>
    public static string Get([TextKey] string? key, params object?[] args)
    {
        if (key is null) return "";
        if (Find(key) is not { } text) return key;
        for (var i = 0; i + 1 < args.Length; i += 2)
            if (NumberText.Of(args[i]) is { Length: > 0 } placeholder) text = text.Replace(placeholder, NumberText.Of(args[i + 1]));
        return Inflect(text);
    }

    /// <summary>In "3 [chest|chests]" the word follows its number.</summary>
    public static string Inflect(string text) =>
        text.Contains('|') ? CountedWord().Replace(text, x => x.Groups[1].Value + x.Groups[2].Value + x.Groups[x.Groups[1].Value == "1" ? 3 : 4].Value) : text;

    /// <summary>Fills in "{0}", "{1}" and so on; the key itself when that fails.</summary>
    public static string Format([TextKey] string key, params object?[] args)
    {
        try
        {
            return Find(key) is { } text ? string.Format(NumberText.Provider, text, args) : key;
        }
        catch (FormatException)
        {
            return key;
        }
    }

    public static bool IsFormat(string key) => key.Length >= 3 && key[0] == '#';

    public static string GetOgn([TextKey] string key)
    {
        initialize();
        return (IsFormat(key) ? Resolve(key) : null) ?? Find(key) ?? key;
    }

    /// <summary>In English with a space that doesn't break behind it.</summary>
    public static string GetEn_E([TextKey] string key) => getLangType() == LanguageType.EN ? GetOgn(key) + NO_BREAK_SPACE : GetOgn(key);

    /// <summary>In English with a space that doesn't break in front.</summary>
    public static string GetEn_F([TextKey] string key) => getLangType() == LanguageType.EN ? NO_BREAK_SPACE + GetOgn(key) : GetOgn(key);

    /// <summary>No texts are kept apart for the interface.</summary>
    public static string GetUIStr(string key) => key;

    /// <summary>An argument that begins with "%0" carries its commas as "%1" and its percent signs as "%2".</summary>
    public static string LangStringDecode(string source) =>
        source.Length >= 5 && source.StartsWith("%0", StringComparison.Ordinal) ? source.Replace("%1", ",").Replace("%2", "%")[2..] : source;

    /// <summary>"#KEY,argument,argument": arguments may be such keys themselves. Null for an unknown key; too few arguments are an error.</summary>
    static string? Resolve(string key)
    {
        var parts = key[1..].Split(',');
        if (!_lang_map!.TryGetValue(LangStringDecode(parts[0]), out var text)) return null;
        var arguments = new object[parts.Length - 1];
        for (var i = 0; i < arguments.Length; i++)
        {
            var part = parts[i + 1];
            if (part.Length >= 3) part = LangStringDecode(part);
            arguments[i] = part.Length >= 3 && part[0] == '#' ? Get(part) : part;
        }
        return string.Format(text, arguments);
    }

    static string? Find(string key)
    {
        initialize();
        if (_lang_map!.TryGetValue(key, out var text)) return text;
        if (key.Length > 0 && _missing.Add(key)) Log.Write(LogKind.Warning, $"No text for \"{key}\"");
        return null;
    }

    static LanguageType Decide(LanguageType for_german)
    {
        if (_if_get_lang_type) return _language_type;
        _if_get_lang_type = true;
        return _language_type = Saved() ?? OfDevice(Device.Facts.Language, for_german);
    }

    static LanguageType? Saved() =>
        int.TryParse(EncryptLocalSave.GetString(SAVED_CHOICE, ""), NumberStyles.None, CultureInfo.InvariantCulture, out var number)
        && Enum.IsDefined((LanguageType)number) ? (LanguageType)number : null;

    static LanguageType OfDevice(string tag, LanguageType for_german)
    {
        var parts = tag.ToLowerInvariant().Split('-', '_');
        return parts[0] switch
        {
            "zh" => Array.Exists(parts, x => x is "hant" or "tw" or "hk" or "mo") ? LanguageType.TC : LanguageType.CN,
            "fr" => LanguageType.FR,
            "id" or "in" => LanguageType.ID,
            "ja" => LanguageType.JP,
            "ko" => LanguageType.KOR,
            "th" => LanguageType.TH,
            "vi" => LanguageType.VN,
            "de" => for_german,
            _ => LanguageType.EN,
        };
    }

    static string? TableOf(LanguageType language) => language switch
    {
        LanguageType.CN => "lang/cfg_lang_cns",
        LanguageType.KOR => "lang/cfg_lang_kr",
        LanguageType.EN => ENGLISH,
        LanguageType.TH => "lang/cfg_lang_th",
        LanguageType.VN => "lang/cfg_lang_vi",
        LanguageType.FR => "lang/cfg_lang_fr",
        LanguageType.ID => "lang/cfg_lang_id",
        LanguageType.TC => "lang/cfg_lang_cnt",
        LanguageType.DE => "lang/cfg_lang_de",
        LanguageType.JP => "lang/cfg_lang_jp",
        _ => null,
    };

    [GeneratedRegex(@"(\d[\d.,]*)([^\d[]*)\[([^|\]]*)\|([^\]]*)\]")]
    private static partial Regex CountedWord();
}

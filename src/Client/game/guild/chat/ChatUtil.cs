using System;
using System.Globalization;
using ServerCommon;

namespace Vantrel;

/// <summary>The names of chat channels other than a guild's, which is called by the guild's id.</summary>
[Spare]
public static class ChatUtil
{
    public static string LanguageChannel(LanguageType language, int number) => string.Create(CultureInfo.InvariantCulture, $"{language}|{number}");

    /// <summary>English 0 for what is no such name.</summary>
    public static (LanguageType Language, int Number) ReadLanguageChannel(string channel_id) =>
        channel_id.Split('|') is [var name, var digits] && Enum.TryParse<LanguageType>(name, true, out var language)
        && int.TryParse(digits, CultureInfo.InvariantCulture, out var number) ? (language, number) : (LanguageType.EN, 0);

    /// <summary>The same for both of them.</summary>
    public static string PairChannel(string uid, string other_uid) => string.CompareOrdinal(uid, other_uid) > 0 ? $"{uid}|{other_uid}" : $"{other_uid}|{uid}";

    public static (string, string)? ReadPairChannel(string channel_id) => channel_id.Split('|') is [var first, var second] ? (first, second) : null;
}

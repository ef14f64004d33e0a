using System;
using System.Globalization;
using Corvel;
using Engine;
using ProtobufLibrary;

/// <summary>How a letter reads.</summary>
public static class MsgUserMailExt
{
    public static bool IsHandled(this MsgUserMail mail) => mail.reward_have ? mail.reward_received : mail.readed;

    public static string ShownTitle(this MsgUserMail mail) => Translated(mail.title);

    /// <summary>For a label with markup. Parameters may be names that players chose: they show as typed.</summary>
    public static string ShownContent(this MsgUserMail mail)
    {
        var text = Translated(mail.content);
        var pieces = mail.extra_param == "" ? [] : mail.extra_param.Split('#');
        for (var i = 0; i < pieces.Length; i++) text = text.Replace($"{{{i}}}", Markup.Escape(Shown(pieces[i])));
        return text;
    }

    /// <summary>A day is sent as "2026-01-31" and reads as in the player's language.</summary>
    static string Shown(string piece) =>
        DateOnly.TryParseExact(piece, "O", out var day) ? day.ToString(Lang.Get("DATE_FORMAT"), CultureInfo.InvariantCulture) : piece;

    static string Translated(string text) => text.StartsWith('#') ? Lang.Get(text[1..]) : text;
}

using System;
using System.Buffers;
using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>What line breaking and shaping have to know about characters.</summary>
static class Scripts
{
    /// <summary>Closing marks and small letters that begin no line.</summary>
    const string NeverFirst = "、。，．！？：；）」』】〕〉》’”…ー々ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮ・%),.!?:;";
    const string NeverLast = "（「『【〔〈《‘“(";

    internal static bool IsBlank(int code) =>
        code <= 0xFFFF ? char.IsWhiteSpace((char)code) || IsUnseen(code) || IsFiller(code) : IsUnseen(code);

    static bool IsFiller(int code) => code is 0x3164 or 0x2800 or 0x115F or 0x1160 or 0xFFA0;

    /// <summary>Takes no room and shows nothing: joiners, marks of direction, variation selectors, control characters.</summary>
    internal static bool IsUnseen(int code) => code switch
    {
        < 0x20 or (>= 0x7F and < 0xA0) or 0xAD => true,
        < 0x200B => code is 0x34F or 0x61C or 0x180E,
        <= 0x200F or (>= 0x202A and <= 0x202E) or (>= 0x2060 and <= 0x206F) => true,
        >= 0xFE00 and <= 0xFE0F or 0xFEFF or (>= 0xE0000 and <= 0xE0FFF) => true,
        _ => false,
    };

    /// <summary>Looks right only when shaped together with its neighbours.</summary>
    internal static bool NeedsShaping(int code) => code >= 0x300 && code switch
    {
        <= 0x36F or (>= 0x483 and <= 0x489) => true,
        < 0x590 => false,
        < 0x1200 => code is not (>= 0x10A0 and <= 0x10FF), // from Hebrew to Hangul parts, without Georgian
        >= 0x1700 and <= 0x1CFF or (>= 0x1DC0 and <= 0x1DFF) => true,
        0x200D or (>= 0x20D0 and <= 0x20FF) or (>= 0x3099 and <= 0x309A) => true,
        >= 0xA800 and <= 0xABFF or (>= 0xD7B0 and <= 0xD7FF) => true,
        >= 0xFB1D and <= 0xFDFF or (>= 0xFE00 and <= 0xFE0F) or (>= 0xFE20 and <= 0xFE2F) or (>= 0xFE70 and <= 0xFEFC) => true,
        >= 0x1F1E6 and <= 0x1F1FF or (>= 0x1F3FB and <= 0x1F3FF) or (>= 0xE0020 and <= 0xE007F) => true,
        _ => false,
    };

    /// <summary>Belongs to the character before it.</summary>
    internal static bool JoinsPrevious(int code) =>
        code >= 0x300 && NeedsShaping(code) && (code is 0x200D or >= 0x1F3FB || code is >= 0xFE00 and <= 0xFE0F
            || Category(code) is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark or UnicodeCategory.SpacingCombiningMark);

    static UnicodeCategory Category(int code) => CharUnicodeInfo.GetUnicodeCategory(code);

    internal static bool IsCjk(int code) =>
        code is (>= 0x2E80 and <= 0xA4CF and not 0x3000) or (>= 0xAC00 and <= 0xD7AF) or (>= 0xF900 and <= 0xFAFF)
            or (>= 0xFE30 and <= 0xFE4F) or (>= 0xFF00 and <= 0xFFEF) or (>= 0x20000 and <= 0x3FFFF);

    /// <summary>What stands in for a wide mark where no font has it: 【 shows as [. Else the character itself.</summary>
    internal static int NarrowForm(int code) => code switch
    {
        0x3010 or 0x3014 => '[',
        0x3011 or 0x3015 => ']',
        >= 0xFF01 and <= 0xFF5E => code - 0xFF01 + '!',
        _ => code,
    };

    /// <summary>Whether a line may end between two characters of which none is a space.</summary>
    internal static bool BreaksBetween(int before, int after)
    {
        if (after < 0x2E80 && before < 0x2E80 || !IsCjk(before) && !IsCjk(after)) return false;
        if (before == 0xA0 || after == 0xA0) return false;
        return !(after <= 0xFFFF && NeverFirst.Contains((char)after)) && !(before <= 0xFFFF && NeverLast.Contains((char)before));
    }

    internal static bool BreaksAfter(int code) => code is ' ' or '\t' or 0x3000 or 0x200B or (>= 0x2000 and <= 0x200A and not 0x2007);

    /// <summary>The character at this place; half a pair counts as unknown.</summary>
    internal static int CodeAt(ReadOnlySpan<char> text, int at, out int length)
    {
        length = 1;
        if (!char.IsSurrogate(text[at])) return text[at];
        if (Rune.DecodeFromUtf16(text[at..], out var rune, out var used) != OperationStatus.Done) return 0xFFFD;
        length = used;
        return rune.Value;
    }
}

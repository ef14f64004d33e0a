using System;
using System.IO;
using Corvel;
using Engine;
using Vantrel;

public static class UIExtend
{
    /// <summary>
    /// The field takes only what fits into so much room, wide letters counting double. A text with a forbidden word becomes
    /// asterisks.
    /// </summary>
    public static void AddLimitInputLengthCallback(this TextInput input_field, int limit_length, bool check_illegal_word)
    {
        var before = input_field.Filter;
        input_field.Filter = (text, typed) =>
        {
            if (before is not null) typed = before(text, typed);
            return typed != '\0' && Takes(input_field, text + typed, limit_length) ? typed : '\0';
        };
    }

    /// <summary>The look and first colour that names of this quality have.</summary>
    public static void ChangeFontColorByQuality(this RichLabel text, QualityType quality)
    {
        if (EquipmentFontManager.Instance.GetEquipFontConfig(quality) is not { material_path: { Length: > 0 } path } config) return;
        var replaced = MultiLanguageFontManager.Instance.GetSdfTextFontMatConfig(Path.GetFileNameWithoutExtension(path));
        if (AssetManager.Instance?.loadSync<TextLook>(replaced?.target_mat_path ?? path) is { } look) text.Look = look;
        text.Color = config.Color_1;
    }

    static bool Takes(TextInput field, string candidate, int limit)
    {
        var length = GameEngineUtils.GetTextLength(candidate);
        if (char.IsHighSurrogate(candidate[^1])) length++; // its other half comes next: both fit, or neither
        if (length > limit) return false;
        if (!DirtyWordHelper.IsDirty(candidate, 0)) return true;
        field.Text = new string('*', candidate.Length);
        return false;
    }
}

/*
 * Finds or masks forbidden words in a text with one word tree, which is built at first use and
 * then kept.
 */
using Corvel;

namespace Server;

/// <summary>What nobody may call himself or say to others.</summary>
static class Words
{
    static DirtyWordNode Dirty => field ??= Read();

    public static bool AreDirty(string text) => DirtyWordSearch.IsDirty(Dirty, text, 0);

    public static string Mask(string text) => DirtyWordSearch.Replace(Dirty, text, '*', 0);

    static DirtyWordNode Read()
    {
        var words = new DirtyWordNode();
        // Both languages go into the same tree, so a single search covers English and German words
        // alike.
        foreach (var language in (string[])["en", "de"]) DirtyWordSearch.AddWords(new TableAttribute($"DirtyWord/{language}/cfg_dirty_word").Read(), words);
        return words;
    }
}

using Corvel;

namespace Server;

/// <summary>What nobody may call himself or say to others.</summary>
static class Words
{
    static DirtyWordNode Dirty => field ??= Read();

    public static bool AreDirty(string text) => DirtyWordSearch.IsDirty(Dirty, text, 0);

    static DirtyWordNode Read()
    {
        var words = new DirtyWordNode();
        DirtyWordSearch.AddWords(new TableAttribute("DirtyWord/en/cfg_dirty_word").Read(), words);
        return words;
    }
}

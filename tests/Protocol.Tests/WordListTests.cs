/*
 * Runs the shipped word lists against texts that must pass and against the lists themselves. The
 * words of all languages go into one tree, as a German player may well write English and the other
 * way round. Names, greetings and the game's own texts must come through clean, while each listed
 * word must be found. Digits are not checked here, since the filter always gets 0 for them.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Runtime.CompilerServices;
using Corvel;
using Xunit;

namespace Protocol.Tests;

/// <summary>The filter looks inside words and across spaces, so a short or unlucky entry of the shipped lists forbids half of all sentences.</summary>
public class WordListTests
{
    static readonly string[] _languages = ["en", "de"];

    /// <summary>
    /// Split at commas and line ends, so a name may hold blanks but no comma.
    /// </summary>
    const string NAMES = """
        Anna, Ben, Charlotte, Daniel, Emma, Felix, Grace, Hannah, Isabella, Jack, Kate, Liam, Mia, Noah, Olivia, Peter, Quinn, Rose, Sophie, Thomas, Uma, Victoria,
        William, Xavier, Yvonne, Zoe, Dick Turner, Cassandra, Leroy, Scunthorpe, Penistone, Essex, Sussex, Titus, Bass Player, Hancock, Butterfly, Grasshopper,
        Assassin, Cocktail, Shitake, Rowan, Rowana, Wren, Skylark, Thistlewing, Little Acorn, Sir Snail, The Meadow Guards, Knights of Honey, DragonSlayer99, xX_Leaf_Xx,
        Jürgen, Günther, Käthe, Lieselotte, Hans-Peter, Friedrich, Wolfgang, Anneliese, Heidi, Björn, Sören, Zoë, Marsch, Barsch, Harsch, Dussel, Düsseldorf, Assmann, Fick,
        Kackstein, Wichsenstein, Schlampp, Der Blattritter, Die Wiesenwacht, Goldene Eichel, Mistelzweig, Eichhörnchen, Schnecke, Sackhüpfer, Trödler, Depperich, Holzkeule
        """;

    /// <summary>
    /// Each row is checked as a whole, so hits that reach from one sentence into the next are found
    /// too.
    /// </summary>
    const string GREETINGS = """
        Hello! Hi everybody. Hey, how are you? Good morning! Good evening, friends. Good night, sleep well. Nice to meet you. Welcome to our guild! Thanks for the help.
        Thank you so much! See you tomorrow. Bye for now. Good luck with the boss. Well played! As expected. That is a bit chilly. A bit cheap, but the adventure was fun.
        With this hit he added a lot. Who reads this? Half with me, half with you. I knit with wool. More on Monday. Pass her the glass. Can you help me with my chest?
        Hallo zusammen! Guten Morgen. Guten Abend, ihr Lieben. Gute Nacht! Moin. Servus. Grüß Gott! Wie geht es dir? Schön, dass du da bist. Willkommen in der Gilde!
        Danke für die Hilfe. Vielen Dank! Bis morgen. Tschüss! Viel Glück beim Boss. Gut gespielt! Wie erwartet. Das ist entscheidend. Nach dem Sieg heile ich dich.
        Ich bin bescheiden. Wer hat noch Truhen? Kappen nerven. Der Barsch ist mir entwischt. Kannst du mir mit der Truhe helfen? Alles klar, ich komme gleich.
        """;

    static readonly DirtyWordNode _words = new();

    /// <summary>
    /// The initializers of the static fields run before this body, so languages and tree are ready
    /// here.
    /// </summary>
    static WordListTests()
    {
        foreach (var language in _languages) DirtyWordSearch.AddWords(List(language), _words);
    }

    static DataTable List(string language) => Read($"config/DirtyWord/{language}/cfg_dirty_word.csv");

    /// <summary>
    /// The path starts from this source file, so the tests read the assets of the repository. The
    /// file name goes along as the table's name for error messages.
    /// </summary>
    static DataTable Read(string file, [CallerFilePath] string here = "") =>
        CsvText.Read(File.ReadAllText(Path.Combine(Path.GetDirectoryName(here)!, "../../assets", file)), file);

    static IEnumerable<string> Column(DataTable table, string name) => Enumerable.Range(0, table.getRowCount()).Select(x => table.getDataRow(x).getString(name));

    [Fact]
    public void Names_and_greetings_pass()
    {
        // Empty entries, left by a comma at the end of a row, do no harm, since an empty text is
        // never dirty.
        Assert.Empty(Forbidden(NAMES.Split([',', '\n'], StringSplitOptions.TrimEntries)));
        Assert.Empty(Forbidden(GREETINGS.Split('\n')));
    }

    [Fact]
    public void The_game_never_swears_itself() =>
        Assert.Empty(_languages.SelectMany(x => Forbidden(Column(Read($"lang/cfg_lang_{x}.csv"), "value"))));

    [Fact]
    public void Every_listed_word_is_found()
    {
        foreach (var language in _languages)
        {
            // The closing row is no word and AddWords leaves it out, so it is dropped here as
            // well.
            var listed = Column(List(language), "content").SkipLast(1).ToList();
            // Assert.All passes on an empty list, so a list that failed to load has to be caught
            // here.
            Assert.True(listed.Count > 50);
            // Fewer than five letters would turn up inside too many ordinary words. The entry
            // itself is the message, so a failure names it.
            Assert.All(listed, x => Assert.True(x.Length >= 5 && DirtyWordSearch.IsDirty(_words, x, 0), x));
        }
    }

    /// <summary>
    /// Returns the texts and not just a yes or no, so that a failing Assert.Empty shows which ones
    /// were caught.
    /// </summary>
    static IEnumerable<string> Forbidden(IEnumerable<string> texts) => texts.Where(x => DirtyWordSearch.IsDirty(_words, x, 0));
}

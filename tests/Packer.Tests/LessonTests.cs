/*
 * Checks that a guide step can be carried out: its record exists, its path leads to an object in a
 * layout and its text is in the language tables. One theory builds a small game around the three
 * values that vary and packs it.
 */
using Xunit;

namespace Packer.Tests;

public sealed class LessonTests
{
    /// <summary>
    /// A path begins with the layout, so Button_go alone fails although Main/Cell has such a panel.
    /// </summary>
    [Theory]
    [InlineData(101, "Page|Cell_2|Button_go", "HELLO", "")]
    [InlineData(101, "Page|Button_gone", "HELLO", "points at \"Button_gone\"")]
    [InlineData(101, "Button_go", "HELLO", "points at \"Button_go\"")]
    [InlineData(101, "Page", "BYE", "has no text \"BYE\"")]
    [InlineData(102, "Page", "HELLO", "record 101 does not exist")]
    public void A_lesson_that_points_at_nothing_stops_the_build(int id, string path, string text, string fault)
    {
        using var shop = new Workshop();
        shop.Put("lang/cfg_lang_en.csv", "name,value,holds\nHELLO,Hello\n");
        shop.Put("lang/cfg_lang_de.csv", "name,value\nHELLO,Hallo\n");
        // The range expands to Cell_1, Cell_2 and Cell_3, which makes Page|Cell_2|Button_go a real
        // path.
        shop.Put("layouts/Main/Page.xml", """<layout><use name="Cell_{1..3}" layout="Main/Cell" /></layout>""");
        shop.Put("layouts/Main/Cell.xml", """<layout size="8 8"><panel name="Button_go" /></layout>""");
        shop.Put("guides/Guide_Adventure.json", """[{ "do": "GuideHighLight", "id": 101 }]""");
        shop.Put("guides/GuideConfigAsset.json", $$"""[{ "id": {{id}}, "highlight_object": "{{path}}", "_bubble_text": "{{text}}" }]""");
        if (fault == "") Assert.Empty(shop.Faults());
        else Assert.Contains(shop.Faults(), x => x.Contains(fault));
    }
}

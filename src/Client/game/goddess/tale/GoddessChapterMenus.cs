/*
 * Puts the tale's button in the main menu and opens the page from a click or a navigation link,
 * always with a fresh pull.
 */
using ServerCommon;

/// <summary>There until her tale is told to its end.</summary>
public sealed class GoddessChapterMenu : MenuEntry
{
    public override MainuiBtnDefine.Type Button => MainuiBtnDefine.Type.MainMenu_goddess_chapter;
    public override FunctionType Function => FunctionType.GODDESS_CHAPTER;
    /// <summary>
    /// Without data Current_Chapter is 0, which does not read as all passed, so Is_Initialize must
    /// hold the button back until the first answer.
    /// </summary>
    public override bool IsShown => base.IsShown && GoddessChapterManager.Instance.Is_Initialize && !GoddessChapterManager.Instance.IfPassAllChapter();
    public override string[] Events => [ClientEventDef.GODDESS_GET_CHAPTER_ALL_REWARD, ClientEventDef.GODDESS_CHAPTER_UPDATE_DATA];

    public override void Open(object? param) => GoddessChapterManager.Instance.OpenUIDialog(true);

    public override void Follow(UINavigationType link)
    {
        if (link == UINavigationType.Goddess_Chapter) Open(null);
    }
}

/*
 * Shows the festivals' posters one at a time. Draw loads the pages from FestivityManager's list
 * and runs again at each FESTIVITY_ICON_UPDATE; ShowPage then turns on the page at index and turns
 * off the others. Turn moves by one page within the list.
 */
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using ProtobufLibrary;
using UIBinderGenerator;

/// <summary>Greets the player with a poster of each festival that is on.</summary>
public sealed partial class FestivityAdUIDialog : FestivityAdUIDialogGen
{
    readonly List<FestivityAdUITpl> _pages = [];
    int index;

    static List<MsgFestivity> Festivals => FestivityManager.Instance.Msg_Festivity_List;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.FESTIVITY_ICON_UPDATE, _ => Draw());
        c_toggle_show.SetQuietly(false);
        index = 0;
        Draw();
    }

    protected override void _OnClickButton_next() => Turn(1);

    protected override void _OnClickButton_prev() => Turn(-1);

    protected override void _OnClickButton_close()
    {
        PlayClick();
        CloseDialog();
        AutoPopUpManager.Instance.CheckPopNode();
    }

    protected override void _OnClicktoggle_show(bool check)
    {
        PlayClick();
        FestivityManager.Instance.SetAdShow(check);
    }

    /// <summary>The next festival may take its place below the player's eyes.</summary>
    void Draw()
    {
        if (Festivals.Count == 0)
        {
            CloseDialog();
            return;
        }
        // Must come before the list is cleared, since _pages holds the references by which the old
        // pages are found.
        foreach (var page in _pages) page.GameObject.Destroy();
        _pages.Clear();
        Festivals.ForEach(AddPage);
        // With a single festival there is nothing to turn to.
        c_panel_page.GameObject.SetActiveIfNeeded(Festivals.Count > 1);
        // The list may have become shorter: with index 2 and two festivals left, page 1 is shown.
        ShowPage(int.Min(index, Festivals.Count - 1));
    }

    void AddPage(MsgFestivity festival)
    {
        // The festival's id selects the poster class through its Festivity attribute. A festival
        // without one adds no page.
        if (FestivityAttributeService.GetFestivityAttribute(typeof(FestivityAdUITpl), festival.id, 0) is not { } skin) return;
        if (CommonAssetLoaderManager.Instance.LoadUI(skin) is not FestivityAdUITpl page) return;
        page.Transform.SetParent(c_panel_posters.Transform, false);
        (page.Transform.LocalPosition, page.Transform.LocalScale) = (Vector3.Zero, Vector3.One);
        page.UpdateView();
        _pages.Add(page);
    }

    void Turn(int step)
    {
        PlayClick();
        // The pages do not wrap around: at page 0 a step of -1 gives -1, and only the click is
        // heard.
        if (index + step >= 0 && index + step < Festivals.Count) ShowPage(index + step);
    }

    void ShowPage(int number)
    {
        index = number;
        for (var i = 0; i < _pages.Count; i++) _pages[i].GameObject.SetActiveIfNeeded(i == index);
    }
}

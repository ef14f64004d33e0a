/*
 * Lists the kept fish and, while one is on the hook, shows it below with a button to keep it.
 * Refresh draws everything from FishManager on opening and whenever the fish list or tank data
 * change. The drop button points out a kept fish of the same id if there is one, refuses when the
 * tank is full, and otherwise breeds the catch and closes the dialog through the callback.
 */
using System.Collections.Generic;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>The kept fish in a list, and below them the one on the hook, which may join them.</summary>
public sealed partial class FishTankDetailUIDialog : FishTankDetailUIDialogGen
{
    /// <summary>
    /// The list gives up 160 of its height, 934 - 774, while the catch is shown.
    /// </summary>
    const int HEIGHT_WITH_CATCH = 774, HEIGHT_WITHOUT = 934;

    FishTankDetailDropUITpl _catch = null!;
    /// <summary>
    /// The list the scroll was last filled from, so an index found here by PointAt is also a scroll
    /// row.
    /// </summary>
    List<FishModel> _fish_list = [];

    static FishManager Fishing => FishManager.Instance;

    protected override void OnAwake()
    {
        base.OnAwake();
        _catch = c_drop_tpl.GameObject.AddComponentIfNeeded<FishTankDetailDropUITpl>();
        c_content_fish.Transform.DestroyChildren();
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.FISH_UPDATE_FISH_LIST, Refresh);
        ListenWhileShown(ClientEventDef.FISH_UPDATE_TANK_DATA, Refresh);
        Refresh(null);
    }

    public override void OnHideDialog()
    {
        c_loop_scroll_rect.Clear();
        base.OnHideDialog();
    }

    protected override void _OnClickbutton_help()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(FishTankDetailHelpInfoUIDialog.Instance);
    }

    protected override void _OnClickbtn_add() => _OnClickbutton_go_tech();

    protected override void _OnClickbutton_go_tech()
    {
        PlayClick();
        Fishing.OpenFishTechUIDialog();
    }

    protected override void _OnClickButton_drop()
    {
        PlayClick();
        // The rival is looked for before the full tank, so a player with both is led to the fish
        // to sell.
        if (Fishing.GetValidFish(Fishing.Hook_Info.Fish_ID) is { } rival) PointAt(rival);
        else if (Fishing.Fish_Tank.IsFull()) Prompt.AutoAlert(Lang.Get("FISH_TANK_IS_FULL"));
        else Fishing.BreedHookFish(CloseDialog, null);
    }

    void Refresh(object? data)
    {
        var has_catch = Fishing.Has_Catch;
        _fish_list = Fishing.Fish_Valid_List;
        c_text_fish_num.Text = $"{_fish_list.Count}/{Fishing.Fish_Tank.Capacity}";
        c_node_empty.GameObject.SetActiveIfNeeded(_fish_list.Count == 0);
        c_node_drop.GameObject.SetActiveIfNeeded(has_catch);
        if (has_catch) _catch.UpdateView();
        c_image_fish_list.Get<RectTransform>()!.SetHeight(has_catch ? HEIGHT_WITH_CATCH : HEIGHT_WITHOUT);
        c_loop_scroll_rect.Show(_fish_list);
    }

    /// <summary>Brings its row into view, third from the top, and lights it.</summary>
    void PointAt(FishModel fish)
    {
        Prompt.AutoAlert(Lang.Get("FISH_TANK_NEED_SALE_FISH", "{name}", fish.Name));
        // With 10 fish, index 5 starts the scroll at row 3, while index 9 is held to 7 and starts
        // it at 5. The first three rows, and a fish not found (-1), start it at 0.
        var row = int.Min(_fish_list.IndexOf(fish), _fish_list.Count - 3);
        c_loop_scroll_rect.Refill(row < 3 ? 0 : row - 2);
        // Binding a cell puts its light out, so the event has to follow the refill.
        ClientEventManager.Instance.Update(ClientEventDef.FISH_SHOW_FISH_DROP_EFFECT, fish.Id);
    }
}

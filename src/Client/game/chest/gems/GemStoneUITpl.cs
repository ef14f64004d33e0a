/*
 * Shows one size of stone with its count, and reports a tap on it. UpdateView fills the cell from
 * UserGemManager; a tap sends the cell's stone with GEM_SELECT_GEM_STONE, which the shown cells
 * hear, so one marks itself and the rest drop their mark.
 */
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

public sealed class GemStoneUITplPool : CellPool<GemStoneUITpl, GemStoneUITplPool>
{
    public override void Despawn(GemStoneUITpl? component, Transform? pool_parent = null)
    {
        base.Despawn(component, pool_parent);
        // UpdateView makes the cell visible again when it is reused.
        component.OrNull()?.SetVisible(false);
    }
}

/// <summary>One size of rough stone on the shelf.</summary>
public sealed class GemStoneUITpl : GemStoneUITplGen
{
    UserGemStone? _stone;
    bool _is_select;

    public void UpdateView(GemStoneType stone_type, bool is_select)
    {
        SetVisible(true);
        _stone = UserGemManager.Instance.GetGemStone(stone_type);
        Select(is_select);
        var count = _stone?.Count ?? 0;
        c_btn_icon.Get<Image>().SetImage(IconManager.Instance.GetGemIcon(UserGemManager.GetGemStoneProgressIcon(stone_type, 0)));
        c_txt_count.Text = NumberText.Of(count);
        c_btn_icon.Interactable = count > 0;
        if (count > 0) UIGray.RecoveryAll(Transform);
        else UIGray.SetUIGrayAll(Transform);
    }

    protected override void OnShow() => ListenWhileShown(ClientEventDef.GEM_SELECT_GEM_STONE, stone =>
    {
        // Compared by reference, so the event must carry the very object this cell holds. A cell
        // without a stone cannot match, as null is filtered out before.
        if (stone is not null) Select(stone == _stone);
    });

    protected override void OnHide() => Select(false);

    protected override void _OnClickbtn_icon()
    {
        if (_is_select || _stone is not { Count: > 0 }) return;
        PlayClick();
        ClientEventManager.Instance.Update(ClientEventDef.GEM_SELECT_GEM_STONE, _stone);
    }

    void Select(bool is_select) => c_ige_select.GameObject.SetActiveIfNeeded(_is_select = is_select);
}

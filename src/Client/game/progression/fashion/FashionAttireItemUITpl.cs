/*
 * Draws one cell of either rail in the wardrobe and hands a tap back with the cell's id. One of
 * the two init methods must run first, since it sets the half that UpdateView asks for its marks.
 * Cells come from the pool below, so an init also overwrites what a former use has left behind.
 */
using System;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>An attire or a scene on its rail.</summary>
public sealed class FashionAttireItemUITpl : FashionAttireItemUITplGen
{
    IFashionManager _half = null!;
    int _fashion_id;
    Action<int>? _action;

    /// <summary>It can be had, or grow.</summary>
    public bool Has_Dot => c_image_reddot.GameObject.Active;

    public void InitFashionAttireView(int id, Action<int> action) => Init(FashionAttireManager.Instance, "fashion_iconbg", id, action);

    public void InitSceneView(int id, Action<int> action) => Init(FashionSceneManager.Instance, "scene_iconbg", id, action);

    /// <param name="chosen_id">What the stage shows of this cell's half.</param>
    /// <param name="is_acted_on">The buttons belong to this half.</param>
    public void UpdateView(int chosen_id, bool is_acted_on)
    {
        // Id 0 stands for nothing worn, so a cell with that id carries the mark while the hero
        // wears none.
        c_image_equipped.GameObject.SetActiveIfNeeded(_fashion_id == _half.GetEquippedID());
        c_image_preview.GameObject.SetActiveIfNeeded(_fashion_id == chosen_id);
        c_image_select.GameObject.SetActiveIfNeeded(_fashion_id == chosen_id && is_acted_on);
        // Has_Dot reads this image back, so it is right only after an UpdateView.
        c_image_reddot.GameObject.SetActiveIfNeeded(_half.CanUnlock(_fashion_id) || _half.CanLevelUp(_fashion_id));

        // Id 0 counts as neither locked nor levelled: its cell shows no lock and no level.
        var is_locked = _fashion_id != 0 && !_half.IsUnlocked(_fashion_id);
        c_image_lock.GameObject.SetActiveIfNeeded(is_locked);
        c_text_fashion_level.GameObject.SetActiveIfNeeded(_fashion_id != 0 && !is_locked);
        c_text_fashion_level.Text = $"Lv.{_half.GetFashionLevel(_fashion_id)}";
        c_image_icon.Material = c_icon_bg.Material = is_locked ? UIGray.GetGrayMat() : null;
    }

    protected override void _OnClickbutton_select()
    {
        PlayClick();
        _action?.Invoke(_fashion_id);
    }

    void Init(IFashionManager half, string frame, int id, Action<int> action)
    {
        (_half, _fashion_id, _action) = (half, id, action);
        c_image_icon.SetImage(half.GetRow(id)?.Icon);
        c_icon_bg.SetImage(IconManager.Instance.GetFashionIcon(frame));
    }
}

public sealed class FashionAttireItemUITplPool : CellPool<FashionAttireItemUITpl, FashionAttireItemUITplPool>;

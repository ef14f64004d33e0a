/*
 * Keeps a small pool of items and moves it along a copy of the data as the content scrolls.
 * InitTileList must come first, as it sets the scroll view, the template and the cell steps that
 * Refresh reads. SetDataProvider then goes through Refresh, which copies the data, sizes the
 * content and starts listening to the scroll view. From there OnScroll works out the first index
 * in view, and _UpdateItems reuses or binds items when that index has changed.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace Corvel;

public interface IUITileListItemRenderer<in T>
{
    /// <summary>
    /// Called when an item takes on an index, after it was activated and placed. The item may have
    /// shown other data before, so everything must be set anew.
    /// </summary>
    void UpdateTileListItemData(T data, int data_index);
}

/// <summary>Makes a scroll view a grid of any length, with items for the lines that are seen and one more.</summary>
public sealed class UITileListController<T, K> where K : Component, IUITileListItemRenderer<T>
{
    /// <summary>Those in use come first, in the order of their data.</summary>
    readonly List<K> _item_list = [];
    ScrollView _com_scroll_rect = null!;
    GameObject _pool_Prefab = null!;
    IEnumerable<T>? _datas;
    List<T> _shown_datas = [];
    /// <summary>
    /// A count of 0 is left for Refresh to work out, and its _real_ twin holds the result. A start
    /// of -1 means nothing is laid out.
    /// </summary>
    int _row_cnt, _col_cnt, _real_row_cnt, _real_col_cnt, _item_showed_count, _data_start_index = -1;
    float _row_height, _col_width;
    Vector2 _row_col_offset, _pivot;

    RectTransform Content => _com_scroll_rect.Content;

    /// <summary>A list that goes sideways is filled column by column.</summary>
    bool Sideways => !_com_scroll_rect.Vertical;

    public void InitTileList(ScrollView scroll_rect, float vertical_space = 0, float horizontal_space = 0) =>
        InitTileList(scroll_rect, null, vertical_space, horizontal_space);

    public void InitTileList(ScrollView scroll_rect, GameObject? item, float vertical_space, float horizontal_space) =>
        InitTileList(scroll_rect, item, 0, 0, 0, 0, vertical_space, horizontal_space);

    /// <summary>Without an item the content's children are the first items. Counts and sizes of 0 are worked out.</summary>
    public void InitTileList(ScrollView scroll_rect, GameObject? item, int col, int row, float col_width, float row_height,
        float vertical_space, float horizontal_space)
    {
        _com_scroll_rect = scroll_rect;
        Content.Get<LayoutGroup>()?.Enabled = false;
        Content.Get<SizeFitter>()?.Enabled = false;
        // Seen from the top left corner, scrolling down makes Y grow and scrolling right makes X
        // fall, which are the signs OnScroll counts on.
        Content.AnchorLow = Content.AnchorHigh = Content.Pivot = Vector2.UnitY;
        Content.AnchoredPosition = default;
        _pool_Prefab = item ?? AdoptChildren();
        _pool_Prefab.Active = false;
        (_col_cnt, _row_cnt) = Sideways ? (col, Math.Max(row, 1)) : (Math.Max(col, 1), row);
        if (!Sideways && col_width == 0) col_width = MathF.Floor(scroll_rect.RectTransform.Width);
        if (Sideways && row_height == 0) row_height = MathF.Floor(scroll_rect.RectTransform.Height);
        var template = (RectTransform)_pool_Prefab.Transform;
        _col_width = (col_width == 0 ? template.Width : col_width) + horizontal_space;
        _row_height = (row_height == 0 ? template.Height : row_height) + vertical_space;
    }

    public void SetDataProvider(IEnumerable<T>? datas)
    {
        // The sequence is kept but read only in Refresh, so changes to it show after the next one.
        _datas = datas;
        Refresh();
    }

    public void ResetPosition(bool refresh_now)
    {
        Content.AnchoredPosition = default;
        if (refresh_now) Refresh();
    }

    public void SetOffset(float x, float y) => _row_col_offset = new(x, y);

    /// <summary>For items made from now on.</summary>
    public void SetItemPivot(float x, float y) => _pivot = new(x, y);

    /// <summary>Nothing is destroyed either way.</summary>
    public void ClearItems(bool is_destoryall = false)
    {
        HideFrom(0);
        _data_start_index = -1;
    }

    GameObject AdoptChildren()
    {
        if (Content.ChildCount == 0) throw new InvalidOperationException($"{Content.GameObject.Path} has no child to make tiles from.");
        foreach (var child in Content.Children)
        {
            var rect = (RectTransform)child;
            rect.AnchorLow = rect.AnchorHigh = rect.Pivot = Vector2.UnitY;
            _AddNewItem(child.GameObject);
        }
        return _item_list[^1].GameObject;
    }

    void _AddNewItem(GameObject item)
    {
        item.Active = false;
        if (_pivot != default) ((RectTransform)item.Transform).Pivot = _pivot;
        _item_list.Add(item.GetOrAdd<K>());
    }

    void Refresh()
    {
        _shown_datas = [.. _datas ?? []];
        // Resizing the content must not reach OnScroll while counts and sizes are half renewed.
        // ClearItems resets the start, so the call below lays out even at index 0.
        _com_scroll_rect.Changed -= OnScroll;
        ClearItems();
        // Ten data in 3 rows make 4 columns. InitTileList keeps the divisor at 1 or more.
        _real_col_cnt = _col_cnt > 0 ? _col_cnt : (int)Math.Ceiling(_shown_datas.Count / (double)_row_cnt);
        _real_row_cnt = _row_cnt > 0 ? _row_cnt : (int)Math.Ceiling(_shown_datas.Count / (double)_col_cnt);
        Content.Width = Math.Max(_col_width * _real_col_cnt, _com_scroll_rect.Viewport.Width);
        Content.Height = Math.Max(_row_height * _real_row_cnt, _com_scroll_rect.Viewport.Height);
        OnScroll(default);
        _com_scroll_rect.Changed += OnScroll;
    }

    void OnScroll(Vector2 _)
    {
        var view = _com_scroll_rect.Viewport;
        var (lines, across) = Sideways ? (_real_col_cnt, _row_cnt) : (_real_row_cnt, _col_cnt);
        var passed = Sideways ? -Content.AnchoredPosition.X / _col_width : Content.AnchoredPosition.Y / _row_height;
        var kept = (int)MathF.Ceiling(Sideways ? view.Width / _col_width : view.Height / _row_height) + 1;
        var start = Math.Max(0, Math.Min((int)MathF.Floor(passed), lines - kept)) * across;
        if (start != _data_start_index) _UpdateItems(start, Math.Clamp(_shown_datas.Count - start, 0, Math.Min(lines, kept) * across));
    }

    /// <summary>Items that stay in sight keep their data. The order of the visit sees to it that none is taken before its turn.</summary>
    void _UpdateItems(int start, int count)
    {
        while (_item_list.Count < count) _AddNewItem(_pool_Prefab.Clone(Content));
        for (var i = 0; i < count; i++)
        {
            var slot = start < _data_start_index ? count - 1 - i : i;
            // Going from start 0 to 1 with four items, slots 0 to 2 swap with 1 to 3. That carries
            // the old first item to slot 3, where it is bound to index 4.
            var before = start + slot - _data_start_index;
            if (before >= 0 && before < _item_showed_count) (_item_list[slot], _item_list[before]) = (_item_list[before], _item_list[slot]);
            else Bind(_item_list[slot], start + slot);
        }
        _data_start_index = start;
        HideFrom(count);
    }

    void Bind(K item, int index)
    {
        // Index 7 in a grid of 3 columns lands in column 1, row 2; rows go down, hence the minus.
        var (column, row) = Sideways ? (index / _row_cnt, index % _row_cnt) : (index % _col_cnt, index / _col_cnt);
        item.GameObject.Active = true;
        item.RectTransform.AnchoredPosition = new Vector2(column * _col_width, -row * _row_height) + _row_col_offset;
        item.UpdateTileListItemData(_shown_datas[index], index);
    }

    void HideFrom(int slot)
    {
        for (var i = _item_list.Count - 1; i >= slot; i--) _item_list[i].GameObject.Active = false;
        _item_showed_count = slot;
    }
}

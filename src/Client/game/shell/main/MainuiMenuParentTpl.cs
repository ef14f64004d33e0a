/*
 * Lets a menu button unfold a panel of other buttons and fold it again. Children are added after
 * Init, then sorted and moved under the panel by SortShowAllChild; Open lays out those that are
 * active. The layout runs on one shared cursor, locate_position, which Arrange moves and
 * FitBackground reads. The panel is hidden by a zero scale, not by deactivating it.
 * MainuiMenuIconAnimTpl adds a timer that makes the button borrow its active children's icons.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;

/// <summary>A button that opens a panel with buttons.</summary>
public interface IMainuiParent
{
    bool IsShowing { get; set; }
    void Open();
    void Close();
    void AddChild(MainMenuUITpl child);
    /// <summary>It is there as long as there is something in it.</summary>
    void CheckShowOrHide();
    void SortShowAllChild();
}

public class MainuiMenuParentTpl : MainMenuUITpl, IMainuiParent
{
    /// <summary>More room for each further line of a name.</summary>
    const int LINE_HEIGHT = 10;
    /// <summary>The panel unfolds over its neighbours and the rest of the page.</summary>
    const int PANEL_ORDER = 10;

    protected readonly List<MainMenuUITpl> _tpl_list = [];
    /// <summary>
    /// The layout cursor, measured from this button's centre. It holds the panel's far end once
    /// Arrange is through.
    /// </summary>
    Vector3 locate_position;

    public bool IsShowing { get; set; }

    public override void Init(MainuiBtnDefine.Type type)
    {
        base.Init(type);
        _tpl_list.Clear();
        IsShowing = false;
        locate_position = Vector3.Zero;
        var canvas = c_panel_child.GameObject.GetOrAdd<Canvas>();
        (canvas.OwnOrder, canvas.Order) = (true, PANEL_ORDER);
    }

    public void AddChild(MainMenuUITpl child) => _tpl_list.Add(child);

    /// <summary>
    /// An empty list gives false, so a button without children hides itself.
    /// </summary>
    public void CheckShowOrHide() => GameObject.Active = _tpl_list.Exists(x => x.GameObject.Active);

    public void SortShowAllChild()
    {
        // Sorts by the buttons' own comparison. List.Sort is not stable, so children that compare
        // equal may change places.
        _tpl_list.Sort();
        foreach (var child in _tpl_list)
        {
            child.Transform.SetParent(c_panel_child);
            child.Transform.LocalPosition = Vector3.Zero;
            child.Transform.LocalScale = Vector3.One;
            // Moving each child to the end in turn makes the sibling order equal the list order.
            child.Transform.ToLast();
        }
    }

    public void Open()
    {
        IsShowing = true;
        // The layout is done before the scale makes it visible. Without a table row the panel
        // still opens, with the positions it already has.
        if (MainuiBtnConfig.Get(Menu_Type.ToString()) is { } row) Arrange(row);
        c_panel_child.LocalScale = Vector3.One;
    }

    public void Close()
    {
        IsShowing = false;
        c_panel_child.LocalScale = Vector3.Zero;
    }

    /// <summary>A touch beside the panel closes it. One on the button itself is the button's own matter.</summary>
    protected override void EachFrame()
    {
        if (!IsShowing) return;
        // Touches on the button are left alone because OpenMenuUI toggles on the tap: closing here
        // first would make that tap open the panel again.
        foreach (var touch in Input.Touches)
            if (touch.Phase == TouchPhase.Began && !Holds(this, touch.Position) && !Holds(c_img_background, touch.Position)) Close();

        static bool Holds(Component part, Vector2 at) => part.RectTransform.Contains(at, LayerManager.Instance.GetCamera(LayerType.SCENE));
    }

    /// <summary>
    /// Walks outward from the button's centre. Say it folds right, is 80 wide, has two children of
    /// 60, and top and bottom are 10. The cursor goes to 40 (start), then 50; the children's
    /// centres land at 80 and 140, and the end at 180. The background is then 140 wide and centred
    /// on 110.
    /// </summary>
    void Arrange(MainuiBtnConfig row)
    {
        locate_position = Vector3.Zero;
        Advance(this, row.fold);
        var start = locate_position;
        locate_position += Way(row.fold) * row.top;
        foreach (var child in _tpl_list)
        {
            // Hidden children take up no room, so the others close ranks.
            if (!child.GameObject.Active) continue;
            Advance(child, row.fold);
            child.Transform.LocalPosition = locate_position;
            // The second half step brings the cursor from the child's centre to its far edge.
            Advance(child, row.fold);
        }
        locate_position += Way(row.fold) * row.bottom;
        FitBackground(row.fold);
        c_img_background.Transform.LocalPosition = (start + locate_position) / 2;
        c_img_background.GameObject.Active = true;
    }

    /// <summary>
    /// Sets the length along the fold and takes the breadth from the panel. Half the button is
    /// subtracted because the cursor counts from its centre. With None the size stays as it is.
    /// </summary>
    void FitBackground(MainuiBtnDefine.Dir fold)
    {
        var (own, panel) = (Rect_Transform.ExtraSize, c_panel_child.ExtraSize);
        if (fold is MainuiBtnDefine.Dir.Left or MainuiBtnDefine.Dir.Right)
            c_img_background.RectTransform.ExtraSize = new(Math.Abs(locate_position.X) - own.X / 2, panel.Y);
        else if (fold is MainuiBtnDefine.Dir.Top or MainuiBtnDefine.Dir.Bottom)
            c_img_background.RectTransform.ExtraSize = new(panel.X, Math.Abs(locate_position.Y) - own.Y / 2);
    }

    /// <summary>By half a button.</summary>
    void Advance(MainMenuUITpl button, MainuiBtnDefine.Dir fold)
    {
        var size = button.Rect_Transform.ExtraSize;
        var is_row = fold is MainuiBtnDefine.Dir.Left or MainuiBtnDefine.Dir.Right;
        // Extra name lines count only in vertical folds. A button 60 high with a three-line name
        // steps 30 + 2 * 10 = 50.
        locate_position += Way(fold) * (is_row ? size.X / 2 : size.Y / 2 + (button.GetName().Split('\n').Length - 1) * LINE_HEIGHT);
    }

    static Vector3 Way(MainuiBtnDefine.Dir fold) => fold switch
    {
        MainuiBtnDefine.Dir.Left => -Vector3.UnitX,
        MainuiBtnDefine.Dir.Right => Vector3.UnitX,
        MainuiBtnDefine.Dir.Top => Vector3.UnitY,
        MainuiBtnDefine.Dir.Bottom => -Vector3.UnitY,
        _ => Vector3.Zero,
    };
}

/// <summary>Shows the pictures of its buttons in turn.</summary>
public sealed class MainuiMenuIconAnimTpl : MainuiMenuParentTpl
{
    /// <summary>Seconds.</summary>
    const float UPDATE_TIME = 15;

    float _self_timer;
    int _anim_idx;

    public override void Init(MainuiBtnDefine.Type type)
    {
        base.Init(type);
        (_self_timer, _anim_idx) = (0, 0);
    }

    public void UpdateIcon()
    {
        // The index runs over active children only, and that list can shrink between two calls,
        // hence the check against its count before use.
        var shown = _tpl_list.FindAll(x => x.GameObject.Active);
        if (shown.Count == 0) return;
        if (_anim_idx >= shown.Count) _anim_idx = 0;
        SetIcon(shown[_anim_idx++].GetIcon());
    }

    protected override void EachFrame()
    {
        // The base call keeps the closing by outside touches alive.
        base.EachFrame();
        _self_timer += Clock.Delta;
        if (_self_timer < UPDATE_TIME) return;
        UpdateIcon();
        // Subtracting instead of zeroing carries the surplus over, so late frames don't add up to
        // a drift.
        _self_timer -= UPDATE_TIME;
    }
}

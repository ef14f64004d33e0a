using System;
using System.Collections.Generic;
using System.Linq;
using Engine;

namespace Corvel;

/// <summary>A strip of toggles without end: a tap or a swipe lets it glide until the chosen item stands in the chosen place.</summary>
public sealed class ExternLoopToggleGroup : Component, IPointerHandler
{
    [Stored] public List<ExternLoopToggleGroupItem> list = [];
    /// <summary>Seconds of a glide.</summary>
    [Stored] public float tween = 1;
    /// <summary>The extra gap lies in front of the chosen item.</summary>
    [Stored] public uint spacing, extraSpacing;
    [Stored] public float offset;
    /// <summary>A child that is no item and keeps its place in the order of drawing.</summary>
    [Stored] public RectTransform? mask;
    [Stored] public int maskSblingIndex;
    [Stored] public bool enableMoveLeft = true, enableMoveRight = true;
    public Action<int, ExternLoopToggleGroupItem>? onItemSelected, onLockedItemSelecting;

    float _step;
    int _to, _from;

    public bool moving { get; private set; }

    public PointerKinds Handles => PointerKinds.Drag;

    float _range => list.Count * spacing + extraSpacing;

    /// <summary>Makes the children its items and spreads them. A strip that starts without items does it by itself.</summary>
    public void bind()
    {
        list.Clear();
        (_step, _from, _to) = (0, 0, 0);
        foreach (var child in Transform.Children)
        {
            if (child == mask) continue;
            var item = child.GameObject.GetOrAdd<ExternLoopToggleGroupItem>();
            (item.group, item.idx) = (this, child.Index);
            list.Add(item);
        }
        if (list.Count == 0) return;
        RectTransform.Width = _range;
        _render(0);
        list[0].toggle?.On = true;
    }

    /// <summary>Turns towards the side on which the item stands.</summary>
    public void scrollTo(GameObject obj)
    {
        var chosen = list.FindIndex(x => x.GameObject == obj);
        if (chosen < 0) return;
        var now = _getMidIdx((int)_step);
        var round = list[now].Transform.LocalPosition.X > obj.Transform.LocalPosition.X ? -list.Count : list.Count;
        Choose((int)_step + (chosen + round - now) % list.Count);
    }

    public void scrollToStep(int step)
    {
        if (moving || list.Count == 0) return;
        SetMoving(true);
        (_from, _to) = (_to, step);
        var index = _getMidIdx(step);
        list[index].toggle?.On = true;
        Tween.Value(_step, step, tween, Glide).WithId(this).Then(() => SetMoving(false));
        onItemSelected?.Invoke(index, list[index]);
        foreach (var item in list) item.Tell(item == list[index]);
    }

    public void OnPointer(PointerEvent e)
    {
        if (e.Step != PointerStep.DragEnd || list.Count == 0) return;
        var way = e.Position.X - e.PressPosition.X;
        if (way < 0 && enableMoveLeft) Choose((int)_step + 1);
        else if (way > 0 && enableMoveRight) Choose((int)_step - 1);
    }

    protected override void WhenStarted()
    {
        if (list.Count == 0) bind();
        if (list.Count > 0) scrollTo(list[0].GameObject);
    }

    protected override void WhenDestroyed() => Tween.Kill(this);

    void Choose(int step)
    {
        var index = _getMidIdx(step);
        if (list[index].locked) onLockedItemSelecting?.Invoke(index, list[index]);
        else scrollToStep(step);
    }

    void SetMoving(bool on)
    {
        moving = on;
        foreach (var item in list) item.toggle?.Interactable = !on;
    }

    void Glide(float step)
    {
        _step = step;
        if (_from != _to) _render(step);
    }

    int _getMidIdx(int step) => (step % list.Count + list.Count) % list.Count;

    void _render(float cur_step)
    {
        var half = _range / 2;
        for (var i = 0; i < list.Count; i++)
        {
            var x = offset + (i - list.Count / 2 + 1.5f - cur_step) * spacing + extraSpacing / 2 - GapsPassed(i, cur_step) * extraSpacing;
            x = x < 0 ? half + (x - half) % _range : (x + half) % _range - half;
            list[i].RectTransform.AnchoredPosition = list[i].RectTransform.AnchoredPosition with { X = x };
        }
        foreach (var item in list.OrderBy(x => (int)x.Transform.LocalPosition.X)) item.Transform.ToFirst();
        mask?.Index = maskSblingIndex;
    }

    /// <summary>How often an item has crossed the extra gap: before this glide, and so far in it.</summary>
    float GapsPassed(int item, float cur_step)
    {
        var (rounds, rest) = Math.DivRem(_from, list.Count);
        float passed = rounds + (item < rest ? 1 : 0) - (rest < 0 && item >= list.Count + rest ? 1 : 0);
        for (var step = Math.Min(_from, _to); step < Math.Max(_from, _to); step++)
            if (_getMidIdx(step) == item) passed += (cur_step - _from) / Math.Abs(_to - _from);
        return passed;
    }
}

using System;
using System.Collections;
using Corvel;
using Engine;
using Vantrel;

/// <summary>Lets the cells of a list appear one after the other.</summary>
[Spare]
public sealed class ScrollCellDisplay : Component, ICellEntrance
{
    /// <summary>Seconds from one cell to the next.</summary>
    [Stored] public float Show_Distance = 0.03f;
    /// <summary>Also cells that scroll into view.</summary>
    [Stored] public bool Drag_Show = true;

    CanvasGroup? _canvas_group;
    Animator? _animation;
    Routine? _show;
    /// <summary>1 while it holds a place among the waiting cells.</summary>
    int _add_index;

    public void Display(int index, bool init, int offset)
    {
        if (!Drag_Show && !init) return;
        var waiting = ScrollCellDisplayManager.Instance;
        var delay = Show_Distance * (init ? index - offset : waiting.Index);
        if (!init) waiting.AddIndex(1);
        if (_show is { Done: false })
        {
            CoroutineRunner.Instance?.StopRoutine(_show);
            waiting.ReduceIndex(_add_index);
        }
        _add_index = init ? 0 : 1;
        _canvas_group!.Alpha = 0;
        _show = CoroutineRunner.Instance?.StartRoutine(Show(delay));
    }

    protected override void WhenWoken()
    {
        _canvas_group = GameObject.GetOrAdd<CanvasGroup>();
        _animation = Get<Animator>();
    }

    IEnumerator Show(float delay)
    {
        yield return Wait.Seconds(delay);
        _animation.OrNull()?.Restart();
        if (_canvas_group.IsAlive()) _canvas_group.Alpha = 1;
        ScrollCellDisplayManager.Instance.ReduceIndex(_add_index);
        _add_index = 0;
    }
}

/// <summary>On a list: its rows come in one after the other.</summary>
[Spare]
public sealed class ScrollEntrance : Component
{
    protected override void WhenWoken()
    {
        if (Get<RecyclingList>() is { } list) list.Taken += static cell => cell.GetOrAdd<ScrollCellDisplay>();
    }
}

/// <summary>Counts the cells that have scrolled into view and wait to appear.</summary>
public sealed class ScrollCellDisplayManager : GameSingleton<ScrollCellDisplayManager>, IGameSingleton
{
    public int Index { get; private set; }

    public void AddIndex(int n) => Index += n;
    /// <summary>Cells of before a restart may still come back.</summary>
    public void ReduceIndex(int n) => Index = Math.Max(0, Index - n);
    public void Clear() => Index = 0;
}

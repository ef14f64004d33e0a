using System;
using System.Collections;

namespace Engine;

/// <summary>Shows any number of rows in as many cells as fit.</summary>
public sealed class RecyclingList : ScrollView
{
    public ICellSource? Source { get; set; }
    public int Count { get; set; }
    public IList? Records { get; set; }
    public string CellName { get; set; } = "";
    public int PoolSize { get; set; }
    /// <summary>-1 when empty.</summary>
    public int FirstShown => throw new NotImplementedException();
    public int LastShown => throw new NotImplementedException();

    public void Refill(int first = 0) => throw new NotImplementedException();
    public void RefillFromEnd() => throw new NotImplementedException();
    public void Refresh() => throw new NotImplementedException();
    public void Clear() => throw new NotImplementedException();
    public GameObject? CellOf(int index) => throw new NotImplementedException();
}

public interface ICellSource
{
    GameObject? Take();
    void Return(GameObject cell);
    void DestroyPool();
}

public interface ICell
{
    void Fill(object? record, int index);
    void ScrollCellReturn() { }
}

public interface ICell<T> : ICell
{
    void ScrollCellContent(T record);
    void ICell.Fill(object? record, int index) => ScrollCellContent((T)record!);
}

public interface IIndexCell : ICell
{
    void ScrollCellIndex(int index);
    void ICell.Fill(object? record, int index) => ScrollCellIndex(index);
}

/// <summary>For cells that enter one after another.</summary>
public interface ICellEntrance
{
    void Display(int index, bool firstFill, int fillStart);
}

public static class CellPools
{
    /// <summary>The ready source of that name, made on first use: cells are doubled when they run out.</summary>
    public static ICellSource Named(string name, GameObject template, int size) => throw new NotImplementedException();
}

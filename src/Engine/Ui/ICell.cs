namespace Engine;

/// <summary>What a list fills with one of its records.</summary>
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

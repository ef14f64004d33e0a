using System.Collections;
using Engine;

public static class ListFilling
{
    /// <summary>Fills a list from its top; without a source with the cells that its layout names.</summary>
    public static void Show(this RecyclingList list, IList records, ICellSource? source = null)
    {
        (list.Source, list.Count, list.Records) = (source ?? ScrollCellSourcePool.Get(list.CellName, list.PoolSize), records.Count, records);
        list.Refill();
    }
}

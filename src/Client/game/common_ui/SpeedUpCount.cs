using System;
using ServerCommon;
using Vantrel;

/// <summary>How many speed-ups the player spends at once. Begins with all that help.</summary>
struct SpeedUpCount
{
    int _max_count;

    /// <param name="left_time">Seconds that the speed-ups shall shorten.</param>
    internal SpeedUpCount(int left_time)
    {
        _max_count = (int)Math.Min(left_time / GameConst.ACCELERATE_ITEM_REDUCE_TIME + 1, UserMoneyManager.Instance.GetMoney(MoneyType.Accelerated));
        Count = _max_count;
    }

    internal int Count { get; private set; }
    internal readonly int Seconds => Count * GameConst.ACCELERATE_ITEM_REDUCE_TIME;
    internal readonly bool CanAdd => Count < _max_count;
    internal readonly bool CanTake => Count > 0;

    internal void Add(int step) => Count = Math.Clamp(Count + step, 0, _max_count);
}

using System;
using Corvel;
using Engine;
using ServerCommon;
using Vantrel;

/// <summary>How many speed-ups the player spends at once. Begins with all that help.</summary>
struct SpeedUpCount
{
    int _max_count;

    /// <param name="left_time">Seconds that the speed-ups shall shorten; less than none when the time is over.</param>
    internal SpeedUpCount(int left_time)
    {
        _max_count = (int)Math.Clamp(left_time / GameConst.ACCELERATE_ITEM_REDUCE_TIME + 1, 0, UserMoneyManager.Instance.GetMoney(MoneyType.Accelerated));
        Count = _max_count;
    }

    internal int Count { get; private set; }
    internal readonly int Seconds => Count * GameConst.ACCELERATE_ITEM_REDUCE_TIME;

    internal void Add(int step) => Count = Math.Clamp(Count + step, 0, _max_count);

    internal readonly void Show(Label count, Button sub, Button plus)
    {
        count.Text = NumberText.Of(Count);
        Offer(sub, Count > 0);
        Offer(plus, Count < _max_count);

        static void Offer(Button button, bool possible)
        {
            button.Interactable = possible;
            button.GameObject.GetOrAdd<CanvasGroup>().Alpha = possible ? 1 : 0.45f;
        }
    }
}

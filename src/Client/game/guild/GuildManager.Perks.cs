/*
 * Holds the counters for guild tasks, shop and welfare. Unpack replaces them with each set of
 * guild data, and GuildTogglerRedDot reads them for the dot.
 */
using ProtobufLibrary;

// AWAITS(guild-perks): of tasks, shop and gifts only the counters stand
public sealed partial class GuildManager
{
    public int Week_Task_Sum_Times { get; private set; }
    public int Week_Reward_Task_Times { get; private set; }
    public bool Show_Task_RedDot { get; private set; }
    public bool Can_Buy_Shop_Free_Product { get; private set; }
    public int Welfare_Can_Reward_Count { get; private set; }
    public bool Show_Welfare_Reddot => Welfare_Can_Reward_Count > 0;

    void UnpackPerks(MsgUserGuildBaseInfo msg)
    {
        (Week_Task_Sum_Times, Week_Reward_Task_Times, Show_Task_RedDot) = (msg.week_sum_task_times, msg.week_reward_task_times, msg.can_reward_task != 0);
        (Can_Buy_Shop_Free_Product, Welfare_Can_Reward_Count) = (msg.can_buy_shop_free_product != 0, msg.welfare_can_reward_count);
    }

    /// <summary>
    /// Unpacking a blank message resets by the same path that fills: numbers to 0, flags to false.
    /// </summary>
    void ClearPerks() => UnpackPerks(new());
}

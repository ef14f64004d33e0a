/*
 * Creates each wait once, when the class is first used, so that routines can yield the same object
 * again and again instead of allocating one per pause.
 */
using Engine;

/// <summary>The pauses that routines share.</summary>
public static class WaitSecondsConst
{
    /// <summary>
    /// The name counts one zero too many: this is 0.05 seconds, not 0.005, and the next is 0.08.
    /// </summary>
    public static readonly Wait WAIT_POINT_ZERO_ZERO_FIVE_SECOND = Wait.Seconds(0.05f);
    public static readonly Wait WAIT_POINT_ZERO_ZERO_EIGHT_SECOND = Wait.Seconds(0.08f);
    /// <summary>Longer than its name says.</summary>
    public static readonly Wait WAIT_POINT_ZERO_TWO_SECOND = Wait.Seconds(0.2f);
    public static readonly Wait WAIT_HALF_SECOND = Wait.Seconds(0.5f);
    public static readonly Wait WAIT_POINT_EIGHT_FIVE_SECOND = Wait.Seconds(0.85f);
    public static readonly Wait WAIT_POINT_ONE_SECOND = Wait.Seconds(0.1f);
    public static readonly Wait WAIT_ONE_SECOND = Wait.Seconds(1);
    public static readonly Wait WAIT_ONE_POINT_SEVEN_SECOND = Wait.Seconds(1.7f);
    public static readonly Wait WAIT_FOUR_SECOND = Wait.Seconds(4);
    /// <summary>
    /// Named for its use, not its length.
    /// </summary>
    public static readonly Wait WAIT_RETRY_INTERVAL_SECOND = Wait.Seconds(5);
}

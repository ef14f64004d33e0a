/*
 * Holds only constants: a byte size, a heartbeat interval in milliseconds and two reply results.
 */
namespace Corvel;

public static class NotifyConst
{
    public const int RECEIVE_BYTE_SIZE = 10240;
    public const int HEARTBEAT_INTERVAL_MILLSECONDS = 10000;
    public const int REPLY_RESULT_FAIL = 0;
    public const int REPLY_RESULT_SUCC = 1;
}

/*
 * Hands the records of daily, weekly and seven-day tasks that the server pushes to their managers,
 * one handler for each message. The handlers neither check nor keep what ReadMessage returns, so a
 * null would go on to the manager too.
 */
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

[ProcHandler(ProcDefination.DailyTaskComplete)]
public sealed class UserDailyTaskHandler : IProcHandler
{
    public void Handle(NetData packet) => DailyTaskManager.Instance.UnpackData(NetUtils.ReadMessage<MsgUserDailyTask>(packet));
}

[ProcHandler(ProcDefination.WeeklyTaskComplete)]
public sealed class UserWeeklyTaskHandler : IProcHandler
{
    public void Handle(NetData packet) => WeeklyTaskManager.Instance.UnpackWeeklyTaskInfoMsg(NetUtils.ReadMessage<MsgUserWeeklyTask>(packet));
}

[ProcHandler(ProcDefination.SevenDayTaskCompelete)]
public sealed class UserSevenDayTaskHandler : IProcHandler
{
    public void Handle(NetData packet) => SevenDayTaskManager.Instance.UnpackData(NetUtils.ReadMessage<MsgSevenDayTask>(packet));
}

/*
 * Passes two server pushes on to the managers: a finished chapter task with its message, if it can
 * be read, and the news that the next star's conditions hold, which needs no content.
 */
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

[ProcHandler(ProcDefination.GoddessChapterTaskFinish)]
public sealed class UserGoddessChapterHandler : IProcHandler
{
    public void Handle(NetData packet)
    {
        if (NetUtils.ReadMessage<MsgGoddessChapterTaskFinish>(packet) is { } task) GoddessChapterManager.Instance.TaskFinish(task);
    }
}

[ProcHandler(ProcDefination.GoddessGodpowerTaskFinish)]
public sealed class UserGoddessCanActivePowerHandler : IProcHandler
{
    public void Handle(NetData packet) => GoddessManager.Instance.UserGoddessCanActivePower();
}

/*
 * Passes a main task pushed by the server to MainTaskManager; a packet that reads as null changes
 * nothing and raises no event.
 */
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

[ProcHandler(ProcDefination.MainTaskPush)]
public sealed class MainTaskPushHandler : IProcHandler
{
    public void Handle(NetData packet)
    {
        if (NetUtils.ReadMessage<MsgMainTask>(packet) is { } task) MainTaskManager.Instance.UpdateMainTaskInfo(task);
    }
}

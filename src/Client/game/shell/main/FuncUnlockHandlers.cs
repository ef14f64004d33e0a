/*
 * Reads the message from a Func_Unlock packet for FuncUnlockManager, which stores the states and
 * starts any celebration.
 */
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

/// <summary>A function has opened.</summary>
[ProcHandler(ProcDefination.Func_Unlock)]
public sealed class UserFuncDataHandler : IProcHandler
{
    public void Handle(NetData packet) => FuncUnlockManager.Instance.OnFuncOpenNotify(NetUtils.ReadMessage<MsgUserFuncOpenInfo>(packet));
}

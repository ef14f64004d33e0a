/*
 * Hands condition progress from the server to UserTitleNewManager.HandleNotify; a packet that
 * yields no message is dropped.
 */
using Corvel;
using ProtobufLibrary;
using ServerCommon;

namespace Vantrel;

[ProcHandler(ProcDefination.UserCanConditionProgressChange)]
public sealed class UserTitleNewHandler : IProcHandler
{
    public void Handle(NetData packet)
    {
        if (NetUtils.ReadMessage<MsgUserTitleConditionProgress>(packet) is { } progress) UserTitleNewManager.Instance.HandleNotify(progress);
    }
}

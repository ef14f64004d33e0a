using Corvel;
using ServerCommon;
using Vantrel;

/// <summary>A letter has come. It is fetched when the mailbox opens.</summary>
[ProcHandler(ProcDefination.MailNew)]
public sealed class UserMailHandler : IProcHandler
{
    public void Handle(NetData packet) => UserMailManager.Instance.Has_New_Mail = true;
}

using System;
using System.Collections.Generic;
using Corvel;
using ProtobufLibrary;

namespace Vantrel;

/// <summary>The channel on which the server speaks first.</summary>
public sealed class NotifyService : Singleton<NotifyService>
{
    public Func<string> GetPid { get; set; } = () => "";
    public Func<string> GetUid { get; set; } = () => "";
    public Func<string> GetToken { get; set; } = () => "";

    public void Initialize() { }

    public void UnpackNotdes(List<MsgNotifyNode> nodes) { }

    public void Connect() { }

    public void Destroy() { }
}

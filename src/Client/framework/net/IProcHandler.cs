using System;
using Corvel;
using ServerCommon;

namespace Vantrel;

/// <summary>Takes the pushes of one process number, on the main thread. It reads the packet and does not keep it.</summary>
public interface IProcHandler
{
    void Handle(NetData packet);
}

/// <summary>Says which pushes a handler takes. Its name must stand in <see cref="NotifyService.Handlers"/>, too.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ProcHandlerAttribute(ProcDefination pro_def) : Attribute
{
    public ProcDefination pro_def { get; } = pro_def;
}

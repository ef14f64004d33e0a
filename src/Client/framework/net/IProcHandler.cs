using System;
using Corvel;
using ServerCommon;

namespace Vantrel;

public interface IProcHandler
{
    void Handle(NetData data);
}

[AttributeUsage(AttributeTargets.Class)]
public sealed class ProcHandlerAttribute(ProcDefination pro_def) : Attribute
{
    public ProcDefination Pro_Def => pro_def;
}

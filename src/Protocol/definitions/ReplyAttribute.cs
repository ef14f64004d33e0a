using System;

namespace ServerCommon;

/// <summary>Says what a path answers after the result code: nothing, or the type given to <see cref="ReplyAttribute{T}"/>.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class ReplyAttribute : Attribute
{
    public virtual Type Type => typeof(void);
}

/// <summary>A message, a list of one message type, a whole number or a flag.</summary>
public sealed class ReplyAttribute<T> : ReplyAttribute
{
    public override Type Type => typeof(T);
}

using System;
using ServerCommon;

namespace Server;

/// <summary>
/// The method answers this path of the protocol. It takes a <see cref="Player"/>, a <see cref="Form"/>, both or neither and returns
/// what the path promises: a message, a list of messages, a number, a flag or nothing.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class AnswersAttribute(string path) : Attribute
{
    public string Path => path;

    /// <summary>Who asks has not signed in yet.</summary>
    public bool Anyone { get; init; }

    /// <summary>Refused with <see cref="ResultCode.FuncLock"/> while this function is closed.</summary>
    public FunctionType Needs { get; init; }
}

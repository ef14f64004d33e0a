using System;
using Vantrel;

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
}

/// <summary>Fills its part of the login reply: <c>static void Fill(Player player, MsgUserGetResult reply)</c>.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class AtSignInAttribute : Attribute;

/// <summary>Runs when the time given to <see cref="Player.WakeAt"/> has come: <c>static void Wake(Player player)</c>.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class WakesAttribute(string name) : Attribute
{
    public string Name => name;
}

/// <summary>Takes what is given of one kind of item: <c>static void Take(Player player, int id, long count)</c>.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class TakesAttribute(ThingType type) : Attribute
{
    public ThingType Type => type;
}

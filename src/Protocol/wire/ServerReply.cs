using System;
using System.Collections.Frozen;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using Corvel;

namespace ServerCommon;

/// <summary>The server's side of a reply: its bytes, and what each path promised to answer.</summary>
public static class ServerReply
{
    static readonly FrozenDictionary<string, Type> _types = typeof(ServerCommon).GetFields()
        .Where(x => x.IsDefined(typeof(ReplyAttribute)))
        .ToFrozenDictionary(x => (string)x.GetRawConstantValue()!, x => x.GetCustomAttribute<ReplyAttribute>()!.Type, StringComparer.Ordinal);

    /// <summary>
    /// A message class, a list of one, <see cref="int"/>, <see cref="bool"/>, or <see cref="void"/> for nothing.
    /// Null for a path that the game never posts.
    /// </summary>
    public static Type? TypeOf(string path) => _types.GetValueOrDefault(path);

    /// <summary>Answers any path: whoever expects a value reads an empty one.</summary>
    public static byte[] Success() => [0, 0];

    public static byte[] Success(object value)
    {
        var stream = new CodedOutputStream();
        stream.WriteVarint((ulong)ResultCode.Success);
        stream.Write(value);
        return stream.ToArray();
    }

    /// <summary>Without a text the player reads the sentence of the code.</summary>
    public static byte[] Refusal(ResultCode code, string text = "")
    {
        if (code.IsSuccess()) throw new ArgumentException("A refusal needs a reason.", nameof(code));
        var stream = new CodedOutputStream();
        stream.WriteVarint((uint)code);
        stream.WriteString(text);
        return stream.ToArray();
    }
}

using System;
using System.Collections.Frozen;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using ProtoBuf;

namespace ProtobufLibrary;

/// <summary>Message classes by full name. Names that come from outside are looked up here and nowhere else.</summary>
public static class MessageTypes
{
    static readonly FrozenDictionary<string, Type> _types = typeof(MessageTypes).Assembly.GetTypes()
        .Where(x => x.IsDefined(typeof(ProtoContractAttribute)))
        .ToFrozenDictionary(x => x.FullName!, StringComparer.Ordinal);

    public static Type? Find(string full_name) => _types.GetValueOrDefault(full_name);
}

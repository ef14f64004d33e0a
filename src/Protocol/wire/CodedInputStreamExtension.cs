using System;
using Corvel;

/// <summary>Typed reads of framed values: replies and the records of a data-sync push.</summary>
public static class CodedInputStreamExtension
{
    /// <summary>Kinds that are never sent (characters, small integers, decimals, dates) read nothing and give their default.</summary>
    public static T Read<T>(this CodedInputStream stream)
    {
        object? value = Type.GetTypeCode(typeof(T)) switch
        {
            TypeCode.Boolean => (uint)stream.ReadVarint() != 0,
            TypeCode.Int32 => (int)stream.ReadVarint(),
            TypeCode.UInt32 => (uint)stream.ReadVarint(),
            TypeCode.Int64 => (long)stream.ReadVarint(),
            TypeCode.UInt64 => stream.ReadVarint(),
            TypeCode.Single => stream.ReadFloat(),
            TypeCode.Double => stream.ReadDouble(),
            TypeCode.String => stream.ReadString(),
            TypeCode.Object => stream.ReadObject<T>(),
            _ => default(T),
        };
        return (T)value!;
    }

    /// <summary>No bytes give a message with every field at its default.</summary>
    public static T ReadObject<T>(this CodedInputStream stream) => ProtobufHelper.FromBytes<T>(stream.ReadBytes().ToArray());

    /// <summary>No bytes give no message.</summary>
    public static object? ReadObject(this CodedInputStream stream, Type type)
    {
        var bytes = stream.ReadBytes();
        return bytes.IsEmpty ? null : ProtobufHelper.FromBytes(type, bytes.ToArray());
    }
}

using System;
using System.Collections.Generic;
using System.Diagnostics.CodeAnalysis;
using System.IO;
using ProtoBuf;
using ProtoBuf.Meta;

namespace Corvel;

/// <summary>
/// The one door between messages and their bytes. Bytes that are no message raise an error; nothing half read comes out.
/// A list of messages is encoded like a message whose only field, number 1, is that list.
/// </summary>
public static class ProtobufHelper
{
    static readonly RuntimeTypeModel _model = RuntimeTypeModel.Create("messages");

    public static void Init()
    {
    }

    public static object FromBytes(Type type, byte[] bytes)
    {
        ArgumentNullException.ThrowIfNull(bytes);
        return FromBytes(type, bytes, 0, bytes.Length);
    }

    public static object FromBytes(Type type, byte[] bytes, int index, int count) =>
        _model.Deserialize(type, new ReadOnlyMemory<byte>(bytes, index, count));

    public static T FromBytes<T>(byte[] bytes) => (T)FromBytes(typeof(T), bytes);

    public static T FromBytes<T>(byte[] bytes, int index, int count) => (T)FromBytes(typeof(T), bytes, index, count);

    public static T FromBase64String<T>(string base64) => FromBytes<T>(Convert.FromBase64String(base64));

    /// <summary>Reads from the stream's position to its end.</summary>
    public static object FromStream(Type type, MemoryStream stream)
    {
        var bytes = new byte[stream.Length - stream.Position];
        stream.ReadExactly(bytes);
        return FromBytes(type, bytes);
    }

    public static T FromSteam<T>(MemoryStream stream) => (T)FromStream(typeof(T), stream);

    public static byte[] ToBytes<T>([DisallowNull] T message)
    {
        using var stream = new MemoryStream();
        ToStream(message, stream);
        return stream.ToArray();
    }

    public static string ToBase64String<T>([DisallowNull] T message) => Convert.ToBase64String(ToBytes(message));

    public static void ToStream<T>([DisallowNull] T message, MemoryStream stream)
    {
        ArgumentNullException.ThrowIfNull(message);
        _model.Serialize(stream, (object)message);
    }

    /// <summary>
    /// The first message of a class costs milliseconds, for the codec then learns the class. This lets it learn messages with all
    /// that they hold ahead of time, on a background thread.
    /// </summary>
    public static void Prepare(params Type[] messages)
    {
        var known = new HashSet<Type>();
        foreach (var message in messages) Learn(message);

        void Learn(Type type)
        {
            if (type.IsGenericType) type = type.GetGenericArguments()[0];
            if (!type.IsDefined(typeof(ProtoContractAttribute), false) || !known.Add(type)) return;
            FromBytes(type, []);
            foreach (var field in type.GetProperties()) Learn(field.PropertyType);
        }
    }
}

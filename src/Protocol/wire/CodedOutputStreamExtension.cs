/*
 * Picks the wire form of a boxed value by its runtime type and leaves objects to ProtobufHelper,
 * whose bytes go out with their length in front.
 */
using System;
using Corvel;

/// <summary>Writes what <see cref="CodedInputStreamExtension"/> reads.</summary>
public static class CodedOutputStreamExtension
{
    public static void Write(this CodedOutputStream stream, object value)
    {
        switch (value)
        {
            case bool flag: stream.WriteVarint(flag ? 1u : 0u); break;
            // The sign is carried up to 64 bits, so -1 takes ten bytes; the cast to int on reading
            // gives -1 again.
            case int number: stream.WriteVarint((ulong)number); break;
            case uint number: stream.WriteVarint(number); break;
            case long number: stream.WriteVarint((ulong)number); break;
            case ulong number: stream.WriteVarint(number); break;
            case float number: stream.WriteFloat(number); break;
            case double number: stream.WriteDouble(number); break;
            case string text: stream.WriteString(text); break;
            // Has to stand behind the plain types: it stops the other value types, enumerations
            // included, before they reach the object branch.
            case ValueType: throw new NotImplementedException($"{value.GetType()} has no form on the wire.");
            default: stream.WriteObject(value); break;
        }
    }

    public static void WriteObject(this CodedOutputStream stream, object obj) => stream.WriteBytes(ProtobufHelper.ToBytes(obj));
}

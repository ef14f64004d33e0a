/*
 * Compares the message classes, found by reflection, with the list in messages.txt and with the
 * bytes they produce. The first test builds the same text from the classes as the file holds and
 * compares both. The second fills each field, serializes the message and walks over the raw bytes
 * without the serializer's help. Both rely on the same small helpers for field number, element
 * type and kind.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Reflection;
using System.Runtime.CompilerServices;
using Corvel;
using ProtoBuf;
using ProtobufLibrary;
using Xunit;

namespace Protocol.Tests;

/// <summary>Servers that were built earlier answer with the numbers and kinds that messages.txt lists.</summary>
public class MessageTests
{
    static readonly Type[] Messages = [.. typeof(MsgEmpty).Assembly.GetTypes().Where(x => x.IsDefined(typeof(ProtoContractAttribute)))];

    /// <summary>
    /// For each simple type its name in messages.txt, a sample and the wire type: 0 varint, 1 eight
    /// bytes, 2 length and content, 5 four bytes. No sample is the default of its type, so it is
    /// written even where defaults are left out.
    /// </summary>
    static readonly Dictionary<Type, (string Kind, object Value, int WireType)> Plain = new()
    {
        [typeof(int)] = ("int32", -5, 0),
        [typeof(long)] = ("int64", long.MaxValue, 0),
        [typeof(bool)] = ("bool", true, 0),
        [typeof(float)] = ("float", 0.5f, 5),
        [typeof(double)] = ("double", 0.25, 1),
        [typeof(string)] = ("string", "ü", 2),
    };

    /// <summary>
    /// The compiler fills in the path of this source file, so the list is read beside it and not
    /// from the build output.
    /// </summary>
    static string Listed([CallerFilePath] string here = "") => File.ReadAllText(Path.Combine(Path.GetDirectoryName(here)!, "messages.txt"));

    [Fact]
    public void Fields_keep_their_numbers_names_and_kinds()
    {
        var built = Messages.ToDictionary(x => x.Name, x => string.Concat(Fields(x).Select(y => $"  {Number(y)} {y.Name} {Kind(y.PropertyType)}\n")));
        var name = "";
        var fields = new Dictionary<string, string>();
        foreach (var line in Listed().Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            // A line without indent opens a message, and the indented lines after it are its
            // fields. The file must therefore start with a message name.
            if (line[0] != ' ') fields[name = line] = "";
            else fields[name] += line + "\n";
        }
        // The two differences have no entry in common, so they are equal only when both are empty.
        Assert.Equal(fields.Except(built), built.Except(fields)); // only what differs
    }

    [Fact]
    public void Each_field_travels_in_the_form_of_its_kind()
    {
        foreach (var type in Messages)
        {
            var message = Activator.CreateInstance(type)!;
            var expected = new List<(int, int)>();
            foreach (var field in Fields(type))
            {
                var element = Element(field.PropertyType);
                // 99 serves as an enum value that need not be defined, since unknown numbers have
                // to survive the trip too.
                var value = element.IsEnum ? Enum.ToObject(element, 99) : Plain.TryGetValue(element, out var plain) ? plain.Value : Activator.CreateInstance(element)!;
                var count = 1;
                // IList.Add returns the index of the new element, so an empty list gives 0 + 1 + 1
                // = 2. A list that is null or already filled at creation would break this count.
                if (field.GetValue(message) is IList list) count = list.Add(value) + list.Add(value) + 1;
                else field.SetValue(message, value);
                var form = element.IsEnum ? 0 : Plain.TryGetValue(element, out plain) ? plain.WireType : 2;
                expected.AddRange(Enumerable.Repeat((Number(field), form), count));
            }
            var bytes = ProtobufHelper.ToBytes(message);
            // Fields must come in ascending order of number, and a list must write one key per
            // element, not one packed block.
            Assert.Equal(expected, Walk(bytes));
            Assert.Equal(bytes, ProtobufHelper.ToBytes(ProtobufHelper.FromBytes(type, bytes)));
        }
    }

    [Fact]
    public void A_message_class_is_found_by_its_exact_name_only()
    {
        Assert.Equal(typeof(MsgUserMoney), MessageTypes.Find("ProtobufLibrary.MsgUserMoney"));
        Assert.Null(MessageTypes.Find("ProtobufLibrary.msgusermoney"));
        Assert.Null(MessageTypes.Find("ProtobufLibrary.MessageTypes"));
        Assert.Null(MessageTypes.Find("System.String"));
    }

    static IEnumerable<PropertyInfo> Fields(Type type) => type.GetProperties().Where(x => x.IsDefined(typeof(ProtoMemberAttribute))).OrderBy(Number);

    static int Number(PropertyInfo field) => field.GetCustomAttribute<ProtoMemberAttribute>()!.Tag;

    /// <summary>
    /// Any generic type is taken for a list of its first argument.
    /// </summary>
    static Type Element(Type type) => type.IsGenericType ? type.GetGenericArguments()[0] : type;

    static string Kind(Type type) => type switch
    {
        { IsGenericType: true } => "repeated " + Kind(Element(type)),
        { IsEnum: true } => $"enum {type.FullName}",
        _ => Plain.TryGetValue(type, out var plain) ? plain.Kind : type.Name,
    };

    /// <summary>
    /// Lists number and wire type of the top-level fields only; nested bodies are skipped by their
    /// length. The key 0x10, for example, gives field 2 with wire type 0.
    /// </summary>
    static List<(int, int)> Walk(byte[] bytes)
    {
        var stream = new MemoryStream(bytes);
        var found = new List<(int, int)>();
        while (stream.Position < stream.Length)
        {
            var key = (int)Varint();
            found.Add((key >> 3, key & 7));
            // For a varint field this call already reads past the value, which is why the next
            // line does not skip anything for wire type 0.
            var length = (key & 7) switch { 1 => 8, 5 => 4, _ => (long)Varint() };
            if ((key & 7) != 0) stream.Position += length;
        }
        return found;

        ulong Varint()
        {
            ulong value = 0;
            for (var shift = 0; ; shift += 7)
            {
                // At the end of the stream ReadByte returns -1, which also ends the loop.
                var part = stream.ReadByte();
                value |= (ulong)(part & 0x7F) << shift;
                if (part < 0x80) return value;
            }
        }
    }
}

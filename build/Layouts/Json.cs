/*
 * Holds JSON members in the order they were first set and writes them as compact text. ToString
 * hands the object to Write, which picks a form by runtime type and calls itself again through
 * WriteMembers and WriteItems for nested values. All of them append to one StringBuilder, and
 * numbers ignore the culture of the machine.
 */
using System.Collections;
using System.Collections.Generic;
using System.Globalization;
using System.Text;

namespace Layouts;

/// <summary>A JSON object that keeps its order. The compiler's own library has none.</summary>
public sealed class JsonObject : IEnumerable<KeyValuePair<string, object?>>
{
    /// <summary>
    /// Holds each key of _values exactly once; the setter is the only place that changes either,
    /// and the enumerator relies on both having the same keys.
    /// </summary>
    readonly List<string> _order = [];
    readonly Dictionary<string, object?> _values = [];

    public int Count => _order.Count;

    /// <summary>
    /// A missing key reads as null, just like a key that was set to null.
    /// </summary>
    public object? this[string key]
    {
        get => _values.TryGetValue(key, out var value) ? value : null;
        set
        {
            // Setting a known key again replaces its value but keeps its first position.
            if (!_values.ContainsKey(key)) _order.Add(key);
            _values[key] = value;
        }
    }

    public IEnumerator<KeyValuePair<string, object?>> GetEnumerator()
    {
        foreach (var key in _order) yield return new KeyValuePair<string, object?>(key, _values[key]);
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public override string ToString()
    {
        var text = new StringBuilder();
        Write(text, this);
        return text.ToString();
    }

    static void Write(StringBuilder to, object? value)
    {
        // The order of cases matters: a string and a JsonObject are enumerable too, so they must
        // be caught before the case for items.
        switch (value)
        {
            case null: to.Append("null"); break;
            case bool yes: to.Append(yes ? "true" : "false"); break;
            // "R" writes a double so that it can be read back to the same value.
            case double number: to.Append(number.ToString("R", CultureInfo.InvariantCulture)); break;
            case int number: to.Append(number.ToString(CultureInfo.InvariantCulture)); break;
            case string text: Quote(to, text); break;
            case JsonObject members: WriteMembers(to, members); break;
            case IEnumerable items: WriteItems(to, items); break;
            // Other types, a long or an enum for instance, end up as quoted text.
            default: Quote(to, value.ToString() ?? ""); break;
        }
    }

    static void WriteMembers(StringBuilder to, JsonObject members)
    {
        to.Append('{');
        bool first = true;
        foreach (var member in members)
        {
            if (!first) to.Append(',');
            first = false;
            Quote(to, member.Key);
            to.Append(':');
            Write(to, member.Value);
        }
        to.Append('}');
    }

    static void WriteItems(StringBuilder to, IEnumerable items)
    {
        to.Append('[');
        bool first = true;
        foreach (var item in items)
        {
            if (!first) to.Append(',');
            first = false;
            Write(to, item);
        }
        to.Append(']');
    }

    static void Quote(StringBuilder to, string text)
    {
        to.Append('"');
        foreach (char c in text)
        {
            if (c is '"' or '\\') to.Append('\\').Append(c);
            else if (c == '\n') to.Append("\\n");
            else if (c < ' ') to.Append("\\u").Append(((int)c).ToString("x4", CultureInfo.InvariantCulture));
            else to.Append(c);
        }
        to.Append('"');
    }
}

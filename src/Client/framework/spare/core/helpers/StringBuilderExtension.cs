using System;
using System.Text;

namespace Corvel;

public static class StringBuilderExtension
{
    public static int IndexOf(this StringBuilder sb, char value)
    {
        var before = 0;
        foreach (var chunk in sb.GetChunks())
        {
            var at = chunk.Span.IndexOf(value);
            if (at >= 0) return before + at;
            before += chunk.Length;
        }
        return -1;
    }
}

using System.Linq;

namespace ServerCommon;

/// <summary>Limits of names and other typed texts count in display units: wide letters take two.</summary>
public static class TextWidth
{
    public static int Of(string text) => text.Length + text.Count(x => x is >= '\u0800' and <= '\u9FA5' or >= '\uAC00' and <= '\uD7FF');
}

/*
 * Resolves references between drawings, so that the result holds all it shows. Of first puts whole
 * pictures in place of their use elements, then points references to single things at copies
 * gathered in one defs element. Each copy gets its own id prefix, since ids of different drawings
 * may be equal.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Text;
using System.Text.RegularExpressions;

namespace Packer.Art;

/// <summary>
/// A drawing may hold others: <c>&lt;use href="picture:landscape/snow-1-far"/&gt;</c> stands for all that is drawn there,
/// <c>&lt;use href="picture:hill/snow#i5" transform="translate(90 0)"/&gt;</c> for one thing in it.
/// </summary>
static partial class Collage
{
    public static byte[] Of(Sources sources, string file)
    {
        var bytes = sources.Bytes(file);
        if (bytes.AsSpan().IndexOf("picture:"u8) < 0) return bytes;
        var (count, lent) = (0, new Dictionary<string, string>());
        var text = Use().Replace(sources.Text(file)!, use => Inside(use.Groups[1].Value, $"held{++count}-"));
        text = Thing().Replace(text, use =>
        {
            // A picture is lent once, however many of its things are used: "picture:hill/snow#i5"
            // becomes "#lent1-i5", and the copy's id "i5" gets the same prefix.
            if (!lent.TryGetValue(use.Groups[1].Value, out var mark)) lent[use.Groups[1].Value] = mark = $"lent{lent.Count + 1}-";
            return $"href=\"#{mark}";
        });
        // Root also matches the closing tag, so the limit of 1 keeps the defs at the opening one.
        if (lent.Count > 0) text = Root().Replace(text, $"$0<defs>{string.Concat(lent.Select(x => Inside(x.Key, x.Value)))}</defs>", 1);
        return Encoding.UTF8.GetBytes(text);

        // each drawing counts its ids from the start
        string Inside(string name, string mark) => sources.Text($"{Folders.Art}{name}.svg") is { } other
            ? Id().Replace(Root().Replace(other, ""), $"$0{mark}")
            : throw new FaultException(sources.Shown(file), 1, $"there is no picture '{name}'");
    }

    [GeneratedRegex("<use href=\"picture:([^\"#]+)\"/>")]
    private static partial Regex Use();

    [GeneratedRegex("href=\"picture:([^\"#]+)#")]
    private static partial Regex Thing();

    [GeneratedRegex("</?svg[^>]*>")]
    private static partial Regex Root();

    [GeneratedRegex(" id=\"|url\\(#|href=\"#")]
    private static partial Regex Id();
}

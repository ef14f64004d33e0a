using System;
using System.Text;
using System.Text.RegularExpressions;

namespace Packer.Art;

/// <summary>A drawing may hold others: <c>&lt;use href="picture:landscape/snow-1-far"/&gt;</c> stands for all that is drawn there.</summary>
static partial class Collage
{
    public static byte[] Of(Sources sources, string file)
    {
        var bytes = sources.Bytes(file);
        if (bytes.AsSpan().IndexOf("picture:"u8) < 0) return bytes;
        var count = 0;
        return Encoding.UTF8.GetBytes(Use().Replace(sources.Text(file)!, use =>
        {
            var name = use.Groups[1].Value;
            var other = sources.Text($"{Folders.Art}{name}.svg") ?? throw new FaultException(sources.Shown(file), 1, $"there is no picture '{name}'");
            return Id().Replace(Root().Replace(other, ""), $"$0held{++count}-"); // each drawing counts its ids from the start
        }));
    }

    [GeneratedRegex("<use href=\"picture:([^\"]+)\"/>")]
    private static partial Regex Use();

    [GeneratedRegex("</?svg[^>]*>")]
    private static partial Regex Root();

    [GeneratedRegex(" id=\"|url\\(#|href=\"#")]
    private static partial Regex Id();
}

/*
 * Turns a name and a quality into the bytes of an SVG picture. Svg does it in one pass: the
 * quality picks a row of Steps, a hash of the name picks one of Shapes, and a template takes both.
 * No state is kept, so equal arguments give equal bytes in every run.
 */
using System;
using System.Text;

namespace Packer.Art;

/// <summary>Paints a picture that a table names and nobody has drawn: a plain shape in the colours of its quality.</summary>
static class StandIn
{
    static readonly (string Light, string Base, string Dark)[] Steps =
    [
        ("#EDE8F2", "#B7AEC4", "#7D7292"), ("#D8F58A", "#74C24A", "#2F8450"), ("#BDEBFF", "#46A8F0", "#2566BE"), ("#E3C6FF", "#A06CEC", "#6538B4"),
        ("#FFE09A", "#F7982C", "#B9521E"), ("#FFB8A0", "#EA463F", "#A01F46"), ("#FFD0EA", "#F564B4", "#B02C84"), ("#FFFBC0", "#FFD22E", "#D58612"),
        ("#E2FFF6", "#35DCCB", "#0F8A9C"), ("#FFC46B", "#FF6FAE", "#7E55E8"),
    ];

    /// <summary>First quality of each colour step of equipment. Other things count their steps directly.</summary>
    static readonly int[] First = [1, 2, 3, 5, 8, 12, 17, 23, 30, 37];

    /// <summary>
    /// Svg appends each outline to another path, so it has to start with an absolute M and be
    /// closed.
    /// </summary>
    static readonly string[] Shapes =
    [
        "M64 14C96 30 112 62 92 92C84 106 74 112 64 114C54 112 44 106 36 92C16 62 32 30 64 14Z",
        "M64 12L78 48L116 50L86 74L97 112L64 90L31 112L42 74L12 50L50 48Z",
        "M64 12C76 36 104 58 104 82A40 34 0 0 1 24 82C24 58 52 36 64 12Z",
        "M34 18H94L114 50L64 114L14 50Z",
        "M26 40C26 22 102 22 102 40L108 96C108 114 20 114 20 96Z",
        "M64 110C16 74 10 50 22 32C36 14 56 20 64 38C72 20 92 14 106 32C118 50 112 74 64 110Z",
        "M64 14A50 50 0 1 1 63.9 14Z",
        "M30 14H98C108 14 112 20 112 28V100C112 108 108 114 98 114H30C20 114 16 108 16 100V28C16 20 20 14 30 14Z",
    ];

    public static byte[] Svg(string name, int quality)
    {
        // Above 6, First decides: 12 is its sixth entry and gives step 6; 37 and more give step
        // 10, the last of Steps. Zero and less count as 1.
        int step = quality <= 6 ? Math.Max(quality, 1) : Array.FindLastIndex(First, x => x <= quality) + 1;
        var (light, body, dark) = Steps[step - 1];
        uint mark = 2166136261;
        // FNV-1a, wrapping at 32 bits; string.GetHashCode would change from run to run.
        foreach (char letter in name) mark = (mark ^ letter) * 16777619;
        string shape = Shapes[mark % Shapes.Length];
        // With evenodd the shape is a hole in a large rectangle. Shifted right and down, the hole
        // leaves a light rim at the upper left; the dark one shifts the other way. The clip keeps
        // both inside the shape.
        return Encoding.UTF8.GetBytes($"""
            <svg xmlns="http://www.w3.org/2000/svg" width="128" height="128" viewBox="0 0 128 128">
            <clipPath id="c"><path d="{shape}"/></clipPath>
            <path d="{shape}" fill="{body}"/>
            <g clip-path="url(#c)">
            <path transform="translate(4 5)" fill-rule="evenodd" fill="{light}" d="M-200 -200H400V400H-200Z{shape}"/>
            <path transform="translate(-5 -6)" fill-rule="evenodd" fill="{dark}" d="M-200 -200H400V400H-200Z{shape}"/>
            </g>
            <path d="{shape}" fill="none" stroke="#3A2044" stroke-width="6" stroke-linejoin="round"/>
            </svg>
            """);
    }
}

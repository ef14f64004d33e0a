/*
 * Turns the bytes of an SVG into pixels, but only after its XML has been searched for faults. Draw
 * is the way in: it calls Check, loads the picture with Svg.Skia and paints it at the asked scale.
 * Check throws a FaultException with the name and line, so nothing is painted from a picture in
 * which it finds a fault.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Text.RegularExpressions;
using System.Xml;
using SkiaSharp;
using Svg.Skia;

namespace Packer.Art;

/// <summary>Draws vector pictures, and finds what would silently be drawn as nothing.</summary>
public static partial class Drawing
{
    public static Pixels Draw(string name, byte[] file, float scale)
    {
        Check(name, file);
        using var svg = new SKSvg();
        using var picture = svg.Load(new MemoryStream(file)) ?? throw new FaultException(name, 1, "the picture cannot be drawn");
        var frame = picture.CullRect;
        // The .01 taken off before rounding up keeps float noise from adding a row or column:
        // 64.001 gives 64, while 64.5 still gives 65.
        var pixels = new Pixels((int)MathF.Ceiling(frame.Width * scale - .01f), (int)MathF.Ceiling(frame.Height * scale - .01f));
        using var canvas = pixels.Canvas();
        canvas.Scale(scale);
        // Works in unscaled units, since the scale was set before it, and brings the frame's
        // corner to pixel 0, 0.
        canvas.Translate(-frame.Left, -frame.Top);
        canvas.DrawPicture(picture);
        return pixels;
    }

    static void Check(string name, byte[] file)
    {
        // Faults gather here so that one run reports them all; only broken XML, a DOCTYPE
        // included, stops at once.
        var faults = new List<Fault>();
        var ids = new HashSet<string>();
        // References wait until the end, because one may come before the element that carries its
        // id.
        var asked = new List<(string Id, int Line)>();
        using var reader = XmlReader.Create(new MemoryStream(file), new() { DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null });
        try
        {
            bool root = true;
            while (reader.Read())
            {
                if (reader.NodeType != XmlNodeType.Element) continue;
                int line = ((IXmlLineInfo)reader).LineNumber;
                if (root && reader.LocalName != "svg") faults.Add(new(name, line, $"a picture begins with svg, not with {reader.LocalName}"));
                if (root && (reader["width"] is null || reader["height"] is null)) faults.Add(new(name, line, "the picture needs width and height"));
                root = false;
                if (reader.LocalName is "text" or "image") faults.Add(new(name, line, $"pictures hold no {reader.LocalName}"));
                while (reader.MoveToNextAttribute())
                {
                    if (reader.LocalName == "id" && !ids.Add(reader.Value)) faults.Add(new(name, line, $"'{reader.Value}' names two things"));
                    // The local name also covers xlink:href. An href to anything but an id of the
                    // same picture ends as a fault.
                    if (reader.LocalName == "href") asked.Add((reader.Value.TrimStart('#'), line));
                    foreach (Match match in Reference().Matches(reader.Value)) asked.Add((match.Groups[1].Value, line));
                }
            }
        }
        catch (XmlException fault)
        {
            throw new FaultException(name, fault.LineNumber, fault.Message);
        }
        foreach (var (id, line) in asked)
            if (!ids.Contains(id)) faults.Add(new(name, line, $"nothing is called '{id}'"));
        if (faults.Count > 0) throw new FaultException([.. faults]);
    }

    [GeneratedRegex(@"url\(#([^)]+)\)")]
    private static partial Regex Reference();
}

using System;
using System.Collections.Generic;
using System.Numerics;
using System.Text.RegularExpressions;
using Engine;

namespace Corvel;

/// <summary>A label with links to tap, written as &lt;a href=ADDRESS&gt;words&lt;/a&gt;.</summary>
public partial class HyperlinkText : Label, IPointerHandler
{
    const int perCharVerCount = 4;
    const string color = "7AE573", colorEndStr = "</u></color>";

    /// <summary>Stand around each link while its place is looked for: no text contains them.</summary>
    const char LINK_START = '\uFDD0', LINK_END = '\uFDD1';

    readonly List<HyperlinkInfo> hrefInfos = [];

    /// <summary>For links on paper: the usual colour needs a dark ground.</summary>
    [Stored] public string Link_Color = color;

    string colorStartStr => $"<color=#{Link_Color}><u>";

    public delegate void HrefClickEvent(string linkUrl);

    public HrefClickEvent? onHrefClickCB { get; set; }

    public PointerKinds Handles => PointerKinds.Click;

    public void OnPointer(PointerEvent e)
    {
        if (!RectTransform.ToLocal(e.Position, e.Camera, out var point)) return;
        FindLinks();
        foreach (var link in hrefInfos)
            if (link.clickAreas.Exists(x => x.Contains(point))) onHrefClickCB?.Invoke(link.linkUrl);
    }

    protected override void WhenWoken() => Markup = true;

    protected override void WhenEnabled() => onHrefClickCB += OnHyperlinkTextInfo;

    protected override void WhenDisabled() => onHrefClickCB -= OnHyperlinkTextInfo;

    protected override string Written(string text) => GetDealedText(text, colorStartStr, colorEndStr);

    /// <summary>Texts come from outside: only addresses of the web are opened.</summary>
    static void OnHyperlinkTextInfo(string info)
    {
        if (!Device.OpenAddress(info)) Log.Write(LogKind.Warning, $"The link \"{info}\" is no web address");
    }

    static string GetDealedText(string text, string before, string after) =>
        text.Contains("<a href=", StringComparison.Ordinal) ? Pattern().Replace(text, x => before + x.Groups[2].Value + after) : text;

    /// <summary>Where the links stand as the text is drawn now.</summary>
    void FindLinks()
    {
        hrefInfos.Clear();
        if (Pattern().Matches(Text) is not { Count: > 0 } links) return;
        var shown = Engine.Markup.Strip(GetDealedText(Text, colorStartStr + LINK_START, LINK_END + colorEndStr));
        for (int i = 0, end = 0; i < links.Count; i++)
        {
            var start = shown.IndexOf(LINK_START, end);
            end = shown.IndexOf(LINK_END, start);
            var (first, count) = (start - 2 * i, end - start - 1); // without the marks
            hrefInfos.Add(new(first * perCharVerCount, (first + count) * perCharVerCount - 1, links[i].Groups[1].Value, []));
        }
        hrefInfos.ForEach(FindAreas);
    }

    void FindAreas(HyperlinkInfo link)
    {
        var lines = new List<Rect>();
        Boxes(link.startIndex / perCharVerCount, (link.endIndex + 1 - link.startIndex) / perCharVerCount, lines);
        foreach (var line in lines) link.clickAreas.Add(new(line.X, line.X + line.Width, line.Y, line.Y + line.Height));
    }

    [GeneratedRegex(@"<a href=([^>\n\s]+)>(.*?)(</a>)")]
    private static partial Regex Pattern();

    /// <param name="startIndex">The first corner of its first letter.</param>
    /// <param name="endIndex">The last corner of its last letter.</param>
    /// <param name="linkUrl">Where it leads.</param>
    /// <param name="clickAreas">One for each line that its words take.</param>
    public sealed record HyperlinkInfo(int startIndex, int endIndex, string linkUrl, List<ClickAreas> clickAreas);

    public readonly record struct ClickAreas(float xMin, float xMax, float yMin, float yMax)
    {
        internal bool Contains(Vector2 point) => point.X >= xMin && point.X < xMax && point.Y >= yMin && point.Y < yMax;
    }
}

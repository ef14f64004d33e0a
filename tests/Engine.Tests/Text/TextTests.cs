using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using Engine.Headless;
using Xunit;

namespace Engine.Tests.Text;

public sealed class TextTests : IDisposable
{
    static readonly byte[] File800 = File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "fonts/OpenSans_SemiCondensed-ExtraBold.ttf"));

    readonly HeadlessApp app = new();
    readonly Font font = new("extrabold", File800);

    public void Dispose() => app.Dispose();

    [Fact]
    public void TagsCountOnlyWhereTheyAreFollowed()
    {
        var typed = Make<Label>("a<b>b</b>");
        var rich = Make<RichLabel>("a<b>b</b>");
        Assert.Equal((9, 2), (typed.Length, rich.Length));
        Assert.Equal(Box(rich, 0, 1).Right, Box(rich, 1, 1).X, 3);
        Assert.True(Box(rich, 1, 1).Width > 5);
    }

    T Make<T>(string text, float width = 300, float height = 100) where T : TextGraphic
    {
        var label = new GameObject("text", ui: true).Add<T>();
        (label.RectTransform.Width, label.RectTransform.Height) = (width, height);
        (label.Font, label.Text) = (font, text);
        return label;
    }

    static Rect Box(TextGraphic text, int first, int count)
    {
        List<Rect> boxes = [];
        text.Boxes(first, count, boxes);
        return Assert.Single(boxes);
    }
}

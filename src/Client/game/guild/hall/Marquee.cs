using System;
using Engine;

/// <summary>A line that stands in the middle of its parent, or runs through it again and again when it is too long. Its pivot is its left edge.</summary>
public sealed class Marquee(Label label)
{
    const float SPEED = 100, PAUSE = 1.5f;

    Tween? _run;

    public void Show(string text)
    {
        label.Text = text;
        label.RectTransform.Width = label.RectTransform.PreferredWidth;
        Start();
    }

    public void Stop() => _run?.Kill();

    void Start()
    {
        Stop();
        var (line, room) = (label.RectTransform, label.Transform.Parent!.RectTransform.Width);
        line.LocalPosition = line.LocalPosition with { X = -Math.Min(line.Width, room) / 2 };
        if (line.Width <= room) return;
        var end = -room / 2 - line.Width;
        _run = Tween.Chain().Pause(PAUSE).Add(Tween.MoveX(line, end, -end / SPEED).With(Ease.Linear)).Call(Start);
    }
}

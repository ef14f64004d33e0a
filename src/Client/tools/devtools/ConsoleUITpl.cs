/*
 * Shows one page of GUIConsole's log, a label per entry. While the console is on, GUIConsole.Step
 * calls Draw each frame, which redraws only if the page or the number of entries has changed. The
 * buttons just alter GUIConsole's state, and the next Draw makes it visible.
 */
using System.Collections.Generic;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>The window of <see cref="GUIConsole"/>, above all dialogs. Its labels are plain: a logged line may hold anything.</summary>
public sealed class ConsoleUITpl : ConsoleUITplGen
{
    static readonly Color _red = new(1, 0, 0, 1), _yellow = new(1, 0.92156863f, 0.015686275f, 1);

    readonly List<Label> _lines = [];
    (int Page, int Count)? _drawn;

    public static ConsoleUITpl? Instance => Single<ConsoleUITpl>();

    public void Draw()
    {
        if (!IsShow()) FlowManager.Instance.AddFlow(this);
        var now = (GUIConsole.s_page, GUIConsole.Count);
        if (_drawn == now) return;
        _drawn = now;
        DrawLines(GUIConsole.Page());
        c_text_page.Text = $"Page {GUIConsole.s_page + 1} of {GUIConsole.Pages}";
        c_button_previous.GameObject.SetActiveIfNeeded(GUIConsole.s_page > 0);
        c_button_next.GameObject.SetActiveIfNeeded(GUIConsole.s_page + 1 < GUIConsole.Pages);
    }

    public void Hide()
    {
        if (IsShow()) FlowManager.Instance.RemoveFlow(this, false);
    }

    protected override void _OnClickButton_first() => GUIConsole.s_page = 0;

    protected override void _OnClickButton_previous() => GUIConsole.s_page = int.Max(0, GUIConsole.s_page - 1);

    /// <summary>
    /// Has no upper bound of its own; Draw hides the button from the last page on.
    /// </summary>
    protected override void _OnClickButton_next() => GUIConsole.s_page++;

    /// <summary>
    /// An empty log has 0 pages, which would give -1 without the Max.
    /// </summary>
    protected override void _OnClickButton_last() => GUIConsole.s_page = int.Max(0, GUIConsole.Pages - 1);

    protected override void _OnClickButton_clear() => GUIConsole.Clear();

    void DrawLines(List<GUIConsole.ConsoleMessage> page)
    {
        // The label from the layout is the first line and the pattern for the others. Lines are
        // only ever added; those a shorter page leaves over are hidden below.
        if (_lines.Count == 0) _lines.Add(c_text_line);
        while (_lines.Count < page.Count) _lines.Add(c_text_line.GameObject.Clone(c_content_lines.Transform).Get<Label>()!);
        for (var i = 0; i < _lines.Count; i++)
        {
            _lines[i].GameObject.SetActiveIfNeeded(i < page.Count);
            if (i >= page.Count) continue;
            var (message, stack, kind) = page[i];
            _lines[i].Text = kind == LogKind.Exception ? $"{message} || {stack}" : message;
            // Relies on the order of LogKind: whatever ranks at or above Error is red.
            _lines[i].Color = kind >= LogKind.Error ? _red : kind == LogKind.Warning ? _yellow : Color.White;
        }
    }
}

/*
 * Collects what the log writes and remembers whether the console is shown and at which page. Init
 * and Release attach and detach it from the log; Step takes the number of fingers, flips the
 * display and has ConsoleUITpl draw or hide. The entries are touched only under their lock, so
 * lines may arrive from other threads.
 */
using System;
using System.Collections.Generic;
using Corvel;
using Engine;

/// <summary>The log on the screen, a page at a time. Six fingers show and hide it.</summary>
public static class GUIConsole
{
    public readonly record struct ConsoleMessage(string message, string stackTrace, LogKind type);

    const int c_perPageShowDebug = 50, FINGERS = 6;

    static readonly List<ConsoleMessage> entries = [];
    static bool mTouching;

    static GUIConsole() => FreshStart.Join(() =>
    {
        Release();
        Clear();
        (showGUI, mTouching, s_page) = (false, false, 0);
    });

    public static bool showGUI { get; private set; }

    /// <summary>From 0. It stays when the entries are cleared.</summary>
    public static int s_page { get; set; }

    public static int Count
    {
        get { lock (entries) return entries.Count; }
    }

    public static int Pages => (Count + c_perPageShowDebug - 1) / c_perPageShowDebug;

    public static void Init()
    {
        // Detaches first, so that a second Init does not record each line twice.
        Release();
        Log.Written += HandleLog;
    }

    public static void Release() => Log.Written -= HandleLog;

    public static void HandleLog(string message, string stackTrace, LogKind type)
    {
        lock (entries) entries.Add(new(message, stackTrace, type));
    }

    public static void Clear()
    {
        lock (entries) entries.Clear();
    }

    public static List<ConsoleMessage> Page()
    {
        lock (entries)
        {
            // With 120 entries page 2 starts at 100 and gives 20. Page 3 is held at 120 and gives
            // an empty list, where GetRange would otherwise throw; this happens when the log was
            // cleared on a later page.
            var first = Math.Min(s_page * c_perPageShowDebug, entries.Count);
            return entries.GetRange(first, Math.Min(c_perPageShowDebug, entries.Count - first));
        }
    }

    /// <summary>Once a frame. It flips again only after all fingers were lifted.</summary>
    public static void Step(int touches)
    {
        if (!mTouching && touches >= FINGERS) (mTouching, showGUI) = (true, !showGUI);
        else if (touches == 0) mTouching = false;
        if (showGUI) ConsoleUITpl.Instance?.Draw();
        else UITemplate.Standing<ConsoleUITpl>()?.Hide();
    }
}

using System;
using System.Collections.Generic;
using System.Reflection;

namespace Engine;

public enum LogKind { Info, Warning, Error, Exception }

/// <summary>Messages of engine and game. May be called from any thread; <see cref="Written"/> hears them on the main one.</summary>
public static class Log
{
    static readonly HashSet<string> Said = [];
    static bool writing;

    /// <summary>Anything below is dropped.</summary>
    public static LogKind Least { get; set; }

    /// <summary>Text, stack and kind. While nobody listens, messages go to the error stream.</summary>
    public static Action<string, string, LogKind>? Written { get; set; }

    public static void Write(LogKind kind, string text, EngineObject? about = null)
    {
        if (kind >= Least) Hand(kind, text, kind >= LogKind.Error ? Environment.StackTrace : "", about);
    }

    public static void Write(Exception error, EngineObject? about = null)
    {
        if (error is TargetInvocationException { InnerException: { } cause }) error = cause;
        if (LogKind.Exception >= Least) Hand(LogKind.Exception, $"{error.GetType().Name}: {error.Message}", error.ToString(), about);
    }

    /// <summary>At most one line per text, for things that may be missing in every frame.</summary>
    internal static void Once(LogKind kind, string text)
    {
        lock (Said)
            if (!Said.Add(text)) return;
        Write(kind, text);
    }

    internal static void Reset()
    {
        Least = LogKind.Info;
        Written = null;
        lock (Said) Said.Clear();
    }

    static void Hand(LogKind kind, string text, string stack, EngineObject? about)
    {
        if (MainThread.IsHere) Tell(kind, text, stack, about);
        else MainThread.Post(() => Tell(kind, text, stack, about));
    }

    static void Tell(LogKind kind, string text, string stack, EngineObject? about)
    {
        var owner = about as GameObject ?? (about as Component)?.GameObject;
        if (owner is not null) text = $"{owner.Path}{(about is Component ? $" ({about.GetType().Name})" : "")}: {text}";
        if (Written is null || writing)
        {
            Console.Error.WriteLine(kind == LogKind.Exception ? $"{kind}: {text}\n{stack}" : $"{kind}: {text}");
            return;
        }
        writing = true; // a listener that logs or fails must not be told of it
        try { Written(text, stack, kind); }
        catch (Exception e) { Console.Error.WriteLine($"{text}\n{e}"); }
        finally { writing = false; }
    }
}

using System;

namespace Engine;

public enum LogKind { Info, Warning, Error, Exception }

/// <summary>Messages of engine and game. May be called from any thread; <see cref="Written"/> hears them on the main one.</summary>
public static class Log
{
    public static LogKind Least { get; set; }

    /// <summary>Text, stack and kind.</summary>
    public static Action<string, string, LogKind>? Written { get; set; }

    public static void Write(LogKind kind, string text, EngineObject? about = null) { }

    public static void Write(Exception error, EngineObject? about = null) { }

    /// <summary>At most one line per text, for things that may be missing in every frame.</summary>
    internal static void Once(LogKind kind, string text) { }

    internal static void Reset() { }
}

/*
 * Passes messages to the engine's log at three levels; the format variants build their text first
 * and go through Log and LogError. The symbol counts where the caller is compiled, and without it
 * the arguments are not evaluated either, so they must have no effect that the program needs.
 */
using System.Diagnostics;
using System.Numerics;
using Engine;

namespace Corvel;

/// <summary>Messages for programmers. Release builds leave out each call together with its arguments.</summary>
public static class GameDebug
{
    const string SYMBOL = "ENABLE_DEBUG_LOG";

    /// <summary>
    /// A null message becomes empty text. Engine.Log is written out because Log alone means this
    /// method.
    /// </summary>
    [Conditional(SYMBOL)]
    public static void Log(object? message, EngineObject? context = null) => Engine.Log.Write(LogKind.Info, $"{message}", context);

    [Conditional(SYMBOL)]
    public static void LogWarning(object? message, EngineObject? context = null) => Engine.Log.Write(LogKind.Warning, $"{message}", context);

    [Conditional(SYMBOL)]
    public static void LogError(object? message, EngineObject? context = null) => Engine.Log.Write(LogKind.Error, $"{message}", context);

    [Conditional(SYMBOL)]
    public static void LogFormat(string format, params object?[] args) => Log(string.Format(format, args));

    [Conditional(SYMBOL)]
    public static void LogErrorFormat(string format, params object?[] args) => LogError(string.Format(format, args));

    /// <summary>There is no editor to draw in.</summary>
    [Conditional(SYMBOL)]
    public static void DrawLine(Vector3 start, Vector3 end, Color color) { }

    [Conditional(SYMBOL)]
    public static void Assert(bool condition) { }
}

using System;
using System.IO;
using System.Text;
using Engine;

namespace Corvel;

/// <summary>Copies every engine message to "outlog.txt" in the data folder, so that support can read it. The file only grows.</summary>
public static class Logger
{
    const string BR_STRING = "\r\n";

    static string log_path = "";
    static bool _failed;

    static Logger() => FreshStart.Join(() => (log_path, _failed) = ("", false));

    public static void Init()
    {
        log_path = Device.DataFolder + "/outlog.txt";
        Engine.Log.Written += LogHandler;
    }

    public static void LogHandler(string logString, string stackTrace, LogKind logType)
    {
        Log(logString);
        Log(stackTrace);
    }

    /// <summary>On disk when it returns. Where nothing can be written the game goes on, and the console hears of it once.</summary>
    public static void Log(string log_str)
    {
        if (log_path.Length == 0) return;
        try
        {
            File.AppendAllText(log_path, log_str + BR_STRING, new UTF8Encoding(false));
            _failed = false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            if (!_failed) Console.Error.WriteLine($"The log cannot be written: {e.Message}");
            _failed = true;
        }
    }

    public static void LogFormat(string name, string log_str, params object?[] args) { }
}

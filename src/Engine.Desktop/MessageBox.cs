using System;
using System.Text.RegularExpressions;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>The system's own box. It needs neither a window nor a pack.</summary>
public static unsafe partial class MessageBox
{
    /// <summary>Waits until it is closed. Without a display nothing happens.</summary>
    public static void Show(string title, string text)
    {
        // Under X11 a line ends at its first umlaut unless the locale is installed and speaks UTF-8.
        if (OperatingSystem.IsLinux()) SDL_setenv_unsafe("LC_ALL", "C.UTF-8", 1);
        var lines = Line().Replace(Quote().Replace(text, "\""), "$1\n").TrimEnd();
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_WARNING, title, lines, null);
    }

    /// <summary>The plainest fonts of X11 lack them.</summary>
    [GeneratedRegex("[„“”]")]
    private static partial Regex Quote();

    /// <summary>Not every system breaks lines itself. A long file name gets a line of its own.</summary>
    [GeneratedRegex(@"(.{1,70}|\S+)(?: |$)")]
    private static partial Regex Line();
}

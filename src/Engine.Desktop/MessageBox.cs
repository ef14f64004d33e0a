using System.Text.RegularExpressions;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>The system's own box. It needs neither a window nor a pack.</summary>
public static unsafe partial class MessageBox
{
    /// <summary>Waits until it is closed. Without a display nothing happens.</summary>
    public static void Show(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_WARNING, title, Line().Replace(text, "$1\n").TrimEnd(), null);

    /// <summary>Not every system breaks lines itself. A long file name gets a line of its own.</summary>
    [GeneratedRegex(@"(.{1,70}|\S+)(?: |$)")]
    private static partial Regex Line();
}

using System;
using System.Globalization;
using System.IO;
using System.Linq;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>Where the window stood and how large it was when it was last neither maximised nor full screen.</summary>
readonly record struct WindowPlace(int X, int Y, int Width, int Height, bool Maximized)
{
    /// <summary>So much of its upper edge must lie on a screen, or nobody could take hold of it.</summary>
    const int Grip = 60;

    /// <summary>Null for a file that is missing or says nonsense.</summary>
    internal static WindowPlace? Read(string file)
    {
        try
        {
            return File.ReadAllText(file).Split(' ').Select(x => int.Parse(x, CultureInfo.InvariantCulture)).ToArray() is [var x, var y, > 0 and var width, > 0 and var height, var maximized]
                ? new(x, y, width, height, maximized == 1) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or FormatException or OverflowException)
        {
            return null;
        }
    }

    internal void Write(string file)
    {
        try
        {
            File.WriteAllText(file, FormattableString.Invariant($"{X} {Y} {Width} {Height} {(Maximized ? 1 : 0)}"));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Write(LogKind.Warning, $"The window's place cannot be kept: {e.Message}");
        }
    }

    /// <summary>No larger than its screen; null when that screen is gone.</summary>
    internal unsafe WindowPlace? OnAScreen()
    {
        using var displays = SDL_GetDisplays();
        for (var i = 0; i < displays?.Count; i++)
        {
            SDL_Rect room;
            if (!SDL_GetDisplayUsableBounds(displays[i], &room)) continue;
            var seen = room.h - SdlWindow.PanelAndTitle;
            var fits = Height <= seen || Height < room.h && SDL_GetCurrentVideoDriver() != "wayland";
            if (X + Width >= room.x + Grip && X <= room.x + room.w - Grip && Y >= room.y && Y <= room.y + room.h - Grip)
                return this with { Width = Math.Min(Width, room.w), Height = fits ? Height : seen };
        }
        return null;
    }
}

using System;
using Engine.Platform;

namespace Engine;

/// <summary>The virtual phone that the game sees, whatever the window.</summary>
public static class Device
{
    public static int ScreenWidth { get; private set; } = 720;
    public static int ScreenHeight { get; private set; } = 1440;
    public static Action? ScreenChanged { get; set; }
    public static DeviceFacts Facts => App.Platform.Facts;
    public static string DataFolder => App.Platform.DataFolder;
    public static string ShippedFolder => App.Platform.ShippedFolder;
    public static string Clipboard { get => App.Platform.Clipboard; set => App.Platform.Clipboard = value; }
    public static int FrameRate { get; set; }
    public static int Quality { get; set; }
    public static bool KeepAwake { get; set; }

    /// <summary>Window pixels for one pixel of the virtual screen. Text is rendered for it.</summary>
    internal static float PixelScale { get; private set; } = 1;

    public static void SetScreen(int width, int height) => throw new NotImplementedException();

    public static bool OpenAddress(string address) => throw new NotImplementedException();

    internal static void Reset(IPlatform platform) { }
}

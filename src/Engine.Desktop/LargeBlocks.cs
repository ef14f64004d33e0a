using System;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>Decoded pictures are large and live shortly. Linux's own allocator learns from the first ones to keep room for more, for good.</summary>
static partial class LargeBlocks
{
    const int MmapThreshold = -3, Size = 1 << 18;

    /// <summary>Each goes back to the system as soon as it is freed.</summary>
    internal static void GiveBack()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _ = SetOption(MmapThreshold, Size);
        }
        catch (EntryPointNotFoundException) { } // another library, which never learns
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}

using System;

namespace Engine;

/// <summary>Calls and loads go on beside the frames.</summary>
static class Background
{
    /// <summary>Runs after each has set out. A headless app waits here: then nothing depends on how fast or busy the machine is.</summary>
    internal static Action? Begun { get; set; }
}

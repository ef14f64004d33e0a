using System;
using System.Collections.Generic;
using Engine.Platform;

namespace Engine;

public sealed class AudioClip : Asset
{
    internal AudioClip(string name) => Name = name;

    /// <summary>Seconds.</summary>
    public float Length => throw new NotImplementedException();
}

/// <summary>Plays one clip.</summary>
public sealed class AudioSource : Component
{
    public AudioClip? Clip { get; set; }
    public bool Loop { get; set; }
    public bool PlaysOnEnable { get; set; }
    public float Volume { get; set; } = 1;
    public float Pitch { get; set; } = 1;
    public bool IsPlaying => throw new NotImplementedException();
    public static float MasterVolume { get; set; } = 1;

    public void Play() => throw new NotImplementedException();
    public void Pause() => throw new NotImplementedException();
    public void Resume() => throw new NotImplementedException();
    public void Stop() => throw new NotImplementedException();
}

static class Sounds
{
    /// <summary>Names of all clips that began to play.</summary>
    internal static List<string> Started { get; } = [];

    internal static void Reset(IAudioDevice device) { }

    internal static void Step() { }

    internal static void StopAll() { }
}

using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using Engine.Platform;

namespace Engine;

/// <summary>A recording. Its samples are decoded in the background when it is first heard.</summary>
public sealed class AudioClip : Asset
{
    readonly int channels, rate;
    readonly Func<short[]> decode;
    Task<short[]>? decoding;
    int handle;

    /// <summary>Decode gives the samples of all channels, one after the other in time; frames is their number for one channel.</summary>
    internal AudioClip(string name, int channels, int rate, long frames, Func<short[]> decode)
    {
        (Name, this.channels, this.rate, this.decode) = (name, channels, rate, decode);
        Length = frames / (float)rate;
    }

    /// <summary>Seconds.</summary>
    public float Length { get; }

    /// <summary>The device's number for it; 0 while it is still being decoded.</summary>
    internal int HandleAt(IAudioDevice device)
    {
        if (handle != 0) return handle;
        decoding ??= Task.Run(decode);
        if (!decoding.IsCompleted) return 0;
        if (decoding.IsFaulted)
        {
            Log.Once(LogKind.Warning, $"The sound {Name} cannot be decoded: {decoding.Exception.InnerException?.Message}");
            return 0;
        }
        handle = device.AddClip(channels, rate, decoding.Result);
        decoding = null;
        return handle;
    }

    internal override void Unload()
    {
        if (handle != 0) Sounds.Device.DropClip(handle);
        handle = 0;
    }
}

/// <summary>Plays one clip. What is heard follows the clip's length in real time, also without a sound device.</summary>
public sealed class AudioSource : Component
{
    static float masterVolume = 1;

    double begun, pausedAt;
    bool playing, paused;
    int voice;

    public AudioClip? Clip { get; set; }
    public bool Loop { get; set; }
    public bool PlaysOnEnable { get; set; }

    public float Volume
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            ChangeVoice();
        }
    } = 1;

    public float Pitch { get; set; } = 1;

    public bool IsPlaying => playing && !paused && (Loop || Clock.Real - begun < Seconds);

    public static float MasterVolume
    {
        get => masterVolume;
        set
        {
            if (masterVolume == value) return;
            masterVolume = value;
            foreach (var source in Sounds.Playing) source.ChangeVoice();
        }
    }

    double Seconds => (Clip?.Length ?? 0) / Math.Max(0.01f, Pitch);

    /// <summary>From the beginning, also when it plays already.</summary>
    public void Play()
    {
        Stop();
        if (Clip is null || !IsOn) return;
        (playing, paused, begun) = (true, false, Clock.Real);
        Sounds.Began(this, Clip);
        StartVoice();
    }

    public void Pause()
    {
        if (!playing || paused) return;
        (paused, pausedAt) = (true, Clock.Real);
        ChangeVoice();
    }

    public void Resume()
    {
        if (!paused) return;
        paused = false;
        begun += Clock.Real - pausedAt;
        ChangeVoice();
    }

    public void Stop()
    {
        if (!playing) return;
        playing = paused = false;
        Sounds.Playing.Remove(this);
        if (voice != 0) Sounds.Device.Stop(voice);
        voice = 0;
    }

    /// <summary>Starts the voice as soon as its clip is decoded, and ends what has run out. False when it is over.</summary>
    internal bool Follow()
    {
        if (!paused && !IsPlaying) return false;
        if (voice == 0 && !paused) StartVoice();
        return true;
    }

    void StartVoice()
    {
        if (!Sounds.Device.Hears || Clip is null || Clip.HandleAt(Sounds.Device) is not (> 0 and var clip)) return;
        voice = Sounds.Device.Start(clip, Volume * masterVolume, Pitch, Loop);
    }

    void ChangeVoice()
    {
        if (voice != 0) Sounds.Device.Change(voice, Volume * masterVolume, paused);
    }

    protected override void WhenEnabled()
    {
        if (PlaysOnEnable) Play();
    }

    protected override void WhenDisabled() => Stop();

    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        var other = (AudioSource)source;
        (Clip, Loop, PlaysOnEnable, Volume, Pitch) = (other.Clip, other.Loop, other.PlaysOnEnable, other.Volume, other.Pitch);
    }
}

/// <summary>All sources that play.</summary>
static class Sounds
{
    internal static IAudioDevice Device { get; private set; } = null!;
    internal static List<AudioSource> Playing { get; } = [];

    /// <summary>Names of all clips that began to play; kept for tests only.</summary>
    internal static List<string> Started { get; } = [];

    internal static void Reset(IAudioDevice device)
    {
        Device = device;
        Playing.Clear();
        Started.Clear();
        AudioSource.MasterVolume = 1;
    }

    internal static void Began(AudioSource source, AudioClip clip)
    {
        Playing.Add(source);
        if (Device is Headless.HeadlessPlatform) Started.Add(clip.Name);
    }

    internal static void Step()
    {
        for (var i = Playing.Count - 1; i >= 0; i--)
            if (!Playing[i].Follow()) Playing[i].Stop();
    }

    internal static void StopAll()
    {
        while (Playing.Count > 0) Playing[^1].Stop();
    }
}

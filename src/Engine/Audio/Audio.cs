using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using Engine.Platform;

namespace Engine;

/// <summary>A recording. Its samples are decoded in the background when it is first heard; a long one is heard before that has ended.</summary>
public sealed class AudioClip : Asset
{
    readonly int channels, rate;
    readonly Decoder decode;
    Task? decoding;
    short[] samples = [];
    volatile int ready;
    int handle;

    /// <summary>Makes room for the samples of all channels, one after the other in time, and tells again and again how many are ready from these seconds on.</summary>
    internal delegate void Decoder(double from, Action<short[], int> tell);

    /// <summary>Frames is the number of samples for one channel.</summary>
    internal AudioClip(string name, int channels, int rate, long frames, Decoder decode)
    {
        (Name, this.channels, this.rate, this.decode) = (name, channels, rate, decode);
        Length = frames / (float)rate;
    }

    /// <summary>Seconds.</summary>
    public float Length { get; }

    /// <summary>The device's number for it; 0 while the second after this one is still being decoded.</summary>
    internal int HandleAt(IAudioDevice device, double from)
    {
        decoding ??= Task.Run(() => decode(from, (all, done) => (samples, ready) = (all, done)));
        if (decoding.IsFaulted)
        {
            Log.Once(LogKind.Warning, $"The sound {Name} cannot be decoded: {decoding.Exception.InnerException?.Message}");
            return 0;
        }
        if (!decoding.IsCompleted && ready < rate * channels) return 0;
        return handle != 0 ? handle : handle = device.AddClip(channels, rate, samples);
    }

    internal override void Unload()
    {
        if (handle != 0) Sounds.Device.DropClip(handle);
        (handle, decoding, samples, ready) = (0, null, [], 0);
    }
}

/// <summary>Plays one clip. What is heard follows the clip's length in real time, also without a sound device.</summary>
public sealed class AudioSource : Component
{
    /// <summary>Twenty equal blows at once are not twenty times as loud: what repeats a sound within so many seconds is softer.</summary>
    const double Crowd = 0.15;

    static float masterVolume = 1;

    double begun, pausedAt, from;
    bool playing, paused;
    float share = 1;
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

    public bool IsPlaying => playing && !paused && (Loop || Played < Clip?.Length);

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

    /// <summary>Seconds of the clip that went by; a loop counts on.</summary>
    public double Played => !playing ? 0 : from + ((paused ? pausedAt : Clock.Real) - begun) * Math.Max(0.01f, Pitch);

    /// <summary>From the beginning or some seconds later, also when it plays already.</summary>
    public void Play(double from = 0)
    {
        Stop();
        if (Clip is null || !IsOn) return;
        (playing, paused, begun, this.from) = (true, false, Clock.Real, from);
        share = Loop ? 1 : ShareOf(Clip);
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

    static float ShareOf(AudioClip clip)
    {
        var equals = 1;
        foreach (var other in Sounds.Playing)
            if (other.Clip == clip && Clock.Real - other.begun < Crowd) equals++;
        return 1f / equals;
    }

    void StartVoice()
    {
        if (!Sounds.Device.Hears || Clip is null || Clip.HandleAt(Sounds.Device, from) is not (> 0 and var clip)) return;
        voice = Sounds.Device.Start(clip, Volume * masterVolume * share, Pitch, Loop, from);
    }

    void ChangeVoice()
    {
        if (voice != 0) Sounds.Device.Change(voice, Volume * masterVolume * share, paused);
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

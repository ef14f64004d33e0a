using System;
using System.Collections.Generic;
using System.IO;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Engine.Platform;
using SDL;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>Mixes through the system's sound device. Without one everything is silent and nothing else changes.</summary>
sealed unsafe class SdlAudio : IAudioDevice, IDisposable
{
    sealed record Clip(int Channels, int Rate, short[] Samples);

    sealed class Voice
    {
        internal required Clip Clip;
        internal required bool Loop;
        /// <summary>In samples of all channels.</summary>
        internal int Position;
        /// <summary>From 0 to 1: less than all while it comes or goes.</summary>
        internal required float Share;
        internal volatile bool Leaving, Replaced, Ended;
        internal SDL_AudioStream* Stream;
        internal GCHandle Self;
        internal bool Paused;
    }

    /// <summary>Seconds in which a voice fades that begins or ends in the middle of its clip, or it would click. A tune rings on while the next one is still being loaded.</summary>
    const float Fade = 0.01f, LoneFade = 1;

    /// <summary>Samples that are faded at a time.</summary>
    const int Piece = 1024;

    /// <summary>The same knock over and over tires. Longer sounds have a melody and keep their pitch.</summary>
    const float ShortSeconds = 0.45f, PitchSpread = 0.025f;

    /// <summary>Full scale is 1. What would be louder is turned down, and the loudest moment is forgotten by this share a sample.</summary>
    const float Ceiling = 0.6f, Forgotten = 0.00007f;

    static float loudest;

    readonly Dictionary<int, Clip> clips = [];
    readonly Dictionary<int, Voice> voices = [];
    readonly List<Voice> leaving = [];
    readonly List<int> over = [];
    readonly SDL_AudioDeviceID device;
    int last;

    internal SdlAudio()
    {
        // Where there is no card, ALSA would print pages of complaints before it gives up.
        if (OperatingSystem.IsLinux() && !Directory.Exists("/dev/snd")) SDL_SetHintWithPriority(SDL_HINT_AUDIO_DRIVER, "pipewire,pulseaudio"u8, SDL_HintPriority.SDL_HINT_DEFAULT);
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO) || SDL_GetCurrentAudioDriver() == "dummy") return;
        var wish = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_F32LE, channels = 2, freq = 48000 };
        device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &wish);
        if (device != 0) SDL_SetAudioPostmixCallback(device, &Limit, 0);
    }

    public bool Hears => device != 0;

    public int AddClip(int channels, int rate, short[] samples)
    {
        clips[++last] = new Clip(channels, rate, samples);
        return last;
    }

    public void DropClip(int clip) => clips.Remove(clip);

    public int Start(int clip, float volume, float pitch, bool loop, double from)
    {
        DropEnded();
        if (device == 0 || !clips.TryGetValue(clip, out var found) || found.Samples.Length == 0) return 0;
        var format = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_S16LE, channels = found.Channels, freq = found.Rate };
        var stream = SDL_CreateAudioStream(&format, null);
        if (stream is null) return 0;
        var first = (int)((long)(from * found.Rate) % (found.Samples.Length / found.Channels)) * found.Channels;
        var voice = new Voice { Clip = found, Loop = loop, Position = first, Share = loop || first > 0 ? 0 : 1, Stream = stream };
        voice.Self = GCHandle.Alloc(voice);
        if (!loop && found.Samples.Length < ShortSeconds * found.Rate * found.Channels) pitch *= 1 + PitchSpread * (2 * Random.Shared.NextSingle() - 1);
        SDL_SetAudioStreamGain(stream, volume);
        SDL_SetAudioStreamFrequencyRatio(stream, Math.Clamp(pitch, 0.01f, 100));
        SDL_SetAudioStreamGetCallback(stream, &Feed, GCHandle.ToIntPtr(voice.Self));
        if (loop) leaving.ForEach(x => x.Replaced = true);
        voices[++last] = voice;
        if (!SDL_BindAudioStream(device, stream)) voice.Ended = true;
        return last;
    }

    public void Change(int voice, float volume, bool paused)
    {
        if (!voices.TryGetValue(voice, out var found)) return;
        SDL_SetAudioStreamGain(found.Stream, volume);
        if (paused == found.Paused) return;
        found.Paused = paused;
        if (paused) SDL_UnbindAudioStream(found.Stream);
        else SDL_BindAudioStream(device, found.Stream);
    }

    public void Stop(int voice)
    {
        if (!voices.Remove(voice, out var found)) return;
        if (found.Paused || found.Ended) Free(found);
        else
        {
            found.Leaving = true;
            leaving.Add(found);
        }
    }

    static void Free(Voice voice)
    {
        SDL_DestroyAudioStream(voice.Stream);
        voice.Self.Free();
    }

    void DropEnded()
    {
        over.Clear();
        foreach (var (number, voice) in voices)
            if (voice.Ended && SDL_GetAudioStreamAvailable(voice.Stream) == 0) over.Add(number);
        foreach (var number in over) Stop(number);
        for (var i = leaving.Count - 1; i >= 0; i--)
        {
            if (!leaving[i].Ended || SDL_GetAudioStreamAvailable(leaving[i].Stream) != 0) continue;
            Free(leaving[i]);
            leaving.RemoveAt(i);
        }
    }

    /// <summary>Called by the sound thread when a voice runs dry.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Feed(nint self, SDL_AudioStream* stream, int wanted, int total)
    {
        if (GCHandle.FromIntPtr(self).Target is not Voice voice || voice.Ended) return;
        var samples = voice.Clip.Samples;
        for (var left = (wanted + 1) / 2; left > 0;)
        {
            var count = Math.Min(left, samples.Length - voice.Position);
            if (voice.Leaving || voice.Share < 1) count = PutFaded(voice, stream, Math.Min(count, Piece));
            else fixed (short* data = samples) SDL_PutAudioStreamData(stream, (nint)(data + voice.Position), count * sizeof(short));
            left -= count;
            voice.Position += count;
            if (voice.Position == samples.Length) voice.Position = 0;
            if ((voice.Loop || voice.Position > 0) && (!voice.Leaving || voice.Share > 0)) continue;
            voice.Ended = true;
            SDL_FlushAudioStream(stream);
            return;
        }
    }

    /// <summary>What comes and what goes are together as loud as one.</summary>
    static int PutFaded(Voice voice, SDL_AudioStream* stream, int count)
    {
        var clip = voice.Clip;
        var piece = stackalloc short[count];
        var seconds = voice is { Loop: true, Leaving: true, Replaced: false } ? LoneFade : Fade;
        var step = (voice.Leaving ? -1 : 1) / (seconds * clip.Rate * clip.Channels);
        for (var i = 0; i < count; i++)
        {
            voice.Share = Math.Clamp(voice.Share + step, 0, 1);
            piece[i] = (short)(clip.Samples[voice.Position + i] * MathF.Sin(voice.Share * MathF.PI / 2));
        }
        SDL_PutAudioStreamData(stream, (nint)piece, count * sizeof(short));
        return count;
    }

    /// <summary>Many sounds at once are turned down together, or they would crackle.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Limit(nint self, SDL_AudioSpec* format, float* samples, int bytes)
    {
        for (var i = 0; i < bytes / sizeof(float); i++)
        {
            loudest = Math.Max(loudest * (1 - Forgotten), Math.Abs(samples[i]));
            if (loudest > Ceiling) samples[i] *= Ceiling / loudest;
        }
    }

    public void Dispose()
    {
        foreach (var voice in voices.Values) Free(voice);
        leaving.ForEach(Free);
        if (device != 0) SDL_CloseAudioDevice(device);
    }
}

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
        internal int Position;
        internal volatile bool Ended;
        internal SDL_AudioStream* Stream;
        internal GCHandle Self;
        internal bool Paused;
    }

    readonly Dictionary<int, Clip> clips = [];
    readonly Dictionary<int, Voice> voices = [];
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
    }

    public bool Hears => device != 0;

    public int AddClip(int channels, int rate, ReadOnlySpan<short> samples)
    {
        clips[++last] = new Clip(channels, rate, samples.ToArray());
        return last;
    }

    public void DropClip(int clip) => clips.Remove(clip);

    public int Start(int clip, float volume, float pitch, bool loop)
    {
        DropEnded();
        if (device == 0 || !clips.TryGetValue(clip, out var found) || found.Samples.Length == 0) return 0;
        var from = new SDL_AudioSpec { format = SDL_AudioFormat.SDL_AUDIO_S16LE, channels = found.Channels, freq = found.Rate };
        var stream = SDL_CreateAudioStream(&from, null);
        if (stream is null) return 0;
        var voice = new Voice { Clip = found, Loop = loop, Stream = stream };
        voice.Self = GCHandle.Alloc(voice);
        SDL_SetAudioStreamGain(stream, volume);
        SDL_SetAudioStreamFrequencyRatio(stream, Math.Clamp(pitch, 0.01f, 100));
        SDL_SetAudioStreamGetCallback(stream, &Feed, GCHandle.ToIntPtr(voice.Self));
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
        SDL_DestroyAudioStream(found.Stream);
        found.Self.Free();
    }

    void DropEnded()
    {
        over.Clear();
        foreach (var (number, voice) in voices)
            if (voice.Ended && SDL_GetAudioStreamAvailable(voice.Stream) == 0) over.Add(number);
        foreach (var number in over) Stop(number);
    }

    /// <summary>Called by the sound thread when a voice runs dry.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Feed(nint self, SDL_AudioStream* stream, int wanted, int total)
    {
        if (GCHandle.FromIntPtr(self).Target is not Voice voice || voice.Ended) return;
        var samples = voice.Clip.Samples;
        var left = (wanted + 1) / 2;
        fixed (short* data = samples)
        {
            while (left > 0)
            {
                var count = Math.Min(left, samples.Length - voice.Position);
                SDL_PutAudioStreamData(stream, (nint)(data + voice.Position), count * sizeof(short));
                left -= count;
                voice.Position += count;
                if (voice.Position < samples.Length) continue;
                voice.Position = 0;
                if (voice.Loop) continue;
                voice.Ended = true;
                SDL_FlushAudioStream(stream);
                return;
            }
        }
    }

    public void Dispose()
    {
        foreach (var number in new List<int>(voices.Keys)) Stop(number);
        if (device != 0) SDL_CloseAudioDevice(device);
    }
}

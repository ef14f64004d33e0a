/*
 * Stands in for the window, renderer, sound device and input of a machine, all in one object, so
 * that the engine runs without any of them. Input flows from Next, which the test fills, into the
 * engine's own frame through Read, which then clears what should be seen just once. Output flows
 * the other way: the last draw list, the pointer shape, opened addresses and the texture count are
 * kept for the test to look at. Sounds and pixels are dropped, though ids are still handed out.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Numerics;
using Engine.Platform;

namespace Engine.Headless;

/// <summary>A machine without window, picture and sound. Tests read what it was given and write what the player does.</summary>
public sealed class HeadlessPlatform : IPlatform, IWindow, IRenderer, IAudioDevice, IInputSource
{
    readonly InputFrame next = new();
    readonly bool ownsData;
    int textures, clips, voices;

    public HeadlessPlatform(int width, int height, string? assets = null, string? data = null, TimeProvider? time = null)
    {
        Pixels = (width, height);
        ShippedFolder = assets ?? AppContext.BaseDirectory.TrimEnd('/');
        // Only a folder made here is deleted in CleanUp; one passed in by the caller stays on
        // disk.
        ownsData = data is null;
        DataFolder = data ?? Directory.CreateTempSubdirectory("sprigchest-").FullName;
        Time = time ?? TimeProvider.System;
    }

    public IWindow Window => this;
    public IRenderer Renderer => this;
    public IAudioDevice Audio => this;
    public IInputSource Input => this;
    public TimeProvider Time { get; }
    public DeviceFacts Facts { get; set; } = new("1.0.0", "headless", "en", "headless", 4096, false);
    public string DataFolder { get; }
    public string ShippedFolder { get; }
    public string Clipboard { get; set; } = "";
    public List<Uri> AddressesOpened { get; } = [];
    public (int Width, int Height) Pixels { get; set; }
    public bool CloseAsked { get; set; }
    public bool Awake { get; private set; }
    public PointerShape Pointer { get; private set; }

    /// <summary>The last picture, as items.</summary>
    public DrawList? Picture { get; private set; }
    public int LiveTextures { get; private set; }

    /// <summary>What the player does until the next frame.</summary>
    public InputFrame Next => next;

    /// <summary>Deletes the data folder, unless it was given.</summary>
    internal void CleanUp()
    {
        // The check for the folder lets this run again, or after a test has removed the folder
        // itself.
        if (ownsData && Directory.Exists(DataFolder)) Directory.Delete(DataFolder, recursive: true);
    }

    public void OpenAddress(Uri address) => AddressesOpened.Add(address);

    public void KeepAwake(bool on) => Awake = on;

    public void ShowPointer(PointerShape shape) => Pointer = shape;

    /// <summary>
    /// Position, button, composing text, Mirrors and Hovers last until the test changes them: a
    /// button set once stays down over many frames. Wheel, focus, typed text, fingers and keys are
    /// handed over once and then cleared, or one key press would repeat in each frame.
    /// </summary>
    public void Read(InputFrame into)
    {
        (into.Pointer, into.Left, into.Wheel, into.Focus, into.Typed, into.Composing) =
            (next.Pointer, next.Left, next.Wheel, next.Focus, next.Typed, next.Composing);
        (into.Mirrors, into.Hovers) = (next.Mirrors, next.Hovers);
        into.Fingers.Clear();
        into.Fingers.AddRange(next.Fingers);
        into.Keys.Clear();
        // The entries are copied, not the list itself, because the source list is emptied below.
        into.Keys.AddRange(next.Keys);
        (next.Wheel, next.Focus, next.Typed) = (0, null, "");
        next.Fingers.Clear();
        next.Keys.Clear();
    }

    /// <summary>Set, pictures are decoded as for a window.</summary>
    public bool Shows { get; set; }

    public int AddTexture(int width, int height, ReadOnlySpan<byte> rgba)
    {
        LiveTextures++;
        // Ids count up from 1 and are not used again after a drop, so the id and LiveTextures
        // drift apart.
        return ++textures;
    }

    public void ChangeTexture(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> rgba) { }

    public void DropTexture(int texture) => LiveTextures--;

    public void Draw(DrawList frame) => Picture = frame;

    public byte[]? Capture() => null;

    public int Keep() => 0;

    public bool Hears => false;

    public int AddClip(int channels, int rate, short[] samples) => ++clips;

    public void DropClip(int clip) { }

    public int Start(int clip, float volume, float pitch, bool loop, double from) => ++voices;

    public void Change(int voice, float volume, bool paused) { }

    public void Stop(int voice) { }
}

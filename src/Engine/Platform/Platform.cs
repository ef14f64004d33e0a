using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine.Platform;

/// <summary>Everything the layer needs from the machine: a window, a picture, sound, input, time and two folders.</summary>
public interface IPlatform
{
    IWindow Window { get; }
    IRenderer Renderer { get; }
    IAudioDevice Audio { get; }
    IInputSource Input { get; }
    /// <summary>Wall clock, time zone, monotonic clock.</summary>
    TimeProvider Time { get; }
    DeviceFacts Facts { get; }
    /// <summary>Writable; no slash at the end.</summary>
    string DataFolder { get; }
    /// <summary>Assets beside the program.</summary>
    string ShippedFolder { get; }
    string Clipboard { get; set; }
    /// <summary>Only absolute http and https addresses arrive here.</summary>
    void OpenAddress(Uri address);
}

public record DeviceFacts(string AppVersion, string PackageId, string Language, string Model, int MemoryMb, bool HasNotch);

public interface IWindow
{
    (int Width, int Height) Pixels { get; }
    bool CloseAsked { get; }
    void KeepAwake(bool on);
    void ShowPointer(PointerShape shape);
}

public enum PointerShape { Arrow, Hand, Text }

public interface IInputSource
{
    void Read(InputFrame into);
}

/// <summary>What happened since the last read; pixels of the virtual screen from the lower left.</summary>
public sealed class InputFrame
{
    public Vector2 Pointer { get; set; }
    public bool Left { get; set; }
    /// <summary>The pointer is a mouse that stands over the window.</summary>
    public bool Hovers { get; set; }
    /// <summary>While held (Ctrl and Alt on a keyboard) a second finger mirrors the pointer.</summary>
    public bool Mirrors { get; set; }
    public float Wheel { get; set; }
    /// <summary>Null when the focus did not change.</summary>
    public bool? Focus { get; set; }
    public string Typed { get; set; } = "";
    /// <summary>What an input method is still composing.</summary>
    public string Composing { get; set; } = "";
    public List<(int Id, Vector2 Position, bool Down)> Fingers { get; } = [];
    /// <summary>Pressed keys in order. Control, Shift and Alt stand right before the key they are held with.</summary>
    public List<Key> Keys { get; } = [];
}

/// <summary>Draws one list of items a frame. Texture bytes are RGBA with premultiplied alpha, the first row on top.</summary>
public interface IRenderer
{
    /// <summary>False where nobody looks: then no picture is decoded.</summary>
    bool Shows { get; }
    int AddTexture(int width, int height, ReadOnlySpan<byte> rgba);
    void ChangeTexture(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> rgba);
    void DropTexture(int texture);
    void Draw(DrawList frame);
    /// <summary>The last frame as RGBA, the first row on top; null when not supported.</summary>
    byte[]? Capture();
    /// <summary>The last frame as a texture; 0 where nobody looks.</summary>
    int Keep();
}

public enum DrawEffect { Plain, Add, Bright, HoleCircle, HoleRect }

/// <summary>Position in pixels of the virtual screen from the lower left; colour with straight alpha, R in the lowest byte; uv (0, 0) is the texture's upper left corner.</summary>
public record struct Vertex(Vector2 Position, Vector2 Uv, uint Rgba);

/// <summary>Texture 0 is plain white. Holes: Values are centre x, y and half size x, y (a circle: radius in z) in screen pixels.</summary>
public record struct DrawItem(int Texture, DrawEffect Effect, bool Grey, Vector4 Values, Rect Clip, int FirstIndex, int IndexCount, int ObjectId);

public sealed class DrawList
{
    /// <summary>Unchanged: the same picture as last frame.</summary>
    public int Version { get; set; }
    public Vector2 Screen { get; set; }
    public Color Background { get; set; }
    public List<Vertex> Vertices { get; } = [];
    public List<int> Indices { get; } = [];
    public List<DrawItem> Items { get; } = [];
}

public interface IAudioDevice
{
    /// <summary>False where nobody would hear anything: then no clip is decoded.</summary>
    bool Hears { get; }

    /// <summary>The samples stay the clip's own, which may still be filling them while it is heard.</summary>
    int AddClip(int channels, int rate, short[] samples);
    void DropClip(int clip);
    /// <summary>Gives a voice. It begins at these seconds of the clip.</summary>
    int Start(int clip, float volume, float pitch, bool loop, double from);
    void Change(int voice, float volume, bool paused);
    void Stop(int voice);
}

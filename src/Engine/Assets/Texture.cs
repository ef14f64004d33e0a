using System;
using System.Diagnostics;
using System.IO;
using System.Threading;
using System.Threading.Tasks;
using SkiaSharp;

namespace Engine;

/// <summary>A picture. One from a pack is decoded when it is first drawn, and its pixels are not kept here.</summary>
public sealed class Texture : Asset
{
    // Decoded pictures stand outside of the managed memory, which would keep room for all of them for good.
    readonly Func<SKBitmap?>? decode;
    Task<SKBitmap?>? ahead;
    byte[]? pixels;
    int handle;

    internal Texture(int width, int height, byte[] premultiplied) => (Width, Height, pixels) = (width, height, premultiplied);

    /// <summary>One that the renderer has made.</summary>
    internal Texture(int width, int height, int handle) => (Width, Height, this.handle) = (width, height, handle);

    Texture(int width, int height, Func<SKBitmap?> decode) => (Width, Height, this.decode) = (width, height, decode);

    public int Width { get; }
    public int Height { get; }

    /// <summary>The renderer's number, given when first drawn.</summary>
    internal int Handle => handle != 0 ? handle : Show();

    internal long Bytes => Width * Height * 4L;

    /// <summary>On the game's clock.</summary>
    internal double LastDrawn { get; set; }

    /// <summary>True for a picture from a pack that nobody has drawn or decoded yet.</summary>
    internal bool IsWaiting => handle == 0 && decode is not null && ahead is null && !Gone;

    internal bool IsDecoded => ahead is null or { IsCompleted: true };

    /// <summary>Reads and decodes it in the background; the pixels are kept until it is drawn.</summary>
    internal void DecodeAhead()
    {
        Interlocked.Increment(ref Assets.Reading);
        ahead = Task.Run(decode!);
        ahead.ContinueWith(_ => Interlocked.Decrement(ref Assets.Reading), TaskScheduler.Default);
    }

    /// <summary>Gets on with it, and tells whether drawing it takes no longer than drawing any other.</summary>
    internal bool GetReady()
    {
        if (handle != 0 || decode is null || Gone || !App.Platform.Renderer.Shows) return true;
        if (ahead is null) DecodeAhead();
        if (!IsDecoded || !PicturesAhead.HasTime) return false;
        Show();
        return true;
    }

    /// <summary>From now on only the renderer has its pixels.</summary>
    internal void GiveAway()
    {
        _ = Handle;
        pixels = null;
    }

    int Show()
    {
        var renderer = App.Platform.Renderer;
        if (!renderer.Shows) return handle = renderer.AddTexture(Width, Height, []);
        var begun = Stopwatch.GetTimestamp();
        using var decoded = Decoded();
        handle = renderer.AddTexture(Width, Height, PixelsOf(decoded));
        PicturesAhead.Spent += Stopwatch.GetElapsedTime(begun);
        LastDrawn = Clock.Real;
        if (decode is not null) PicturesAtRest.Came(this);
        return handle;
    }

    /// <summary>Until it is drawn again.</summary>
    internal void Leave()
    {
        if (handle == 0) return;
        PicturesAtRest.Went(this);
        App.Platform.Renderer.DropTexture(handle);
        handle = 0;
    }

    /// <summary>Whoever asks disposes of it. Null for a picture that was not read from a pack, or cannot be.</summary>
    SKBitmap? Decoded()
    {
        var decoded = ahead is null ? decode?.Invoke() : ahead.Result;
        ahead = null;
        return decoded;
    }

    /// <summary>RGBA with premultiplied alpha, the first row on top.</summary>
    ReadOnlySpan<byte> PixelsOf(SKBitmap? decoded) => decoded is null ? pixels ?? new byte[Width * Height * 4] : decoded.GetPixelSpan();

    /// <summary>Null when the bytes are no picture.</summary>
    public static Texture? FromPng(ReadOnlySpan<byte> file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec is null) return null;
        using var decoded = Decode(codec);
        return decoded is null ? null : new Texture(codec.Info.Width, codec.Info.Height, decoded.GetPixelSpan().ToArray());
    }

    /// <summary>Reads the size at once and the pixels when they are needed. Null when the bytes are no picture.</summary>
    internal static Texture? Later(byte[] head, Func<byte[]> file)
    {
        if (SizeOf(head) is not var (width, height)) return null;
        return new Texture(width, height, () =>
        {
            try
            {
                using var whole = SKCodec.Create(new MemoryStream(file()));
                return whole is null ? null : Decode(whole);
            }
            catch (Exception e) when (e is IOException or InvalidDataException or ObjectDisposedException)
            {
                if (e is not ObjectDisposedException) Log.Write(LogKind.Warning, $"A picture cannot be read: {e.Message}"); // else its pack has closed meanwhile
                return null;
            }
        });
    }

    static (int Width, int Height)? SizeOf(byte[] head)
    {
        // a WebP file begins with its size too, but the codec asks for much more of it
        if (head.Length > 30 && head.AsSpan(8, 4).SequenceEqual("WEBP"u8))
            return head[15] == 'X' ? (Number(24) + 1, Number(27) + 1) : (Number(26) & 0x3FFF, Number(28) & 0x3FFF);
        using var data = SKData.CreateCopy(head);
        using var codec = SKCodec.Create(data);
        return codec is null ? null : (codec.Info.Width, codec.Info.Height);

        int Number(int at) => head[at] | head[at + 1] << 8 | head[at + 2] << 16;
    }

    static SKBitmap? Decode(SKCodec codec)
    {
        var bitmap = new SKBitmap(new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        if (codec.GetPixels(bitmap.Info, bitmap.GetPixels()) is SKCodecResult.Success or SKCodecResult.IncompleteInput) return bitmap;
        bitmap.Dispose();
        return null;
    }

    public byte[] ToPng()
    {
        using var bitmap = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using (var decoded = Decoded()) PixelsOf(decoded).CopyTo(bitmap.GetPixelSpan());
        using var file = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return file.ToArray();
    }

    internal override void Unload()
    {
        Leave();
        pixels = null;
        ahead?.ContinueWith(x => x.Result?.Dispose(), TaskContinuationOptions.OnlyOnRanToCompletion);
        ahead = null;
    }
}

/*
 * Paints the engine's draw lists into the window through OpenGL. Draw decides whether a list needs
 * painting at all, Paint chooses the way, and Begin and PaintItems send the corners and items to
 * the driver. With a graphics card the whole picture goes straight to the window; where the
 * processor draws, only the patches found by ChangedSquares are painted on a canvas, which is then
 * copied. Capture and Keep paint the last list again, so both need one Draw before them. The
 * scissor test, the bound texture and the bound framebuffer are shared between these methods,
 * which is why many of them set or reset such state first.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Platform;
using SDL;
using Silk.NET.OpenGL;
using SkiaSharp;
using static SDL.SDL3;

namespace Engine.Desktop;

/// <summary>Draws the engine's list with one vertex buffer and two programs: a short one for plain items, one for the rest.</summary>
sealed unsafe class GlRenderer : IRenderer, IDisposable
{
    /// <summary>
    /// Turns list coordinates into clip space by view and multiplies the color by its alpha, as the
    /// blending set in the constructor expects. The locations 0, 1 and 2 have to agree with the
    /// vertex attributes there.
    /// </summary>
    const string Corner = """
        #version 330 core
        layout(location = 0) in vec2 position; layout(location = 1) in vec2 uv; layout(location = 2) in vec4 color;
        uniform vec4 view;
        out vec2 at; out vec4 tint; out vec2 place;
        void main() { at = uv; tint = vec4(color.rgb * color.a, color.a); place = position; gl_Position = vec4(position * view.xy + view.zw, 0.0, 1.0); }
        """;
    const string Plain = """
        #version 330 core
        in vec2 at; in vec4 tint; uniform sampler2D picture; out vec4 result;
        void main() { result = texture(picture, at) * tint; }
        """;
    /// <summary>
    /// The parts of how: x makes grey, y adds light, z chooses the hole or the brightening, w is
    /// pixels per unit. For a hole, d is the distance outside its edge; times w plus 0.5 it gives
    /// an edge one pixel wide: 0 half a pixel inside, 0.5 on the edge, 1 half a pixel outside.
    /// Brightening is capped at the alpha, so that the color stays premultiplied. With y at 1 the
    /// alpha becomes 0, and blending then keeps all that lies beneath and adds the color.
    /// </summary>
    const string Special = """
        #version 330 core
        in vec2 at; in vec4 tint; in vec2 place; uniform sampler2D picture; uniform vec4 hole; uniform vec4 how; out vec4 result;
        void main() {
            vec4 c = texture(picture, at) * tint;
            c.rgb = mix(c.rgb, vec3(dot(c.rgb, vec3(.299, .587, .114))), how.x);
            if (how.z > 0.5) {
                vec2 q = abs(place - hole.xy) - hole.zw;
                float d = how.z > 1.5 ? length(max(q, 0.0)) + min(max(q.x, q.y), 0.0) : length(place - hole.xy) - hole.z;
                c *= clamp(d * how.w + 0.5, 0.0, 1.0);
            }
            if (how.z < -0.5) c.rgb = min(c.rgb * 1.07 + 0.06 * c.a, vec3(c.a));
            c.a *= 1.0 - how.y;
            result = c;
        }
        """;

    /// <summary>
    /// Parts of the names by which drivers that draw with the processor report themselves; upper
    /// and lower case do not matter.
    /// </summary>
    static readonly string[] SoftwareDrivers = ["llvmpipe", "softpipe", "SwiftShader", "Software", "Basic Render"];

    /// <summary>The game's picture in the window, or alone and upside down.</summary>
    readonly record struct Target(int X, int Y, int Width, int Height, float Scale, bool FromTop);

    readonly SdlWindow window;
    readonly GL gl;
    readonly uint plain, special, vertices, indices, layout;
    readonly int plainView, specialView, hole, how;
    readonly GlMargins margins;
    /// <summary>
    /// ChangedSquares is given this same dictionary, and PaintItems skips items whose texture is
    /// not in it.
    /// </summary>
    readonly Dictionary<int, TextureState> textures = [];
    /// <summary>Only where the processor draws.</summary>
    readonly ChangedSquares? changes;
    readonly GlCanvas canvas;
    /// <summary>
    /// Grows with each new or changed texture. The driver may hand out a dropped number again, and
    /// by this count the new picture still differs from the old one.
    /// </summary>
    uint changesOfTextures;
    /// <summary>
    /// Set even when nothing is painted, so that Capture and Keep have the newest list.
    /// </summary>
    DrawList? last;
    int lastVersion = -1;

    internal GlRenderer(SdlWindow window, byte[]? landscape)
    {
        this.window = window;
        // The window's context must exist and be current by now, because the functions are looked
        // up in it.
        gl = GL.GetApi(name => SDL_GL_GetProcAddress(name));
        SDL_GL_SetSwapInterval(1);
        var driver = gl.GetStringS(StringName.Renderer) ?? "";
        // Has to be known before the first AddTexture, which reads it.
        IsSoftware = Array.Exists(SoftwareDrivers, x => driver.Contains(x, StringComparison.OrdinalIgnoreCase));
        margins = new GlMargins(gl, landscape);
        plain = Program(Plain);
        special = Program(Special);
        plainView = gl.GetUniformLocation(plain, "view");
        specialView = gl.GetUniformLocation(special, "view");
        hole = gl.GetUniformLocation(special, "hole");
        how = gl.GetUniformLocation(special, "how");
        layout = gl.GenVertexArray();
        gl.BindVertexArray(layout);
        vertices = gl.GenBuffer();
        indices = gl.GenBuffer();
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices);
        var size = (uint)sizeof(Vertex);
        // A vertex is two floats of position, two floats of uv at byte 8 and four color bytes at
        // 16, which arrive in the shader as 0 to 1.
        gl.VertexAttribPointer(0, 2, VertexAttribPointerType.Float, false, size, (void*)0);
        gl.VertexAttribPointer(1, 2, VertexAttribPointerType.Float, false, size, (void*)8);
        gl.VertexAttribPointer(2, 4, VertexAttribPointerType.UnsignedByte, true, size, (void*)16);
        for (uint i = 0; i < 3; i++) gl.EnableVertexAttribArray(i);
        gl.Enable(EnableCap.Blend);
        gl.BlendFunc(BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        White = (uint)AddTexture(1, 1, [255, 255, 255, 255]);
        // White is not one of the game's textures: number 0 stands for it in the lists, and
        // PaintItems puts the real number in its place.
        textures.Clear();
        textures[0] = new TextureState(0, Opacity.Everywhere);
        canvas = new GlCanvas(gl);
        if (IsSoftware) changes = new ChangedSquares(textures);
        // Needs the margins, and comes before any list is drawn.
        if (!window.Hidden) FillWindow();
    }

    uint White { get; }

    /// <summary>The processor draws, for want of a graphics card.</summary>
    internal bool IsSoftware { get; }

    public bool Shows => true;

    internal bool PaintsAlways { get; set; }

    /// <summary>The whole picture each time, also where the processor draws.</summary>
    internal bool PaintsWhole { get; set; }

    public int AddTexture(int width, int height, ReadOnlySpan<byte> rgba)
    {
        // The texture stays bound on return, and Keep relies on that. An empty span gives a null
        // pointer, for which the driver only reserves the room and leaves the content undefined.
        var texture = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, texture);
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        fixed (byte* data = rgba)
            gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)width, (uint)height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, data);
        Set(TextureParameterName.TextureWrapS, (int)GLEnum.ClampToEdge);
        Set(TextureParameterName.TextureWrapT, (int)GLEnum.ClampToEdge);
        Set(TextureParameterName.TextureMagFilter, (int)GLEnum.Linear);
        // Pictures are packed larger than the window shows them: smaller copies keep them calm.
        Set(TextureParameterName.TextureMinFilter, (int)GLEnum.LinearMipmapNearest);
        gl.TexParameter(TextureTarget.Texture2D, TextureParameterName.TextureLodBias, -0.35f);
        gl.GenerateMipmap(TextureTarget.Texture2D);
        textures[(int)texture] = new TextureState(++changesOfTextures, IsSoftware ? Opacity.Of(width, height, rgba) : null);
        return (int)texture;
    }

    void Set(TextureParameterName name, int value) => gl.TexParameter(TextureTarget.Texture2D, name, value);

    public void ChangeTexture(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> rgba)
    {
        // Only the full size is changed here, not the smaller copies; without the linear filter
        // below, a texture shown smaller would still be read from the old ones.
        gl.BindTexture(TextureTarget.Texture2D, (uint)texture);
        // What changes in play holds glyphs, drawn at their own size.
        Set(TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        gl.PixelStore(PixelStoreParameter.UnpackAlignment, 1);
        fixed (byte* data = rgba)
            gl.TexSubImage2D(TextureTarget.Texture2D, 0, x, y, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, data);
        textures[texture] = new TextureState(++changesOfTextures, null);
    }

    public void DropTexture(int texture)
    {
        // A number that is unknown or already dropped is passed over.
        if (textures.Remove(texture)) gl.DeleteTexture((uint)texture);
    }

    /// <summary>The landscape of the margins, until the game has a picture: a new window would be black.</summary>
    void FillWindow()
    {
        var (width, height) = window.Pixels;
        // An empty place in the middle makes the left and right strips meet there, so together
        // they cover the window.
        margins.Paint((width, height), width / 2, height / 2, 0, 0);
        SDL_GL_SwapWindow(window.Handle);
    }

    public void Draw(DrawList frame)
    {
        // Until the first list with items, the landscape from FillWindow stays.
        if (last is null && frame.Items.Count == 0) return;
        last = frame;
        // Out of sight, or with the same version and nothing else that asks for painting, the
        // window stays as it is. lastVersion is left alone then, so a list that changed while the
        // window was hidden is painted once it shows again.
        if (window.Hidden || !window.Exposed && !PaintsAlways && frame.Version == lastVersion && changes is not { Lags: true }) return;
        if (Paint(frame, exact: frame.Version == lastVersion)) SDL_GL_SwapWindow(window.Handle);
        lastVersion = frame.Version;
        window.Exposed = false;
    }

    /// <summary>False when it would look like the last one.</summary>
    bool Paint(DrawList frame, bool exact)
    {
        var (x, y, width, height, scale) = window.Place();
        // PaintItems leaves the scissor test on, and it would cut the copies of the margins and
        // the canvas.
        gl.Disable(EnableCap.ScissorTest);
        // Without ChangedSquares, which is the case with a graphics card, this is true, and the
        // whole picture is painted.
        if (PaintsWhole || changes?.Find(frame, new SKSizeI(width, height), scale, exact) != true)
        {
            // This way leaves the canvas untouched, so what is remembered about its content no
            // longer holds.
            changes?.Forget();
            margins.Paint(window.Pixels, x, y, width, height);
            var target = new Target(x, y, width, height, scale, FromTop: false);
            Begin(in target, CollectionsMarshal.AsSpan(frame.Vertices), CollectionsMarshal.AsSpan(frame.Indices));
            PaintItems(in target, frame, CollectionsMarshal.AsSpan(frame.Items), new Patch(new SKRectI(0, 0, width, height), 0, frame.Items.Count, IsCovered: false));
            return true;
        }
        // No patches and no other reason to paint: false spares the caller the swap.
        if (changes.Patches.Count > 0) PaintChanges(new Target(0, 0, width, height, scale, FromTop: true), frame, changes);
        else if (!window.Exposed && !PaintsAlways) return false;
        // After a swap the content of the back buffer is undefined, so margins and picture are
        // copied whole even when one small patch changed.
        margins.Paint(window.Pixels, x, y, width, height);
        canvas.CopyTo(x, y, new SKRectI(0, 0, width, height));
        return true;
    }

    void PaintChanges(in Target target, DrawList frame, ChangedSquares changes)
    {
        var size = new SKSizeI(target.Width, target.Height);
        if (canvas.Size != size) canvas.Fill(size);
        canvas.Begin();
        // One upload serves all patches; each of them then draws its own run of items.
        Begin(in target, changes.Corners, CollectionsMarshal.AsSpan(changes.Indices));
        foreach (var patch in changes.Patches) PaintItems(in target, frame, CollectionsMarshal.AsSpan(changes.Items), patch);
        gl.Disable(EnableCap.ScissorTest);
        canvas.End();
    }

    void Begin(in Target target, Span<Vertex> corners, Span<int> triangles)
    {
        // Only switched on here; the box comes from Cut, which PaintItems calls before it clears
        // or draws.
        gl.Enable(EnableCap.ScissorTest);
        gl.Viewport(target.X, target.Y, (uint)target.Width, (uint)target.Height);
        gl.BindVertexArray(layout);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, vertices);
        gl.BufferData<Vertex>(BufferTargetARB.ArrayBuffer, corners, BufferUsageARB.StreamDraw);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices);
        gl.BufferData<int>(BufferTargetARB.ElementArrayBuffer, triangles, BufferUsageARB.StreamDraw);
    }

    void PaintItems(in Target target, DrawList frame, Span<DrawItem> items, in Patch patch)
    {
        if (!patch.IsCovered)
        {
            // Clearing obeys the scissor box as well. Without this cut it would wipe out the
            // margins painted just before.
            Cut(in target, patch.Box);
            gl.ClearColor(frame.Background.R, frame.Background.G, frame.Background.B, 1);
            gl.Clear(ClearBufferMask.ColorBufferBit);
        }
        // Upside down, an edge through the middle of pixels would take others: a little more than half a step of the raster brings them back.
        var (up, hair) = target.FromTop ? (-1f, 1 / 220f / target.Height) : (1f, 0f);
        // Nothing is taken over from the call before: zero and NaN match no item, so the first one
        // painted sets program, texture and box itself.
        uint program = 0, texture = 0;
        var clip = new Rect(float.NaN, 0, 0, 0);
        foreach (ref readonly var item in items.Slice(patch.FirstItem, patch.ItemCount))
        {
            var simple = item.Effect == DrawEffect.Plain && !item.Grey;
            var wanted = simple ? plain : special;
            if (program != wanted)
            {
                program = wanted;
                gl.UseProgram(program);
                // Maps 0 to the screen's size onto -1 to 1: on a screen 800 wide, x 400 becomes 0.
                // Upside down, y runs from 1 to -1 instead. A pixel is 2 / Height here, so hair is
                // 1/440 of one.
                gl.Uniform4(simple ? plainView : specialView, 2 / frame.Screen.X, up * 2 / frame.Screen.Y, -1, -up + hair);
            }
            if (!simple)
            {
                // Uniforms go to the program in use, so these must follow UseProgram. A circle has
                // its center in x and y and its radius in z; a rectangle has half its width and
                // height in z and w.
                gl.Uniform4(how, item.Grey ? 1f : 0, item.Effect == DrawEffect.Add ? 1f : 0,
                    item.Effect switch { DrawEffect.HoleCircle => 1f, DrawEffect.HoleRect => 2, DrawEffect.Bright => -1, _ => 0 }, target.Scale);
                gl.Uniform4(hole, item.Values.X, item.Values.Y, item.Values.Z, item.Values.W);
            }
            if (!textures.ContainsKey(item.Texture)) continue; // gone since this frame was made, and now it is painted once more
            var picture = item.Texture == 0 ? White : (uint)item.Texture;
            if (texture != picture) gl.BindTexture(TextureTarget.Texture2D, texture = picture);
            // Where the item's clip and the patch do not meet, the intersection is empty and
            // nothing is painted. This keeps an item that reaches over several patches inside the
            // current one.
            if (clip != item.Clip) Cut(in target, SKRectI.Intersect(ChangedSquares.ToPixels(clip = item.Clip, target.Scale), patch.Box));
            // The offset counts in bytes, four for each index.
            gl.DrawElements(PrimitiveType.Triangles, (uint)item.IndexCount, DrawElementsType.UnsignedInt, (void*)(item.FirstIndex * sizeof(int)));
        }
    }

    /// <summary>Nothing is painted outside of this box.</summary>
    void Cut(in Target target, SKRectI box) =>
        gl.Scissor(target.X + box.Left, target.FromTop ? target.Height - box.Bottom : target.Y + box.Top, (uint)box.Width, (uint)box.Height);

    /// <summary>Paints the last picture once more and reads the whole window.</summary>
    public byte[]? Capture()
    {
        if (last is null) return null;
        // Makes Paint copy the canvas even if nothing changed. It stays set, so the next Draw
        // paints again unless the window is hidden.
        window.Exposed = true;
        Paint(last, exact: true);
        var (width, height) = window.Pixels;
        var row = width * 4;
        var upsideDown = new byte[row * height];
        gl.PixelStore(PixelStoreParameter.PackAlignment, 1);
        // Reads the back buffer, which holds the picture just painted because nothing has been
        // swapped since.
        fixed (byte* data = upsideDown) gl.ReadPixels(0, 0, (uint)width, (uint)height, PixelFormat.Rgba, PixelType.UnsignedByte, data);
        var result = new byte[upsideDown.Length];
        // OpenGL gives the lowest row first: with a height of 3, row 0 of the result is row 2 of
        // what was read.
        for (var y = 0; y < height; y++) upsideDown.AsSpan((height - 1 - y) * row, row).CopyTo(result.AsSpan(y * row));
        return result;
    }

    /// <summary>Paints the last picture once more and copies it, upside down as textures are, without a way through the processor.</summary>
    public int Keep()
    {
        // Only the game's place is kept, without margins. The result is 0 when there is nothing to
        // copy; otherwise the caller holds a texture that DropTexture frees.
        var (x, y, width, height, _) = window.Place();
        if (last is null || width <= 0 || height <= 0) return 0;
        window.Exposed = true;
        Paint(last, exact: true);
        var texture = AddTexture(width, height, []);
        // The smaller copies were made while the texture was still empty, so they must not be
        // used.
        Set(TextureParameterName.TextureMinFilter, (int)GLEnum.Linear);
        var frame = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, frame);
        gl.FramebufferTexture2D(FramebufferTarget.DrawFramebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, (uint)texture, 0);
        gl.Disable(EnableCap.ScissorTest);
        // The target's rows are given from height to 0, which turns the picture over.
        gl.BlitFramebuffer(x, y, x + width, y + height, 0, height, width, 0, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, 0);
        gl.DeleteFramebuffer(frame);
        return texture;
    }

    /// <summary>
    /// Joins the shared vertex shader with the given fragment shader. What fails to compile or link
    /// throws with the driver's log.
    /// </summary>
    uint Program(string colors)
    {
        var program = gl.CreateProgram();
        foreach (var (kind, source) in new[] { (ShaderType.VertexShader, Corner), (ShaderType.FragmentShader, colors) })
        {
            var shader = gl.CreateShader(kind);
            gl.ShaderSource(shader, source);
            gl.CompileShader(shader);
            if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0) throw new InvalidOperationException(gl.GetShaderInfoLog(shader));
            gl.AttachShader(program, shader);
            // An attached shader is only marked here, and goes when the program does.
            gl.DeleteShader(shader);
        }
        gl.LinkProgram(program);
        if (gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0) throw new InvalidOperationException(gl.GetProgramInfoLog(program));
        return program;
    }

    public void Dispose() => gl.Dispose();
}

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using Corvel;
using Engine;
using Engine.Desktop;
using Engine.Platform;
using Play.Tests;
using Server;
using ServerCommon;
using SkiaSharp;
using Vantrel;

namespace Screens;

static class Gifts
{
    [Answers(ServerApi.SERVER_API_DEV_TEST_ADD_THING)]
    static void Give(Player player, Form form) => player.Give(form.Text("things"), (ReasonId)form.Int("reason"));
}

/// <summary>The real game without a display, played by lines of text: taps, time, pictures. Its clock stands still between them.</summary>
sealed class Playing : IPlatform, IInputSource, IDisposable
{
    const string HELP = """
        tap NAME | tap X Y       an element by its name (the last drawn), or a place on the picture
        press X Y  move X Y  release
        run SECONDS              lets the game go on
        wait NAME                until an element stands on the screen
        shot NAME                saves a picture
        film NAME COUNT SECONDS [X Y WIDTH HEIGHT]   one strip of pictures, so many seconds apart
        texts                    what can be read on the screen
        give THINGS              type#id#count|...
        sleep SECONDS            the wall clock alone
        quit
        """;

    readonly DesktopPlatform _machine;
    readonly LocalServer _server;
    readonly ManualTime _time = new();
    readonly InputFrame _next = new();
    readonly string _into;

    internal Playing(string root, string into, string data, string language, int width, int height)
    {
        _into = into;
        _machine = new DesktopPlatform(new DesktopOptions("Playing", data, Path.Combine(root, "artifacts/packs"), "1.0.0", "screens") { Size = (width, height), Unseen = true });
        Corvel.Settings.Load(ShippedFolder, data, null);
        _server = Task.Run(() => LocalServer.Start(new(data) { Clock = _time, Seed = 7, Features = [typeof(Playing).Assembly] })).Result;
        GameStart.Begin(this, null);
        Device.SetScreen(720, 720 * height / width);
        ScreenChangeController.Instance.OnChange();
        Lang.ChangeLangType(Enum.Parse<LanguageType>(language, ignoreCase: true));
        Corvel.Settings.UseServer(_server.Address);
        Log.Written += (text, _, kind) => Console.WriteLine($"  {kind}: {text}");
        GameRunner.Begin();
    }

    public IWindow Window => _machine.Window;
    public IRenderer Renderer => _machine.Renderer;
    public IAudioDevice Audio => _machine.Audio;
    public IInputSource Input => this;
    public TimeProvider Time => _time;
    public DeviceFacts Facts => _machine.Facts;
    public string DataFolder => _machine.DataFolder;
    public string ShippedFolder => _machine.ShippedFolder;
    public string Clipboard { get; set; } = "";

    public void OpenAddress(Uri address) => Console.WriteLine($"  opens {address}");

    public void Read(InputFrame into) => (into.Pointer, into.Left) = (_next.Pointer, _next.Left);

    internal void Follow(TextReader lines)
    {
        while (lines.ReadLine() is { } line && line != "quit")
        {
            try
            {
                Do(line.Split(' ', StringSplitOptions.RemoveEmptyEntries));
            }
            catch (Exception e) when (e is InvalidOperationException or FormatException or IndexOutOfRangeException)
            {
                Console.WriteLine($"  {e.Message}");
            }
            Console.WriteLine($"- {line}");
        }
    }

    void Do(string[] words)
    {
        switch (words.FirstOrDefault())
        {
            case null: break;
            case "tap": Press(At(words)); Step(); _next.Left = false; Step(); break;
            case "press": Press(At(words)); Step(); break;
            case "move": _next.Pointer = At(words); Step(); break;
            case "release": _next.Left = false; Step(); break;
            case "run": Run(float.Parse(words[1])); break;
            case "wait": Wait(words[1]); break;
            case "shot": Save(words[1], [Picture()]); break;
            case "film": Film(words); break;
            case "texts": foreach (var text in Drawn().Select(x => x.Get<TextGraphic>()).Where(x => x?.Text.Length > 0)) Console.WriteLine($"  {text!.GameObject.Name}: {text.Text}"); break;
            case "give": GameService.ServerPost(ServerApi.SERVER_API_DEV_TEST_ADD_THING, new() { ["things"] = words[1], ["reason"] = (int)ReasonId.GM }); Run(0.5f); break;
            case "sleep": _time.Advance(double.Parse(words[1])); break;
            default: Console.WriteLine(HELP); break;
        }
    }

    void Press(Vector2 at) => (_next.Pointer, _next.Left) = (at, true);

    Vector2 At(string[] words)
    {
        if (words.Length > 2) return new Vector2(float.Parse(words[1]), Window.Pixels.Height - float.Parse(words[2])) / Device.PixelScale;
        var rect = (RectTransform)(Drawn().Select(x => Named(x.Transform, words[1])).LastOrDefault(x => x is not null) ?? throw new InvalidOperationException($"No {words[1]} on the screen"));
        var middle = rect.ToWorld(new Vector3(rect.Rect.Center, 0));
        return Canvas.Of(rect)?.Root.Camera is { } camera ? camera.WorldToScreen(middle) : new Vector2(middle.X, middle.Y) * Canvas.ScaleAt(rect);
    }

    static Transform? Named(Transform? at, string name)
    {
        while (at is not null && at.GameObject.Name != name) at = at.Parent;
        return at;
    }

    static List<GameObject> Drawn()
    {
        var drawn = new List<GameObject>();
        Drawing.ListDrawn(drawn);
        return drawn;
    }

    void Run(float seconds)
    {
        for (var left = seconds; left > 0.001f; left -= 1 / 60f) Step();
    }

    void Wait(string name)
    {
        for (var i = 0; i < 600 && !Drawn().Exists(x => Named(x.Transform, name) is not null); i++) Step();
    }

    void Step()
    {
        _time.Advance(1 / 60.0);
        App.Step(1 / 60f);
        if (Web.OpenCalls > 0 || NotifyService.Instance.IsWaiting) Thread.Sleep(5);
    }

    void Film(string[] words)
    {
        var pictures = new List<SKBitmap>();
        for (var i = 0; i < int.Parse(words[2]); i++)
        {
            var picture = Picture();
            if (words.Length > 7)
            {
                var (x, y) = (int.Parse(words[4]), int.Parse(words[5]));
                var cut = new SKBitmap();
                picture.ExtractSubset(cut, new SKRectI(x, y, x + int.Parse(words[6]), y + int.Parse(words[7])));
                picture = cut;
            }
            pictures.Add(picture);
            Run(float.Parse(words[3]));
        }
        Save(words[1], pictures);
    }

    SKBitmap Picture()
    {
        var (width, height) = Window.Pixels;
        var picture = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        Renderer.Capture()?.CopyTo(picture.GetPixelSpan());
        return picture;
    }

    /// <summary>Several stand side by side, at most eight in a row, at half their size.</summary>
    void Save(string name, List<SKBitmap> pictures)
    {
        var scale = pictures.Count == 1 ? 1 : Math.Min(1, 320f / pictures[0].Width);
        var (width, height) = ((int)(pictures[0].Width * scale), (int)(pictures[0].Height * scale));
        var columns = Math.Min(6, pictures.Count);
        using var sheet = new SKBitmap(columns * width, (pictures.Count + columns - 1) / columns * height);
        using (var canvas = new SKCanvas(sheet))
        {
            for (var i = 0; i < pictures.Count; i++)
            {
                using var image = SKImage.FromBitmap(pictures[i]);
                canvas.DrawImage(image, SKRect.Create(i % columns * width, i / columns * height, width, height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            }
        }
        File.WriteAllBytes(Path.Combine(_into, name + ".png"), sheet.Encode(SKEncodedImageFormat.Png, 90).ToArray());
    }

    public void Dispose()
    {
        App.Quit();
        _server.DisposeAsync().AsTask().Wait();
        _machine.Dispose();
    }
}

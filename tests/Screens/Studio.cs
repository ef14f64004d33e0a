/*
 * Shows one layout at a time on an otherwise empty stage, to be photographed or tried by hand. The
 * constructor starts the engine, loads the packs, the settings and the texts of one language, and
 * sets up the camera and canvas under which Show puts its object. Photograph lets that object play
 * for a while, captures the frame and destroys it, so the stage is empty for the next layout; Try
 * hands it to Tryout and runs the window instead. Dispose quits the engine before it disposes of
 * the platform.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using System.Text;
using Corvel;
using Engine;
using Engine.Desktop;
using Packer;
using SkiaSharp;
using ServerCommon;

namespace Screens;

/// <summary>A window, mostly without a display, in which one layout after the other stands alone.</summary>
sealed class Studio : IDisposable
{
    readonly string root;
    readonly DesktopPlatform platform;
    readonly Dictionary<string, string> texts;
    readonly Transform stage;

    internal Studio(string root, string language, (int, int)? size, bool seen)
    {
        this.root = root;
        platform = new DesktopPlatform(new DesktopOptions("Screens", Path.Combine(root, "artifacts/screens"), Path.Combine(root, "artifacts/packs"), "1.0.0", "screens") { Size = size, Unseen = !seen });
        App.Start(platform, typeof(UIBinder).Assembly);
        GameStart.NameLayers();
        GameStart.NameEndings();
        foreach (var pack in Directory.GetFiles(Path.Combine(root, "artifacts/packs"), "*.ab")) AssetManager.Instance!.LoadAB(Path.GetFileName(pack)); // stays open behind a screen that lets go of it
        Corvel.Settings.Load(AppContext.BaseDirectory, platform.DataFolder, null);
        Lang.ChangeLangType(Enum.Parse<LanguageType>(language, ignoreCase: true));
        var table = CsvText.Read(File.ReadAllText(Path.Combine(root, $"assets/lang/cfg_lang_{language}.csv")));
        // A name that occurs twice in the table throws here.
        texts = Enumerable.Range(0, table.getRowCount()).Select(table.getDataRow).ToDictionary(x => x.getString("name"), x => x.getString("value"));
        var camera = new GameObject("Camera").Add<Camera>();
        var canvas = new GameObject("Stage", null, ui: true).Add<Canvas>();
        canvas.Camera = camera;
        canvas.GameObject.Add<CanvasScaler>();
        stage = canvas.Transform;
    }

    internal static string Root()
    {
        // Climbs from the program's own folder; Parent is null above the root, which ends the loop
        // and leads to the exception.
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at is not null; at = at.Parent)
            if (File.Exists(Path.Combine(at.FullName, "Sprigchest.slnx"))) return at.FullName;
        throw new DirectoryNotFoundException("Sprigchest.slnx");
    }

    internal List<(string Path, string Json)> Samples() => [.. Packing.Of(root, typeof(UIBinder).Assembly.Location).Samples(Path.Combine(root, "tests/Screens/layouts"))];

    internal byte[] Photograph(string json) => Photograph(Show(json));

    /// <summary>
    /// Takes over the object and destroys it after the capture, so the caller must not use it
    /// again.
    /// </summary>
    internal byte[] Photograph(GameObject shown)
    {
        // 30 steps make one second of play, 10 steps a third of one.
        for (var i = shown.Get<FloatingNumber>() is null ? 30 : 10; i > 0; i--) App.Step(1 / 30f); // numbers are soon gone
        while (PicturesAhead.IsBusy) App.Step(0);
        var (width, height) = platform.Window.Pixels;
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        platform.Renderer.Capture()!.CopyTo(bitmap.GetPixelSpan());
        shown.DestroyNow();
        return bitmap.Encode(SKEncodedImageFormat.Png, 90).ToArray();
    }

    /// <summary>Until the window is closed.</summary>
    internal void Try(string json)
    {
        Tryout.Begin(Show(json));
        platform.Run();
    }

    GameObject Show(string json)
    {
        var template = TreeReader.Read(Encoding.UTF8.GetBytes(json));
        var binders = new List<UIBinder>();
        template.GetAllBelow(binders, inactive: true);
        foreach (var binder in binders) binder.isForbidTranslate = true; // they know the language of this machine alone
        // Float answers null for whatever is no floating number, and then a plain clone goes on
        // the stage; the template is spent in both cases.
        var shown = Float(template) ?? template.Clone(stage);
        template.DestroyNow();
        Translate(shown);
        Showcase.Begin(shown);
        return shown;
    }

    /// <summary>A number that rises, with a large one in it.</summary>
    GameObject? Float(GameObject template)
    {
        if (FloatingNumber.Spawn(template) is not { } number) return null;
        (number.Left, number.Number) = (texts.GetValueOrDefault(number.Left, number.Left), 128460);
        // With no number drawn and no words either, the value is written as the text, or the
        // picture would be blank.
        if (!number.ShowsNumber && number.Left == "") number.Left = "+128460";
        number.Place(stage, Vector2.Zero);
        return number.GameObject;
    }

    void Translate(GameObject shown)
    {
        var binders = new List<UIBinder>();
        shown.GetAllBelow(binders, inactive: true);
        foreach (var binder in binders)
        {
            // The label's text is itself the key; one that the table does not have stays as it is.
            foreach (var label in binder.default_text_list.Except(binder.do_not_translate_text_list)) label.Text = texts.GetValueOrDefault(label.Text, label.Text);
            foreach (var label in binder.sdf_text_list.Except(binder.do_not_translate_sdf_text_list)) label.Text = texts.GetValueOrDefault(label.Text, label.Text);
        }
    }

    public void Dispose()
    {
        App.Quit();
        platform.Dispose();
    }
}

/*
 * Writes texts, pictures and visibility from the embedded showcase.txt into the elements of a
 * screen. Follow waits for a main scene it has not filled yet, fills it and attaches Fill to the
 * event for added dialogs. Fill takes the section named after the screen's type and hands each
 * value to Show; paths that lead to no element are skipped.
 */
using System;
using System.Collections.Generic;
using System.IO;
using Corvel;
using Engine;

namespace Sprigchest;

/// <summary>Shows a hero's things where the features that will fill these screens are not written yet.</summary>
static class Showcase
{
    /// <summary>
    /// The first matching prefix wins, and the empty one matches every name, so it must stay last.
    /// </summary>
    static readonly (string Folder, string Atlas)[] atlases =
        [("item/", "Equipment/atlas_Equipment"), ("currency/", "Item/atlas_Item"), ("", "Common/atlas_Common")];

    static MainUIScene? filled;

    /// <summary>Every frame: fills each screen when it is shown, also after a restart of the game.</summary>
    public static void Follow()
    {
        // Remembering the filled scene also keeps Fill from being attached again on every frame.
        if (UITemplate.Standing<MainUIScene>() is not { } scene || scene == filled || !scene.IsShow()) return;
        filled = scene;
        ClientEventManager.Instance.Attach(ClientEventDef.ADD_POP_UP_DIALOG, Fill);
        Fill(scene);
    }

    static void Fill(object? screen)
    {
        if (screen is not UITemplate shown) return;
        foreach (var (path, value) in ValuesOf(shown.GetType().Name))
            if (shown.Transform.Find(path)?.GameObject is { } element) Show(element, value);
    }

    static void Show(GameObject element, string value)
    {
        // These two words are reserved and can never appear as a text.
        if (value is "show" or "hide") element.Active = value == "show";
        else if (element.Get<TextGraphic>() is { } text) text.Text = value;
        else if (element.Get<Image>() is { } image) image.Sprite = Find(value);
    }

    static Sprite? Find(string name)
    {
        var (_, atlas) = Array.Find(atlases, x => name.StartsWith(x.Folder, StringComparison.Ordinal));
        return AssetManager.Instance?.loadSync<Atlas>(PathUtils.GetAtlasPath(atlas))?.Find(name);
    }

    static IEnumerable<(string Path, string Value)> ValuesOf(string screen)
    {
        using var file = new StreamReader(typeof(Showcase).Assembly.GetManifestResourceStream("showcase.txt")!);
        var inside = false;
        while (file.ReadLine() is { } line)
        {
            // Only the first ": " divides a line: "a/b: x: y" gives the path a/b and the value "x:
            // y".
            if (line.StartsWith('[')) inside = line == $"[{screen}]";
            else if (inside && line.IndexOf(": ", StringComparison.Ordinal) is > 0 and var colon) yield return (line[..colon], line[(colon + 2)..]);
        }
    }
}

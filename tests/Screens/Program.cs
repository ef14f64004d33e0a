/*
 * Reads the command line and goes one of several ways: help, play, tour, clips, one layout in a
 * window, or pictures of layouts with contact sheets. The options are read first, because Option
 * also takes their values out of the words; what remains names the way and what it is to work on.
 * Play and tour run the whole game in a Sitting, the others need only a Studio. A failed play, a
 * failed tour or an unknown name sets exit code 1.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using Screens;

// Renders every layout, or those of some folders, with sample texts to pictures and contact sheets, or opens one to be tried.
var words = args.Where(x => !x.StartsWith("--", StringComparison.Ordinal)).ToList();
string Option(string name, string otherwise)
{
    var at = Array.IndexOf(args, "--" + name);
    if (at < 0 || at + 1 >= args.Length) return otherwise;
    // In "tour --lang de" the "de" would otherwise count as a feature. An option at the very end
    // has no value and gets the default.
    words.Remove(args[at + 1]);
    return args[at + 1];
}

var language = Option("lang", "en");
var seen = args.Contains("--window");
// "720x1440" becomes 720 and 1440. With --window and no --size it is null, which leaves the size
// to the studio; play, tour and clips index it and need one.
var size = Option("size", seen ? "" : "720x1440") is { Length: > 0 } text ? text.Split('x').Select(int.Parse).ToArray() : null;
var root = Studio.Root();
var into = Path.GetFullPath(Option("out", Path.Combine(root, "artifacts/screens")));
var data = Option("data", "");
var grown = TimeSpan.FromDays(double.Parse(Option("grown", "0"), CultureInfo.InvariantCulture));
if (words.Contains("help"))
{
    Console.WriteLine("""
        Screens [FOLDER or FOLDER/NAME ...] [--lang de] [--size 720x1440] [--out FOLDER]
        Screens FOLDER/NAME --window [--lang de]
        Screens clips FIGURE ... [STATE ...] --size 1920x1200   film strips of fighters: hero, Monster/grumpot
        Screens tour [FEATURE ...] [--lang de] [--size 720x1280] [--out FOLDER]
                                           every dialog of the game after a month: pictures, sheets by feature, and what is wrong on them
        Screens play [--data FOLDER] ...   the game itself, played by lines on its input: help lists them;
                                           a new player each time, unless --data keeps him;
                                           --size gives the phone its shape, --grown DAYS him his age, --lessons his lessons
        """);
    return;
}

Directory.CreateDirectory(into);
if (words.Contains("play"))
{
    Pupils.TakeLessons = args.Contains("--lessons");
    // Disposed in reverse order, so the sitting has ended before its folder is given up.
    using var fresh = new TempFolder();
    using var game = new Sitting(root, data == "" ? fresh.Path : Path.GetFullPath(data), language, size![0], size[1], grown);
    if (!new Playing(game, new(game, into)).Follow(Console.In)) Environment.ExitCode = 1;
    return;
}
if (words.Remove("tour"))
{
    if (!Knows(Tour.Stops.Select(x => x.Feature))) return;
    // A sitting has one age from its start, so stops are grouped by age and each group gets a new
    // server and an empty folder. A group that fails doesn't keep the next from running.
    foreach (var stops in Tour.Stops.Where(x => words.Count == 0 || words.Contains(x.Feature)).GroupBy(x => x.Age))
    {
        using var fresh = new TempFolder();
        using var game = new Sitting(root, fresh.Path, language, size![0], size[1], TimeSpan.FromDays(stops.Key));
        if (!new Touring(game, root, into).Visit(stops)) Environment.ExitCode = 1;
    }
    return;
}
using var studio = new Studio(root, language, size is null ? null : (size[0], size[1]), seen);
if (words.Remove("clips"))
{
    // Must come before Arrange, which works out the camera's view from the screen's size.
    Engine.Device.SetScreen(size![0], size[1]);
    File.WriteAllBytes(Path.Combine(into, "clips.png"), studio.Photograph(FilmStrips.Arrange(words)));
    return;
}
var screens = studio.Samples();
if (!Knows(screens.Select(x => x.Path))) return;
if (words.Count > 0) screens.RemoveAll(x => !words.Exists(word => IsIn(x.Path, word)));
if (seen)
{
    if (screens.Count == 1) studio.Try(screens[0].Json);
    else Console.Error.WriteLine($"--window shows one layout, not {screens.Count}.");
    return;
}
var sheet = new List<(string Name, byte[] Png)>();
foreach (var (name, json) in screens)
{
    var picture = studio.Photograph(json);
    var file = Path.Combine(into, name.Replace('/', '-') + ".png");
    File.WriteAllBytes(file, picture);
    sheet.Add((name, picture));
    Console.WriteLine(file);
}
// Sixty screens give pages of 24, 24 and 12, numbered from 1.
foreach (var (number, page) in ContactSheet.Pages(sheet).Index())
{
    var file = Path.Combine(into, $"_sheet-{number + 1}.png");
    File.WriteAllBytes(file, page);
    Console.WriteLine(file);
}

// The slash keeps the word "Main" from matching "MainMenu/Shop". A folder matches in any case, a
// full name only as it is written.
static bool IsIn(string name, string word) => name == word || name.StartsWith(word + "/", StringComparison.OrdinalIgnoreCase);

// Whoever asks for something else is told what there is.
bool Knows(IEnumerable<string> names)
{
    // With no words nothing is unknown, and the answer is true. Otherwise the first unknown word
    // is told, with each folder named once.
    if (words.Find(word => !names.Any(x => IsIn(x, word))) is not { } unknown) return true;
    Console.Error.WriteLine($"There is no {unknown}, but {string.Join(", ", names.Select(x => x.Split('/')[0]).Distinct())}");
    Environment.ExitCode = 1;
    return false;
}

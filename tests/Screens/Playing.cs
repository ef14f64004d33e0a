/*
 * Reads commands line by line and plays the game with them. Follow splits each line and gives it
 * to Do, which sets the hand's input, asks the sitting for frames, or prints and saves what is
 * seen. Elements are found through Sight among what is drawn, so a command sees the state the one
 * before left behind. Input set on the hand reaches the game only with a following step. The play
 * ends at the first failed line, at "quit" or at the end of the input.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using Engine;
using Engine.Headless;
using SkiaSharp;

namespace Screens;

/// <summary>The real game played by lines of text: taps, time, pictures. Its clock stands still between them.</summary>
sealed class Playing(Sitting game, Album album)
{
    const string HELP = """
        tap NAME | tap X Y       an element by its name (the last drawn; DIALOG/NAME looks below another), or a place on the picture
        press NAME|X Y  move NAME|X Y  release  wheel NOTCHES
        type TEXT  key NAME      into the field that was tapped; keys are Enter, Escape, Backspace ...
        run SECONDS              lets the game go on
        wait NAME [SECONDS]      until an element stands on the screen, 20 seconds at most
        gone NAME [SECONDS]      until it no longer does
        see TEXT                 until that can be read
        try LINE                 goes on when that line fails
        shot NAME                saves a picture
        film NAME COUNT SECONDS [X Y WIDTH HEIGHT]   one strip of pictures, so many seconds apart
        texts                    what can be read on the screen
        dots                     the red dots that are lit, with what they observe
        tidy                     follows all red dots until none is left, and tells how
        show NAME ...            switches hidden elements of the main scene on, to see what room they take
        highlight ID             shows a lesson's record over what stands; 0 takes it away
        give THINGS              type#id#count|...
        link ID                  follows a link of the table of links
        did DEED COUNT           counts a deed for the tasks: did OpenChest 300
        fight NAME [CHAPTER]     plays a sample report, in the land of a chapter; a wrong name lists them
        team STAGE LEADER HELPER ...   a close fight of these partners at a stage such as 910
        charms SKILL RELIC ...   two heroes with this skill of the goddess (0: none) and these relics
        tools                    gives F3 to F5 their meaning of Debug builds
        sleep SECONDS            the wall clock alone
        player NAME              another player on the same server takes the screen; the one at the start is "first"
        expect TEXT              a logged line that holds this is no failure
        quit
        """;

    const float PATIENCE = 20;

    /// <summary>False when a line failed, which ends the play with the picture "failed", or when something was logged as wrong.</summary>
    internal bool Follow(TextReader lines)
    {
        while (lines.ReadLine()?.Trim() is { } line && line != "quit")
        {
            // Empty lines and those that begin with # are skipped, so a script can hold remarks.
            if (line.Length == 0 || line[0] == '#') continue;
            try
            {
                // The rest keeps its inner spaces, which "type", "see" and "expect" need. A line
                // of one word has no space, so IndexOf gives -1 and the rest is the whole line.
                Do(line.Split(' ', StringSplitOptions.RemoveEmptyEntries), line[(line.IndexOf(' ') + 1)..]);
            }
            catch (Exception e) when (e is InvalidOperationException or FormatException or IndexOutOfRangeException or ArgumentException)
            {
                // Waits that run out, missing elements, unreadable numbers, unknown keys and
                // missing words come here. Other kinds of exception leave Follow and end the
                // program.
                Console.WriteLine($"FAILED {line}: {e.Message}");
                album.Save("failed", [album.Picture()]);
                return false;
            }
            Console.WriteLine($"- {line}");
        }
        // Logged faults don't stop the play. They are counted once at its end, so even when each
        // line succeeded the result can be false.
        var logged = game.Complaints.Unexpected.Count();
        if (logged > 0) Console.WriteLine($"FAILED: logged as wrong, see above: {logged}");
        return logged == 0;
    }

    void Do(string[] words, string rest)
    {
        var hand = game.Hand;
        switch (words[0])
        {
            // Press and Release each run a frame, so the game sees the button down in one frame
            // and up in the next.
            case "tap": Press(words); Release(); break;
            case "press": Press(words); break;
            case "move": hand.Pointer = At(words, touches: false); hand.Hovers = true; game.Step(); break;
            case "release": Release(); break;
            case "wheel": hand.Wheel = float.Parse(words[1]); game.Step(); break;
            case "type": Type(rest); break;
            case "key": hand.Keys.Add(Enum.Parse<Key>(words[1], ignoreCase: true)); game.Step(); break;
            case "run": game.Run(float.Parse(words[1])); break;
            case "wait": game.Until(() => Sight.Find(words[1]) is not null, Patience(words)); break;
            case "gone": game.Until(() => Sight.Find(words[1]) is null, Patience(words)); break;
            // The text may hold spaces, so no seconds can follow it and the wait is always
            // PATIENCE.
            case "see": game.Until(() => Sight.Texts().Any(x => x.Text.Contains(rest)), PATIENCE); break;
            case "shot": album.Save(words[1], [album.Picture()]); break;
            case "film": Film(words); break;
            case "texts": foreach (var text in Sight.Texts()) Console.WriteLine($"  {text.GameObject.Name}: {text.Text}"); break;
            case "dots": foreach (var dot in Sight.Drawn().Select(x => x.Get<RedDot>()).OfType<RedDot>().Where(x => x.Is_Lit)) Console.WriteLine($"  {dot.GameObject.Path}: {dot.Type} {string.Join(' ', dot.observe_types)}"); break;
            // Half a second is 30 frames, in which the game can take in what the server sends.
            // "did" waits in the same way.
            case "give": Gifts.Send(words[1]); game.Run(0.5f); break;
            case "link": UINavigationManager.Instance.Navigation(int.Parse(words[1]), true); break;
            case "did": Gifts.Credit(words[1], words[2]); game.Run(0.5f); break;
            case "fight": SampleFights.Show(words[1], words.Length > 2 ? int.Parse(words[2]) : 0); break;
            // The words after the stage are the partners' numbers, the leader first. The seed is
            // fixed, so the same line starts from the same one each time.
            case "team": SampleFights.Show(Teams.Fight(int.Parse(words[1]), [.. words[2..].Select(int.Parse)], stars: 0, seed: 1).Report); break;
            case "charms": SampleFights.Show(Teams.Duel(int.Parse(words[1]), [.. words[2..].Select(int.Parse)], seed: 1).Report); break;
            // Tells each step while it goes, then lists the dots that PutOutDots gives back as
            // still lit.
            case "tidy": foreach (var dot in new Tour(hand, game.Run, game.Sleep).PutOutDots(x => Console.WriteLine($"  {x}"))) Console.WriteLine($"  stays: {dot}"); break;
            case "show": foreach (var name in words[1..]) Show(name); break;
            case "sleep": game.Sleep(double.Parse(words[1])); break;
            case "highlight": GuideHighlightUIDialog.Instance!.Show(int.Parse(rest, System.Globalization.CultureInfo.InvariantCulture), null, true); break;
            case "tools": GameObject.Find("GUIRoot")!.GetOrAdd<DeveloperKeys>(); break;
            case "player": game.Seat(words[1]); break;
            case "expect": game.Complaints.Expect(rest); break;
            case "try": Try(words[1..], rest); break;
            case "help": Console.WriteLine(HELP); break;
            default: throw new FormatException($"no such line. These are:\n{HELP}");
        }
    }

    /// <summary>
    /// Only an InvalidOperationException is forgiven, such as an element that isn't there or a wait
    /// that ran out. A mistyped command or number still ends the play.
    /// </summary>
    void Try(string[] words, string line)
    {
        try
        {
            // Takes one more word off the line: for "try type my name" it gets "type my name", and
            // passes on "my name" as the rest.
            Do(words, line[(line.IndexOf(' ') + 1)..]);
        }
        catch (InvalidOperationException e)
        {
            Console.WriteLine($"  in vain: {e.Message}");
        }
    }

    static float Patience(string[] words) => words.Length > 2 ? float.Parse(words[2]) : PATIENCE;

    /// <summary>
    /// The button stays down until Release, so "press", "run", "release" is a long press, and with
    /// "move" between them a drag.
    /// </summary>
    void Press(string[] words)
    {
        game.Hand.Pointer = At(words, touches: true);
        game.Hand.Left = true;
        game.Step();
    }

    void Release()
    {
        game.Hand.Left = false;
        game.Step();
    }

    /// <summary>
    /// Checks the selection first, so that text without a field fails at this line and not at a
    /// later one that looks for it.
    /// </summary>
    void Type(string text)
    {
        if (UiTouch.Selected?.Get<TextInput>() is null) throw new InvalidOperationException("no text field was tapped");
        game.Hand.Typed = text;
        game.Step();
    }

    Vector2 At(string[] words, bool touches)
    {
        // Two words after the command are always read as numbers, so an element's name can't hold
        // a space. Y counts from the top of the picture, but the pointer from the bottom: 100 on a
        // picture 1440 high becomes 1340, which is then divided by the pixel scale.
        if (words.Length > 2) return new Vector2(float.Parse(words[1]), game.Window.Pixels.Height - float.Parse(words[2])) / Device.PixelScale;
        var target = Sight.Find(words[1]) ?? throw new InvalidOperationException("it is not on the screen");
        // A press asks for a place where the element can be touched; a mere move goes to its
        // middle.
        return touches ? HeadlessApp.PlaceToTouch(target.GameObject) : HeadlessApp.MiddleOf(target.GameObject);
    }

    void Film(string[] words)
    {
        var pictures = new List<SKBitmap>();
        // The picture comes before the time: three pictures 0.5 seconds apart show 0, 0.5 and 1,
        // and the game stands at 1.5 afterwards. A count of 0 leaves the list empty, which Save
        // answers with an exception.
        for (var i = 0; i < int.Parse(words[2]); i++)
        {
            var picture = album.Picture();
            // The cut needs all four numbers; with fewer, the whole picture is kept. They are
            // pixels from the top left corner.
            if (words.Length > 7)
            {
                var (x, y) = (int.Parse(words[4]), int.Parse(words[5]));
                // ExtractSubset copies no pixels: the cut looks into the memory of the whole
                // picture.
                var cut = new SKBitmap();
                picture.ExtractSubset(cut, new SKRectI(x, y, x + int.Parse(words[6]), y + int.Parse(words[7])));
                picture = cut;
            }
            pictures.Add(picture);
            game.Run(float.Parse(words[3]));
        }
        album.Save(words[1], pictures);
    }

    /// <summary>
    /// Sight knows only what is drawn, so a hidden element is sought in the tree of the main scene.
    /// A scene that isn't standing and an unknown name fail alike.
    /// </summary>
    static void Show(string name) =>
        (Corvel.UITemplate.Standing<MainUIScene>()?.Transform.FindDeep(name) ?? throw new InvalidOperationException($"No {name}")).GameObject.Active = true;
}

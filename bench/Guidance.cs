/*
 * Measures what a standing guide highlight adds to the hero page, and how the preview's cost grows
 * with its rows. ShowHighlight starts a lesson on a page that is already open, so HeroPage has to
 * run first; HighlightShare stops that lesson again before it times the bare page.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using Engine.Headless;

namespace Bench;

/// <summary>The highlight of a lesson, and the list of what opens next.</summary>
static class Guidance
{
    const int FRAMES = 60;

    [Measured("hero page with a highlight standing, against without", Most = 1.1)]
    static Func<double> HighlightShare() => () =>
    {
        var frame = HeroPage.Frame();
        var (with, without) = (double.MaxValue, double.MaxValue);
        for (var round = 0; round < 4; round++) // in turn: the first rounds run before the compiler has finished
        {
            var lesson = ShowHighlight();
            with = Math.Min(with, Fastest(frame));
            lesson.Stop();
            without = Math.Min(without, Fastest(frame));
        }
        // The fastest times over four rounds are compared, so a slow round does no harm to either
        // side.
        return with / without;
    };

    [Measured("hero page with a highlight standing, one frame", Most = 0.5, Bytes = 0)]
    static Action Highlight()
    {
        var frame = HeroPage.Frame();
        // The lesson isn't stopped here, as the frame is measured with it standing.
        ShowHighlight();
        return frame;
    }

    [Measured("the preview opened with 40 rows, against 5", Ratio = 1.2)]
    static (Action, Action) Preview()
    {
        HeroPage.Open(new HeadlessPlatform(Scene.Width, Scene.Height, HeroPage.Packs, Layer.Folder));
        var functions = FunctionUnlockConfig.ConfigMap.Values.Take(40).ToList();
        functions.ForEach(x => x.preview_level = x.function_type);
        // Writes a preview for each of the functions into the shared ConfigMap, where the entries
        // stay after the measurement.
        foreach (var id in functions.Select(x => x.function_type)) FunctionPreviewConfig.ConfigMap[id] = new() { id = id, function_type = id, reward = "1#3#10|1#2#20" };
        var all = functions.ConvertAll(x => x.function_type);
        var few = all[..5];
        return (() => Open(all), () => Open(few));

        static void Open(List<int> ids)
        {
            FuncUnlockManager.Instance._listed_previews = ids;
            PopUpManager.Instance.AddPopUp(FuncPreviewUIDialog.Instance);
            App.Step(1f / FRAMES);
            PopUpManager.Instance.RemoveAllPopUp();
        }
    }

    static GuideRunner ShowHighlight()
    {
        GuideConfigAssetManager.Instance!.Init();
        var lesson = GuideRunner.Begin(GuideType.Guide_New_User_Box, "measured", [new GuideHighLight { id = 1101 }]);
        for (var i = 0; i < 5 * FRAMES; i++) App.Step(1f / FRAMES);
        // Without this check a highlight that failed to appear would be measured as costing next
        // to nothing.
        if (GuideHighlightUIDialog.Instance!.Shown_Id == 0) throw new InvalidOperationException("The highlight does not show");
        return lesson;
    }

    /// <summary>Over whole seconds, so that what is asked only now and then counts too.</summary>
    static double Fastest(Action frame)
    {
        var timed = new Timed(frame);
        timed.WarmUp();
        // Each sample is one second of 60 frames, so 500 samples step through 30,000.
        for (var i = 0; i < 500; i++) timed.Sample(FRAMES);
        timed.Sort();
        return timed.Fastest;
    }
}

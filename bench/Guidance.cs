using System;
using System.Linq;
using Corvel;
using Engine;
using Engine.Headless;

namespace Bench;

/// <summary>The highlight of a lesson, and the list of what opens next.</summary>
static class Guidance
{
    const int FRAMES = 60;

    [Measured("hero page with a highlight standing, one frame", Most = 0.5, Bytes = 0)]
    static Action Highlight()
    {
        HeroPage.Open(new HeadlessPlatform(Scene.Width, Scene.Height, HeroPage.Packs, Layer.Folder));
        GuideConfigAssetManager.Instance!.Init();
        GuideRunner.Begin(GuideType.Guide_New_User_Box, "measured", [new GuideHighLight { id = 1101 }]);
        for (var i = 0; i < 5 * FRAMES; i++) App.Step(1f / FRAMES);
        if (GuideHighlightUIDialog.Instance!.Shown_Id == 0) throw new InvalidOperationException("The highlight does not show");
        return () => App.Step(1f / FRAMES);
    }

    [Measured("the preview opened with 40 rows, against 5", Ratio = 1.2)]
    static (Action, Action) Preview()
    {
        HeroPage.Open(new HeadlessPlatform(Scene.Width, Scene.Height, HeroPage.Packs, Layer.Folder));
        var functions = FunctionUnlockConfig.ConfigMap.Values.Take(40).ToList();
        functions.ForEach(x => x.preview_level = x.function_type);
        var rows = functions.ConvertAll(x => new FunctionPreviewConfig { id = x.function_type, function_type = x.function_type, reward = "1#3#10|1#2#20" });
        return (() => Open(40), () => Open(5));

        void Open(int count)
        {
            FunctionPreviewConfig.ConfigMap.Clear();
            for (var i = 0; i < count; i++) FunctionPreviewConfig.ConfigMap.Add(rows[i].id, rows[i]);
            PopUpManager.Instance.AddPopUp(FuncPreviewUIDialog.Instance);
            App.Step(1f / FRAMES);
            PopUpManager.Instance.RemoveAllPopUp();
        }
    }
}

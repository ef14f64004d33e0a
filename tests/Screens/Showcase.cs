/*
 * Starts and fills the controls of the screen named Shapes, and leaves other screens as they are.
 * Begin looks up each control below the screen and fails when one is missing, so the layout and
 * this code must change together. FillTiles and Light set up the two controls that need data or a
 * place worked out first.
 */
using System.Linq;
using System.Numerics;
using Corvel;
using Engine;

namespace Screens;

/// <summary>Sets the controls of the sheet "Samples/Shapes" to work, as their owners would.</summary>
static class Showcase
{
    internal static void Begin(GameObject screen)
    {
        if (screen.Name != "Shapes") return;
        screen.GetBelow<UIImageSpriteSwitch>()!.SwitchSprite("night");
        screen.GetBelow<AnimLayoutGroupAlpha>()!.Play();
        screen.GetBelow<AnimTypeIn>()!.start();
        foreach (var text in new[] { "+10", "+25", "+120" }) screen.GetBelow<HUDText>()!.append(text, Color.White);
        var effect = screen.GetBelow<EffectController>()!;
        effect.Init();
        effect.PlayFX();
        FillTiles(screen.Transform.FindDeep("Tiles")!.Get<ScrollView>()!);
        Light((RectTransform)screen.Transform.FindDeep("Image_lit")!, screen);
    }

    static void FillTiles(ScrollView view)
    {
        var tiles = new UITileListController<int, Tile>();
        tiles.InitTileList(view, null, 3, 0, 100, 100, 6, 6);
        tiles.SetOffset(10, -10);
        // The provider holds the numbers 1 to 10,000, and each Tile writes the number it is given,
        // not its index.
        tiles.SetDataProvider(Enumerable.Range(1, 10_000));
    }

    static void Light(RectTransform target, GameObject screen)
    {
        var canvas = Canvas.Of(target)!.RectTransform;
        // The centre goes from the target's own space to the world and from there into the
        // canvas's, so it fits wherever the target stands in the tree.
        var middle = canvas.ToLocal(target.ToWorld(new Vector3(target.Rect.Center, 0))).AsVector2();
        screen.GetBelow<CircleMaskControl>()!.SetCurTarget(target, canvas, null, null, 170, middle, null);
    }

    sealed class Tile : Component, IUITileListItemRenderer<int>
    {
        public void UpdateTileListItemData(int data, int data_index) => GameObject.GetBelow<TextGraphic>()!.Text = $"{data}";
    }
}

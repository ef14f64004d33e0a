/*
 * Picks the property to read or write by the component's type, a canvas group having alpha only;
 * animator poses and tweens both go through it.
 */
namespace Engine;

/// <summary>Colour and alpha of whatever has them: elements, renderers, groups.</summary>
static class Tint
{
    /// <summary>
    /// Types other than these read as white, and Set leaves them untouched without failing.
    /// </summary>
    internal static Color Of(Component target) => target switch
    {
        Graphic graphic => graphic.Color,
        WorldRenderer renderer => renderer.Color,
        _ => Color.White,
    };

    internal static void Set(Component target, Color color)
    {
        if (target is Graphic graphic) graphic.Color = color;
        else if (target is WorldRenderer renderer) renderer.Color = color;
    }

    internal static float AlphaOf(Component target) => target is CanvasGroup group ? group.Alpha : Of(target).A;

    internal static void SetAlpha(Component target, float alpha)
    {
        if (target is CanvasGroup group) group.Alpha = alpha;
        else Set(target, Of(target) with { A = alpha });
    }
}

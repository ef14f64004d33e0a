/*
 * Holds shared colours as red, green and blue parts from 0 to 1, some written as a value over 255.
 */
using Engine;

namespace Vantrel;

/// <summary>The colours that code gives to texts: enough or not, done or not, links, qualities.</summary>
public static class CommonColor
{
    public static readonly Color COLOR_UNCOMPLETE = new(1, 0.31f, 0.31f);
    public static readonly Color COLOR_COMPLETE = new(0.14f, 0.66f, 0.27f);
    /// <summary>
    /// Close to COLOR_UNCOMPLETE but not equal: 0.3137 is about 80 / 255, while 0.31 is about 79 /
    /// 255.
    /// </summary>
    public static readonly Color COLOR_NOT_ENOUGH = new(1, 0.3137f, 0.3137f);
    public static readonly Color COLOR_ENOUGH = new(1, 1, 1);
    /// <summary>
    /// The same numbers as COLOR_COMPLETE, yet a separate field: changing one leaves the other.
    /// </summary>
    public static readonly Color COLOR_ENOUGH_GREEN = new(0.14f, 0.66f, 0.27f);
    /// <summary>
    /// Slightly off pure white, about 229, 231 and 231 of 255.
    /// </summary>
    public static readonly Color COLOR_QUALITY_WHITE = new(0.898f, 0.905f, 0.905f);
    public static readonly Color COLOR_QUALITY_GREEN = new(0.784f, 0.972f, 0.545f);
    public static readonly Color COLOR_QUALITY_BLUE = new(0.573f, 0.859f, 1);
    public static readonly Color COLOR_QUALITY_PURPLE = new(0.764f, 0.627f, 1);
    public static readonly Color COLOR_QUALITY_ORANGE = new(1, 0.643f, 0.361f);
    public static readonly Color COLOR_QUALITY_RED = new(1, 0.298f, 0.259f);
    /// <summary>
    /// About 122, 229 and 115 of 255, in hex 7AE573, the default link colour of HyperlinkText; that
    /// one is written separately and does not follow a change here.
    /// </summary>
    public static readonly Color COLOR_HAVE_HYPERLINK = new(0.478f, 0.898f, 0.451f);
    public static readonly Color COLOR_NO_HYPERLINK = new(0.7176f, 0.7176f, 0.7176f);
    public static readonly Color COLOR_RELIC_MAX_LEVEL = new(0.2627f, 0.4667f, 0.7569f);
    /// <summary>
    /// The f keeps the fraction: 185 / 255f is about 0.725, while 185 / 255 in whole numbers is 0.
    /// </summary>
    public static readonly Color COLOR_RELIC_NOT_ENOUGH = new(185 / 255f, 38 / 255f, 38 / 255f);
    public static readonly Color COLOR_RELIC_GREEN = new(50 / 255f, 130 / 255f, 30 / 255f);
    public static readonly Color Common_Green = new(59 / 255f, 167 / 255f, 33 / 255f);
    public static readonly Color Common_Red = new(231 / 255f, 68 / 255f, 64 / 255f);
    public static readonly Color COLOR_UNMET = new(236 / 255f, 52 / 255f, 17 / 255f);
    public static readonly Color COLOR_SCAMP_TEAL = new(0, 1, 235 / 255f);
    public static readonly Color COLOR_SCAMP_PINK = new(252 / 255f, 146 / 255f, 1);
    public static readonly Color COLOR_SCAMP_YELLOW = new(1, 235 / 255f, 107 / 255f);
    /// <summary>
    /// Three equal parts of about 0.85 give a neutral grey.
    /// </summary>
    public static readonly Color Common_Unlock_Gray = new(217 / 255f, 217 / 255f, 217 / 255f);
}

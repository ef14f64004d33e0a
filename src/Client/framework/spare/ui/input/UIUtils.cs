/*
 * Holds stateless helpers for colours, Chinese number words and the world rectangle of an element.
 */
using System;
using System.Numerics;
using Engine;

namespace Corvel;

public static class UIUtils
{
    /// <summary>From 0xRRGGBB.</summary>
    public static Color parseColor(int color) => new((color >> 16 & 255) / 255f, (color >> 8 & 255) / 255f, (color & 255) / 255f);

    /// <summary>A number below ten thousand in words, as Chinese writes it; nothing for 0.</summary>
    public static string ChangerNumberToWenZi(int number)
    {
        // Digits above the thousands are dropped: 12345 reads like 2345.
        int thousands = number / 1000 % 10, hundreds = number / 100 % 10, tens = number / 10 % 10, units = number % 10;
        var words = "";
        if (thousands != 0) words += Word(thousands) + Lang.Get("QIAN");
        if (hundreds != 0) words += Word(hundreds) + Lang.Get("BAI");
        if (tens != 0) words += Word(tens) + Lang.Get("SHI");
        // Fills the gap of an empty tens place after hundreds: 205 gives NUMBER_2, BAI, LING,
        // NUMBER_5, while 250 needs no LING.
        if (hundreds != 0 && tens == 0 && units != 0) words += Lang.Get("LING");
        if (units != 0) words += Word(units);
        return words;

        static string Word(int digit) => Lang.Get("NUMBER_" + digit);
    }

    /// <summary>Where an element lies in the world; empty for none.</summary>
    public static Rect GetRect(RectTransform? rect_transform)
    {
        if (rect_transform is null) return default;
        Span<Vector3> corners = stackalloc Vector3[4];
        rect_transform.WorldCorners(corners);
        // Corner 0 is the origin, corner 3 gives the width and corner 1 the height. As distances,
        // the sizes stay true for a turned element, but the turn itself is lost.
        return new Rect(corners[0].X, corners[0].Y, Vector3.Distance(corners[0], corners[3]), Vector3.Distance(corners[0], corners[1]));
    }
}

using System.Collections.Generic;
using Engine;

namespace Corvel;

/// <summary>Gives the labels on and below its object the fonts of the player's language, once, when it wakes.</summary>
public sealed class MultiLangFontText : Component
{
    protected override void WhenWoken()
    {
        foreach (var label in Below<Label>()) MultiLanguageFontManager.Instance.Dress(label);
        foreach (var label in Below<RichLabel>()) MultiLanguageFontManager.Instance.Dress(label);
    }

    List<T> Below<T>() where T : class
    {
        var found = new List<T>();
        GameObject.GetAllBelow(found);
        return found;
    }
}

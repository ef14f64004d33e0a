using System.Collections.Generic;
using Corvel;
using Engine;

/// <summary>On a button that is the best choice at one time and a poor one at another: its face and the outline of its words follow.</summary>
public sealed class ButtonWeight : Component
{
    public enum Kind { Primary, Secondary, Danger }

    /// <summary>One for each kind, in their order.</summary>
    [Stored] public List<Sprite> Faces = [];
    [Stored] public List<TextLook> Looks = [];

    public void Show(Kind kind)
    {
        Get<Image>().SetImage(Faces[(int)kind]);
        var texts = new List<TextGraphic>();
        GameObject.GetAllBelow(texts, inactive: true);
        foreach (var text in texts) text.Look = Looks[(int)kind];
    }
}

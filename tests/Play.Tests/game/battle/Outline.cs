using System.Collections.Generic;
using System.Numerics;
using Engine;

namespace Play.Tests;

/// <summary>How much room a figure takes in the world, with all that it holds.</summary>
readonly record struct Outline(Vector2 Low, Vector2 High)
{
    static readonly Outline _nothing = new(new(float.MaxValue), new(float.MinValue));

    public static Outline Of(GameObject figure)
    {
        var (skins, outline) = (new List<FigureSkin>(), _nothing);
        figure.GetAllBelow(skins);
        foreach (var skin in skins)
        {
            for (var i = 0; i < skin.Bones.Length; i++)
            {
                if (skin.Bones[i] is not { GameObject.ActiveInTree: true } bone || (skin.Parts[i].Sprite ?? skin.Icon) is not { } sprite) continue;
                var size = new Vector2(sprite.Area.Width, sprite.Area.Height);
                foreach (var corner in (Vector2[])[new(0, 0), new(1, 0), new(0, 1), new(1, 1)])
                {
                    var at = bone.ToWorld(new Vector3((skin.Parts[i].Offset + (corner - sprite.Pivot) * size) / 100, 0));
                    outline = outline.Reach(new(at.X, at.Y));
                }
            }
        }
        return outline;
    }

    public Outline With(Outline other) => other == _nothing ? this : Reach(other.Low).Reach(other.High);

    Outline Reach(Vector2 point) => new(Vector2.Min(Low, point), Vector2.Max(High, point));
}

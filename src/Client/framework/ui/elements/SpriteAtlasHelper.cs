using Engine;

namespace Corvel;

/// <summary>Gives a layout the pictures of one atlas by name.</summary>
public sealed class SpriteAtlasHelper : Component
{
    [Stored] public Atlas? spriteAtlas;

    public Sprite? GetSprite(string? spriteName) => string.IsNullOrWhiteSpace(spriteName) ? null : spriteAtlas.OrNull()?.Find(spriteName);
}

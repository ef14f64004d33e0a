using System.Collections.Generic;
using Engine;

/// <summary>Gives the image beside it one of several pictures by name.</summary>
public sealed class UIImageSpriteSwitch : Component
{
    public sealed class NamedSprite
    {
        public string name = "";
        public Sprite? sprite;
    }

    [Stored] public List<NamedSprite> spriteList = [];

    Image? imageComponent;

    /// <summary>An unknown key takes the picture away.</summary>
    public void SwitchSprite(string key, bool setNativeSize = false)
    {
        if ((imageComponent ??= Get<Image>()) is not { } image) return;
        image.Sprite = GetSpriteWithKey(key);
        if (setNativeSize) image.ToNativeSize();
    }

    public Sprite? GetSpriteWithKey(string key) => spriteList.Find(x => x.name == key)?.sprite;
}

using System;
using Engine;

namespace Corvel;

/// <summary>Shows a picture that carries words in the player's language. Without one the image stays as it is.</summary>
public sealed class MultiLangImage : Component
{
    [Stored] public string _ImagePath = "";
    [Stored] public bool bSetNativeSize = true;

    /// <summary>Folders in front of the name are dropped.</summary>
    public string ImageName
    {
        get => _ImagePath;
        set => _ImagePath = value[(value.LastIndexOf('/') + 1)..];
    }

    public void SetImage(string new_image_name)
    {
        ImageName = new_image_name;
        var name = ImageName;
        if (name.Contains(".png", StringComparison.Ordinal) || name.Contains(".jpg", StringComparison.Ordinal)) name = name[..name.IndexOf('.')];
        if (Get<Image>() is not { } image || MultiLanguageSpriteManager.Instance.GetUISprite(name) is not { } sprite) return;
        image.Sprite = sprite;
        if (bSetNativeSize) image.ToNativeSize();
    }

    protected override void WhenWoken() => SetImage(_ImagePath);
}

using Corvel;
using Engine;

/// <summary>Greys out what is locked or too dear: one picture, or all pictures and texts below.</summary>
public static class UIGray
{
    static Material? grayMat;

    static UIGray() => FreshStart.Join(() => grayMat = null);

    /// <summary>One for all; null while its shader cannot be loaded.</summary>
    public static Material? GetGrayMat()
    {
        if (grayMat is null && AssetManager.Instance?.loadSync<Shader>(PathUtils.GetShaderPath("UI-Gray")) is { } shader) grayMat = new Material(shader);
        return grayMat;
    }

    /// <summary>In place of whatever material the picture had.</summary>
    public static void SetUIGray(Image image) => image.Material = GetGrayMat();

    public static void Recovery(Image image) => image.Material = null;

    public static void SetUIGrayAll(Transform transform) => SetMaterial(transform, GetGrayMat());

    public static void RecoveryAll(Transform transform) => SetMaterial(transform, null);

    /// <summary>A button that can't be used is grey with all that is written on it, and takes no tap.</summary>
    public static void SetUsable(Button button, bool is_usable)
    {
        button.Interactable = is_usable;
        SetMaterial(button.Transform, is_usable ? null : GetGrayMat());
    }

    /// <summary>Colours all pictures but one.</summary>
    public static void SetUIColorAddAll(Transform transform, Color color, Image? except)
    {
        if (transform.Get<Image>() is { } image && image != except) image.Color = color;
        for (var i = transform.ChildCount - 1; i >= 0; i--) SetUIColorAddAll(transform.Child(i), color, except);
    }

    public static void SetUIColor(Image image, Color color) => image.Color = color;

    static void SetMaterial(Transform transform, Material? material)
    {
        if (transform.Get<Graphic>() is { } graphic and (Image or TextGraphic)) graphic.Material = material;
        for (var i = transform.ChildCount - 1; i >= 0; i--) SetMaterial(transform.Child(i), material);
    }
}

using Engine;

namespace Corvel;

/// <summary>Fills the image beside it round the clock, from <see cref="min"/> to <see cref="max"/> of a full turn.</summary>
public sealed class CircularProgress : Component
{
    [Stored] public CircularProgressExtension? extesion;
    [Stored] public float min = 1, max = 1, value;

    Image? image;
    Color? image_color;
    float _last_value = -1;

    public void SetColor(Color color)
    {
        if (image is null) image_color = color;
        else image.Color = color;
    }

    protected override void WhenStarted()
    {
        image = GameObject.GetOrAdd<Image>();
        (image.Mode, image.Fill) = (ImageMode.Filled, FillKind.Radial);
        if (image_color is { } waiting) image.Color = waiting;
    }

    protected override void EachFrame()
    {
        if (value == _last_value || image is null) return;
        _last_value = value;
        image.FillAmount = min + value * (max - min);
        extesion.OrNull()?.onValueChanged(min, max, value);
    }
}

/// <summary>Something that moves with a <see cref="CircularProgress"/>.</summary>
public abstract class CircularProgressExtension : Component
{
    public abstract void onValueChanged(float min, float max, float value);
}

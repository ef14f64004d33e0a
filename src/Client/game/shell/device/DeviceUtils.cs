using System.Numerics;
using Corvel;
using Engine;

/// <summary>The shape of the screen. Ratios are heights measured in widths.</summary>
public static class DeviceUtils
{
    public const float BASE_ASPECT_RATIO = 16f / 9;
    public const float SUPER_HEIGHT_ASPECT_RATIO = 22f / 9;
    /// <summary>Width to height of what stays visible on screens that are too tall.</summary>
    public const float ASPECT_RADIO = 0.4556962f;
    public const float MATCH_VALUE = 1;
    public const float IPHONE_NOTCH_HEIGHT = 40;
    public const float IPHONE_LAND_NOTCH_HEIGHT = 70;

    /// <summary>The height that fields and their cameras were made for.</summary>
    const float DESIGN_WIDTH = 720, DESIGN_HEIGHT = 1680;

    static DeviceUtils() => FreshStart.Join(Forget);

    /// <summary>The canvas's reference size.</summary>
    public static Vector2 Canvas_Resolution { get; set; } = new(720, 1280);

    static float Ratio => (float)Device.ScreenHeight / Device.ScreenWidth;

    public static bool IsPadDevice() => Ratio < BASE_ASPECT_RATIO;

    public static bool IsHighAspectDevice() => Ratio > BASE_ASPECT_RATIO;

    public static bool IsSuperHeightDevice() => Ratio > SUPER_HEIGHT_ASPECT_RATIO;

    public static float GetHeightRatio() => IsPadDevice()
        ? Canvas_Resolution.Y * (DESIGN_WIDTH / Canvas_Resolution.X) / DESIGN_HEIGHT
        : DESIGN_WIDTH / Device.ScreenWidth * Device.ScreenHeight / DESIGN_HEIGHT;

    /// <summary>Returns what the field has to be scaled by.</summary>
    public static float SetFightCamera(Camera? camera, float orthographic_size, float super_height_size)
    {
        if (camera is null || !IsSuperHeightDevice()) return SetAvatarCamera(camera, orthographic_size);
        camera.Size = super_height_size;
        return 1;
    }

    public static float SetAvatarCamera(Camera? camera, float orthographic_size)
    {
        if (camera is null) return 0;
        var ratio = GetHeightRatio();
        camera.Size = ratio * orthographic_size;
        return ratio;
    }

    static void Forget() => Canvas_Resolution = new(720, 1280);
}

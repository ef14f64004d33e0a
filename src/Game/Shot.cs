using Corvel;
using Engine;
using Engine.Desktop;

namespace Sprigchest;

/// <summary>Waits until the first page has settled, then saves one picture of the window.</summary>
sealed class Shot(DesktopPlatform platform, string file)
{
    /// <summary>Seconds after which every entrance has ended.</summary>
    const double Settled = 2;

    double? since;

    /// <summary>Asked once a frame.</summary>
    public bool IsTaken()
    {
        if (UITemplate.Standing<MainUIScene>()?.IsShow() != true) return false;
        since ??= Clock.Real;
        return Clock.Real - since >= Settled && platform.SavePicture(file);
    }
}

using System.Collections;
using System.IO;
using System.Linq;
using Corvel;
using Engine;

/// <summary>For the makers of a scene: saves what one camera sees as a picture, a second after the start.</summary>
[Spare]
public sealed class ScreenCapture : Component
{
    [Stored] public Camera? camera;
    /// <summary>In pixels of the window, from its lower left.</summary>
    [Stored] public Rect rect;

    protected override void WhenStarted() => StartRoutine(Capture());

    IEnumerator Capture()
    {
        yield return WaitSecondsConst.WAIT_ONE_SECOND;
        var others = Camera.All.Where(x => x != camera).ToList();
        foreach (var other in others) other.Enabled = false;
        try
        {
            yield return Wait.FrameEnd; // drawn once without the others
            if (Device.Capture(rect) is { } picture) File.WriteAllBytes(FilePathHelper.GetPlatformStreamingPath() + "ScreenShot.png", picture.ToPng());
        }
        finally
        {
            foreach (var other in others) other.Enabled = true;
        }
    }
}

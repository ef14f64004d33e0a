using Engine;

namespace Corvel;

/// <summary>On pads the canvas keeps its full height, else what its layout says.</summary>
public sealed class PadCanvas : Component, IOnScreenChange
{
    float _match;

    protected override void WhenWoken()
    {
        _match = Get<CanvasScaler>()?.Match ?? 0;
        this.RegisterScreenChange();
        OnScreenChange();
    }

    protected override void WhenDestroyed() => this.UnRegisterScreenChange();

    public void OnScreenChange()
    {
        if (Get<CanvasScaler>() is { } scaler) scaler.Match = DeviceUtils.IsPadDevice() ? DeviceUtils.MATCH_VALUE : _match;
    }
}

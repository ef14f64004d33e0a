using Engine;

namespace Corvel;

/// <summary>How much of the canvas the black bars take at each side.</summary>
public static class SceneBlackMaskUtils
{
    static SceneBlackMaskUtils() => FreshStart.Join(() => (Mask_Width, Mask_Height) = (0, 0));

    public static float Mask_Width { get; set; }
    public static float Mask_Height { get; set; }
}

/// <summary>Notices another screen size within a second, and frames screens that are too wide or too tall for the game.</summary>
public sealed class SceneBlackMaskController : Component, IOnScreenChange
{
    public const string PATH = "Assets/Res/BundleRes/UIPrefabs/Loading/BlackMaskCanvas.prefab";

    GameObject? _canvas;
    (int, int) _screen_width_height;
    float _time;
    readonly float _delay_time = 1;

    static (int, int) ScreenSize => (Device.ScreenWidth, Device.ScreenHeight);

    protected override void WhenStarted()
    {
        _screen_width_height = ScreenSize;
        _UpdateView();
        this.RegisterScreenChange();
    }

    protected override void WhenDestroyed() => this.UnRegisterScreenChange();

    protected override void EachFrame()
    {
        _time += Clock.Delta;
        if (_time < _delay_time) return;
        _time = 0;
        if (ScreenSize == _screen_width_height) return;
        _screen_width_height = ScreenSize;
        _UpdateView(); // the bars come first: what keeps clear of them reads their width
        ScreenChangeController.Instance.OnChange();
    }

    public void OnScreenChange() => _UpdateView();

    void _UpdateView()
    {
        if (!DeviceUtils.IsPadDevice() && !DeviceUtils.IsSuperHeightDevice())
        {
            _canvas.OrNull()?.SetActiveIfNeeded(false);
            return;
        }
        if (_canvas.IsAlive())
        {
            _canvas.SetActiveIfNeeded(true);
            _canvas.Get<BlackMaskCanvas>()?.UpdateView();
            return;
        }
        _canvas = PrefabLoadManager.Instance.LoadSync(PATH, null);
        _canvas?.Transform.SetParent(Transform);
        _canvas?.AddComponentIfNeeded<BlackMaskCanvas>();
    }
}

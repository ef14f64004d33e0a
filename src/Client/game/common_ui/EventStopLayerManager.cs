using Corvel;
using Engine;

/// <summary>Keeps touches off the whole screen while something plays. Whoever taps on and on gets through.</summary>
public sealed class EventStopLayerManager : Singleton<EventStopLayerManager>
{
    const int STOP_LAYER_CLICK_TIMES = 50;

    GameObject? _event_stop_layer;
    int _click_times;

    public bool IsOn => _event_stop_layer.IsAlive() && _event_stop_layer.Active;

    public void SwitchState(bool is_on)
    {
        _click_times = 0;
        if (is_on && !_event_stop_layer.IsAlive()) _event_stop_layer = Make(); // a restart empties its layer
        if (_event_stop_layer.IsAlive()) _event_stop_layer.Active = is_on;
    }

    public void OnClickLayer()
    {
        if (++_click_times >= STOP_LAYER_CLICK_TIMES) SwitchState(false);
    }

    GameObject? Make()
    {
        var made = PrefabLoadManager.Instance.LoadSync(PathUtils.GetUIPrefabPath("Common/EventStopUI"), LayerManager.Instance.GetLayer(LayerType.STOP_EVENTS));
        made?.GetBelow<Image>(inactive: true)?.OnClick(OnClickLayer);
        return made;
    }
}

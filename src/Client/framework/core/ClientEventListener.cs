using Engine;

/// <summary>Stands in the first scene and hears "NEXT_DAY" for the whole run. A restart registers it again.</summary>
public sealed class ClientEventListener : Component
{
    static ClientEventListener? instance;

    static ClientEventListener() => Corvel.FreshStart.Join(() => instance = null);

    public static ClientEventListener? Instance => instance.OrNull();

    protected override void WhenWoken() => instance = this;

    protected override void WhenStarted() => RegisterEvent();

    protected override void WhenDestroyed() => UnRegisterEvent();

    public void RegisterEvent() => ClientEventManager.Instance.Attach(ClientEventDef.NEXT_DAY, OnNextDay);

    public void UnRegisterEvent() => ClientEventManager.Instance.Detach(ClientEventDef.NEXT_DAY, OnNextDay);

    void OnNextDay(object? data) { }
}

using Engine;

/// <summary>Passes on what the page's own clips say.</summary>
public sealed class MainPageHeroAnimEvent : Component, IClipEvents
{
    public void OnClipEvent(string name, string text, int number)
    {
        if (name == nameof(AnimPlayEnd)) AnimPlayEnd();
    }

    public void AnimPlayEnd() => ClientEventManager.Instance.Update(ClientEventDef.CHEST_CUT_SCENE_END);
}

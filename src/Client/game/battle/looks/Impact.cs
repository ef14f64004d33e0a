using Corvel;
using Engine;

/// <summary>What is heard and felt when a heavy effect or a critical number shows.</summary>
public sealed class Impact : Component
{
    [Stored] public string Sound = "";
    [Stored] public bool Shakes;

    protected override void WhenEnabled()
    {
        SoundManager.Instance.PlaySound(Sound, false, 1, 0);
        if (Shakes) (FightManager.Instance.FightField as FightFieldManger)?.Shake();
    }
}

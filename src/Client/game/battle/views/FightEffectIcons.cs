using Engine;

/// <summary>The reward that a levelling boss drops.</summary>
public sealed class FightEffectBossDrop : Component
{
    public void SetTexture(Sprite? sprite) => GameObject.GetBelow<WorldRenderer>(inactive: true)?.Icon = sprite;
}

/// <summary>The glow in which a relic shows above the field.</summary>
public sealed class FightEffectRelic : Component
{
    static readonly string[] _renderer_names = ["shengwu", "shengwuloop"];

    public void SetTexture(Sprite? sprite)
    {
        foreach (var name in _renderer_names) Transform.FindDeep(name)?.Get<WorldRenderer>()?.Icon = sprite;
    }
}

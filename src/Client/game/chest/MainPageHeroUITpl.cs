using Corvel;
using UIBinderGenerator;

/// <summary>The hero page: the hero, what the hero wears, and the chest.</summary>
public sealed class MainPageHeroUITpl : MainPageHeroUITplGen
{
    protected override void OnAwake()
    {
        base.OnAwake();
        HeroStage.Build(this, Transform.Find("Landscape")!, c_node_avatar);
        c_main_chest.GameObject.AddComponentIfNeeded<MainChestUITpl>();
    }
}

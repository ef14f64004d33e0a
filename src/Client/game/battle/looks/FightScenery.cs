using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;

/// <summary>Stands on each background of fights.</summary>
public sealed class FightScenery : Component
{
    /// <summary>What its light makes of white: night, snow and caves change the fighters' colours a little.</summary>
    [Stored] public Color Light = Color.White;

    string _worn = "";

    /// <summary>Takes the pictures, colours and light of another background. All are built alike.</summary>
    public void LookLike(string scene_path)
    {
        if (scene_path == _worn || AssetsLoaderManager.Instance.LoadAsset<GameObject>(this, scene_path) is not { } other) return;
        (_worn, Light) = (scene_path, other.Get<FightScenery>()!.Light);
        foreach (var (mine, its) in Pictures(GameObject).Zip(Pictures(other))) (mine.Sprite, mine.Color) = (its.Sprite, its.Color);
    }

    public void Shine(FightViewBase? figure)
    {
        var skins = new List<FigureSkin>();
        figure?.GameObject.GetAllBelow(skins);
        foreach (var skin in skins) skin.Color = Light;
    }

    protected override void WhenDestroyed() => AssetsLoaderManager.Instance.UnLoadAll(this);

    static List<SpriteRenderer> Pictures(GameObject scene)
    {
        var pictures = new List<SpriteRenderer>();
        scene.GetAllBelow(pictures, inactive: true);
        return pictures;
    }
}

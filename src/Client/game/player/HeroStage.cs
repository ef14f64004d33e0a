using System;
using System.Numerics;
using Engine;

/// <summary>The hero on the meadow: three layers of landscape that sway against each other, and the figure before them.</summary>
public sealed class HeroStage : Component
{
    const string FOLDER = "Assets/Res/BundleRes/";
    /// <summary>Seconds of one sway.</summary>
    const float SWAY = 24;

    /// <summary>Each layer's middle on a page 720 wide, in design pixels, and how far it sways.</summary>
    static readonly (string Sprite, Vector2 Place, float Sway)[] _layers =
    [
        ("landscape/meadow-1-far", new(38, 186), 4), ("landscape/meadow-2-middle", new(-219, 156), 10), ("landscape/meadow-3-near", new(-12, 276), 20),
    ];

    readonly Transform[] _places = new Transform[_layers.Length];

    /// <summary>Sets the stage on the page's nodes. What is missing stays away.</summary>
    public static void Build(AssetsLoader page, Transform back, Transform front)
    {
        if (page.LoadAsset<Atlas>(FOLDER + "Textures/Landscape/Meadow/atlas_Landscape.spriteatlas") is { } meadow) back.GameObject.GetOrAdd<HeroStage>().Show(meadow);
        if (page.LoadAsset<TextAsset>(FOLDER + "Rig/hero.rig.json") is not { } rig || page.LoadAsset<Atlas>(FOLDER + "Textures/Figure/Hero/atlas_Hero.spriteatlas") is not { } parts) return;
        var hero = new RigBuilder(rig).Build("hero", parts, front, "hero/");
        // drawn 512 x 640 with the ground at 604
        var size = ((RectTransform)front).Rect.Width / 512;
        hero.Transform.LocalScale = new Vector3(size * 100);
        hero.Transform.LocalPosition = new Vector3(0, (640 / 2 - 604) * size, 0);
        hero.Add<Animator>().Controller = page.LoadAsset<AnimatorController>(FOLDER + "Anim/Avatar/hero_idle.anim.json");
    }

    protected override void EachFrame()
    {
        var phase = MathF.Sin((float)(Clock.Time % SWAY) / SWAY * MathF.Tau);
        for (var i = 0; i < _layers.Length; i++)
            if (_places[i] is { } place) place.LocalPosition = new Vector3((_layers[i].Place.X + _layers[i].Sway * phase) / 120, _layers[i].Place.Y / 120, 0);
    }

    void Show(Atlas meadow)
    {
        // the drawings are 1080 wide and shown at 1296
        var land = new GameObject("land", Transform);
        land.Transform.LocalScale = new Vector3(120);
        land.Add<Figure>();
        var skin = new GameObject("skin", land.Transform).Add<FigureSkin>();
        skin.Parts = [];
        for (var i = 0; i < _layers.Length; i++)
        {
            _places[i] = new GameObject($"layer_{i}", land.Transform).Transform;
            skin.Parts.Add(new SkinPart { Sprite = meadow.Find(_layers[i].Sprite), Bone = $"layer_{i}", Order = i });
        }
        skin.Bind(land.Transform);
        EachFrame();
    }
}

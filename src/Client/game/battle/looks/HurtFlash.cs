using System.Collections.Generic;
using Engine;

/// <summary>Lights a fighter up for a moment when he is hit. A tint can only darken, so his pictures are added on top of themselves.</summary>
public sealed class HurtFlash : Component
{
    const float SECONDS = 0.09f;

    /// <summary>One pass leaves dark colours dark.</summary>
    const int PASSES = 2;

    [Stored] public Shader? Light;

    GameObject? _flash;
    double _until;

    public bool Is_Lit => _flash is { Active: true };

    /// <summary>A hero has no body yet when he wakes.</summary>
    protected override void WhenStarted()
    {
        if (GameObject.GetBelow<Animator>() is { } animator) animator.Entered += OnEntered;
    }

    protected override void EachFrame()
    {
        if (Is_Lit && Clock.Time >= _until) _flash!.Active = false;
    }

    void OnEntered(AnimatorState state)
    {
        if (state.Tag is not ("hurt" or "die") || Light is null) return;
        (_flash ??= CopySkins(new Material(Light))).Active = true;
        _until = Clock.Time + SECONDS;
    }

    /// <summary>Each copy keeps the order of its picture: what covers the picture covers its light, too.</summary>
    GameObject CopySkins(Material light)
    {
        var skins = new List<FigureSkin>();
        GameObject.GetAllBelow(skins);
        var flash = new GameObject("flash", Transform);
        for (var i = 0; i < PASSES * skins.Count; i++)
        {
            var (skin, copy) = (skins[i % skins.Count], new GameObject("skin", flash.Transform).Add<FigureSkin>());
            (copy.Parts, copy.Bones, copy.Order, copy.Material) = (skin.Parts, skin.Bones, skin.Order, light);
        }
        return flash;
    }
}

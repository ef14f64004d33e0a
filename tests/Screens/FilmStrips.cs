/*
 * Builds a scene of still figures in a grid, one row for each pair of figure and state and twelve
 * moments of that state from left to right. Arrange sorts the words, has Hero or Creature clone a
 * figure for every cell, and lets Pose freeze it there. It then sets a camera that takes in the
 * whole grid, so the screen's size must be set before.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Engine;

namespace Screens;

/// <summary>Clips of fighters on one picture: a row for each, from its first moment to its last.</summary>
static class FilmStrips
{
    const int Frames = 12;
    const float CellWidth = 10, CellHeight = 11;
    const string Prefabs = "Assets/Res/BundleRes/Prefabs/";

    static readonly string[] Common = ["idle", "walk", "attack", "skill", "hurt", "stun", "die"];
    static readonly string[] Worn = ["5-clothes-wanderer-tunic", "1-main-weapon-leaf-sword", "2-off-hand-oak-buckler", "4-gloves-work-gloves", "9-shoes-trail-boots"];

    /// <param name="words">Figures ("Monster/grumpot", "hero") and states. Without states the common ones are shown.</param>
    internal static GameObject Arrange(List<string> words)
    {
        var figures = words.FindAll(x => x == "hero" || x.Contains('/'));
        // Any word that is no figure is a state, so "hero walk" gives one row and "hero" alone
        // seven. Except also drops repeated states.
        string[] states = words.Count > figures.Count ? [.. words.Except(figures)] : Common;
        var rows = figures.SelectMany(figure => states.Select(state => (figure, state))).ToList();
        var sheet = new GameObject("Film strips");
        // Progress goes from 0 in steps of 1/12 to 11/12, and rows go downwards from y = 0.
        foreach (var (row, (figure, state)) in rows.Index())
            for (var frame = 0; frame < Frames; frame++)
                Pose(figure == "hero" ? Hero(sheet) : Creature(figure, sheet), state, frame / (float)Frames, new(frame * CellWidth, -row * CellHeight, 0));
        var camera = new GameObject("Camera", sheet.Transform).Add<Camera>();
        // Seven rows have their origins at y 0 to -66. The camera stands at -28.5, 4.5 above their
        // middle, and at x 55 between the first and last column.
        camera.Transform.LocalPosition = new((Frames - 1) * CellWidth / 2, (2 - rows.Count) * CellHeight / 2 - 1, -10);
        // Half the height in view, from whichever needs more. Seven rows on 1920 x 1200 need 77
        // for the rows and 75 for the width, which gives 38.5.
        camera.Size = Math.Max(rows.Count * CellHeight, Frames * CellWidth * Device.ScreenHeight / Device.ScreenWidth) / 2;
        var paper = new GameObject("paper", camera.Transform).Add<SpriteRenderer>();
        (paper.Sprite, paper.Color, paper.Order) = (Find<Atlas>("Assets/Res/BundleRes/Textures/UI/Main/atlas_Main.atlas.json").Find("effect/plain"), new(0.91f, 0.81f, 0.56f), -9);
        paper.Transform.LocalScale = new(1000);
        return sheet;
    }

    static void Pose(GameObject figure, string state, float progress, Vector3 place)
    {
        figure.Transform.LocalPosition = place;
        var animator = figure.GetBelow<Animator>()!;
        animator.Enabled = false;
        animator.Play(state, progress);
    }

    /// <summary>Large ones are made small enough for their place.</summary>
    static GameObject Creature(string name, GameObject sheet)
    {
        var figure = Clone(name, sheet);
        if (name.StartsWith("Boss/", StringComparison.Ordinal)) figure.Transform.LocalScale = new(1.3f);
        return figure;
    }

    static GameObject Hero(GameObject sheet)
    {
        var figure = Clone("Hero/Fashion_Base", sheet);
        figure.Transform.LocalScale = new(1.5f);
        var body = Clone("Hero/Body_Plain", figure);
        // The clothes and the body itself are all bound to the body's transform, so the body has
        // to be cloned first.
        foreach (var part in Worn.Select(x => Clone("Avatar/" + x, figure)).Append(body)) part.GetBelow<FigureSkin>()!.Bind(body.Transform);
        body.GetBelow<Animator>()!.Controller = Find<AnimatorController>("Assets/Res/BundleRes/Anim/Avatar/hero-fight.anim.json");
        return figure;
    }

    static GameObject Clone(string name, GameObject parent) => Find<GameObject>($"{Prefabs}{name}.tree.json").Clone(parent.Transform);

    /// <summary>
    /// A missing asset and one of another type both end here, with the path in the message.
    /// </summary>
    static T Find<T>(string path) where T : EngineObject => Assets.Find(path, typeof(T)) as T ?? throw new InvalidOperationException($"No {path}");
}

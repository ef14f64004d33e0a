/*
 * Builds a crowd of animated skeletons as a load to be drawn. The constructor sets up one camera,
 * one set of parts and one controller, then gives each figure its bones, skin and animator.
 * Parents, AddBones and PathOf must agree: the tracks name a bone by its whole path, the parts by
 * its name alone.
 */
using System;
using System.Linq;
using System.Numerics;
using Engine;

namespace Bench;

/// <summary>200 figures of 20 parts on 10 bones, each swinging in its own time.</summary>
sealed class Figures : Scene
{
    const float Unit = 100;
    /// <summary>
    /// The parent of each bone by index, -1 for the root. A parent has to stand before its
    /// children, as AddBones looks it up among the bones already made.
    /// </summary>
    static readonly int[] Parents = [-1, 0, 1, 1, 3, 1, 5, 0, 7, 0];
    /// <summary>
    /// Pixels with y downwards; AddBones flips y and divides by Unit.
    /// </summary>
    static readonly (int X, int Y)[] Offsets = [(0, 8), (0, -12), (0, -14), (-9, -5), (-5, 8), (9, -5), (5, 8), (-5, 9), (0, 11), (5, 9)];

    internal Figures(Cells cells)
    {
        var camera = new GameObject("camera").Add<Camera>();
        camera.Size = Height / 2 / Unit;
        camera.Transform.Position = new Vector3(Width / 2, -Height / 2, 0) / Unit;
        SkinPart[] parts = [.. Enumerable.Range(0, 20).Select(x => new SkinPart
        {
            Sprite = cells.Cut(19 + x, scale: 2), Bone = $"b{x / 2}", Order = x, Offset = new Vector2(3, -5) * (x % 2),
        })];
        var controller = AnimatorController.FromJson("swing", Swing());
        for (var f = 0; f < 200; f++)
        {
            var figure = new GameObject("figure");
            // Ten columns, 72 pixels apart: figure 37 stands in column 7, row 3, at (540, -252)
            // before the division.
            figure.Transform.Position = new Vector3(36 + 72 * (f % 10), -(36 + 72 * (f / 10)), 0) / Unit;
            AddBones(figure.Transform);
            figure.Add<Figure>();
            var skin = new GameObject("skin", figure.Transform).Add<FigureSkin>();
            skin.Parts = [.. parts];
            skin.Bind(figure.Transform);
            var animator = figure.Add<Animator>();
            animator.Controller = controller;
            // 37 shares no factor with 200, so the figures all start at different points: 0,
            // 0.185, 0.37 and so on.
            animator.Play("idle", f * 37 % 200 / 200f);
        }
    }

    static void AddBones(Transform figure)
    {
        var bones = new Transform[Parents.Length];
        for (var b = 0; b < bones.Length; b++)
        {
            bones[b] = new GameObject($"b{b}", Parents[b] < 0 ? figure : bones[Parents[b]]).Transform;
            bones[b].LocalPosition = new Vector3(Offsets[b].X, -Offsets[b].Y, 0) / Unit;
        }
    }

    /// <summary>Every bone turns a little further than the one before.</summary>
    static string Swing()
    {
        var tracks = Enumerable.Range(0, Parents.Length).Select(b =>
        {
            var far = 4 + 2 * b;
            return $"\"{PathOf(b)}:angle\": [[0, 0], [0.25, {-far}], [0.5, 0], [0.75, {far}], [1, 0]]";
        });
        return $$"""{ "clips": { "idle": { "length": 1, "tracks": { {{string.Join(", ", tracks)}} } } }, "states": { "idle": { "loop": true } } }""";
    }

    /// <summary>
    /// Walks up to the root: bone 4 gives b0/b1/b3/b4.
    /// </summary>
    static string PathOf(int bone) => Parents[bone] < 0 ? $"b{bone}" : $"{PathOf(Parents[bone])}/b{bone}";
}

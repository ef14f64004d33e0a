/*
 * Refresh sets each marker at its value's share of the width along its axis, then BuildMesh reads
 * those positions back as the rim of a fan.
 */
using System;
using System.Linq;
using System.Numerics;
using Engine;

/// <summary>A fan through one marker for each axis. The first axis points right; a full value lies one width from the middle.</summary>
public sealed class UIRadarChart : Graphic
{
    [Stored] public RectTransform[] points = [];
    [Stored] public float[] progress = [];

    public void SetProgress(float[] progress)
    {
        // The caller's array itself is kept, so later writes to it show at the next Refresh.
        this.progress = progress;
        Refresh();
    }

    public float[] GetProgress() => progress;

    public void Refresh()
    {
        for (var i = 0; i < points.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / points.Length);
            // Marker 1 of 4 with 0.5 in a width of 200 stands at about (0, 100); a missing value
            // counts as 0.
            points[i].LocalPosition = new Vector3(cos, sin, 0) * RectTransform.Width * progress.ElementAtOrDefault(i);
        }
        Redraw();
    }

    protected override void WhenStarted() => Refresh();

    protected override void BuildMesh(MeshBuilder mesh)
    {
        if (points.Length < 3) return;
        mesh.Corner(default, default, Color);
        foreach (var marker in points) mesh.Corner(marker.LocalPosition.AsVector2(), default, Color);
        // With 5 markers the last triangle is (0, 5, 1), which closes the fan.
        for (var k = 1; k <= points.Length; k++) mesh.Triangle(0, k, k % points.Length + 1);
    }
}

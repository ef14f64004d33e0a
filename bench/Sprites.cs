/*
 * Moves and turns a crowd of sprites in every frame. Each Mover holds its state in pixels with y
 * going down, and Step advances it and writes it to the transform of the same index, in world
 * units with y going up. All starting values derive from the index, so every run shows the same
 * motion.
 */
using System.Numerics;
using Engine;

namespace Bench;

/// <summary>10,000 sprites that all move and turn in every frame.</summary>
sealed class Sprites : Scene
{
    internal const int Count = 10_000;
    /// <summary>World renderers show 100 pixels as one unit.</summary>
    const float Unit = 100;

    readonly Mover[] movers;

    internal Sprites(Cells cells, int count = Count)
    {
        (Places, movers) = (new Transform[count], new Mover[count]);
        var camera = new GameObject("camera").Add<Camera>();
        // Half the height in units, 7.2. With the centre at (3.6, -7.2), pixel (0, 0) falls on the
        // world's origin.
        camera.Size = Height / 2 / Unit;
        camera.Transform.Position = new Vector3(Width / 2, -Height / 2, 0) / Unit;
        for (var i = 0; i < movers.Length; i++)
        {
            movers[i] = new Mover(i);
            var sprite = new GameObject("sprite").Add<SpriteRenderer>();
            sprite.Sprite = cells.Icon(i);
            Places[i] = sprite.Transform;
            Places[i].LocalScale = new Vector3(movers[i].Size, movers[i].Size, 1);
        }
        Step(0);
    }

    internal Transform[] Places { get; }

    internal override void Step(int frame)
    {
        for (var i = 0; i < movers.Length; i++)
        {
            // By reference, because Mover is a struct and a copy would lose the movement.
            ref var mover = ref movers[i];
            mover.Move();
            Places[i].LocalPosition = new Vector3(mover.Place.X, -mover.Place.Y, 0) / Unit;
            // Radians become degrees, and the sign turns because y is flipped.
            Places[i].LocalAngles = new Vector3(0, 0, mover.Angle * (-180 / System.MathF.PI));
        }
    }
}

/// <summary>What the game knows of one moving sprite; y goes down.</summary>
struct Mover(int i)
{
    /// <summary>
    /// From -100 to 99 pixels a second on each axis, divided into 60 frames.
    /// </summary>
    readonly Vector2 speed = new Vector2(i * 13 % 200 - 100, i * 29 % 200 - 100) / 60;
    readonly float spin = (i * 7 % 100 - 50) / 1000f;

    internal readonly float Size = 0.5f + i % 11 * 0.05f;
    internal Vector2 Place = new(i * 37 % Scene.Width, i * 91 % Scene.Height);
    internal float Angle;

    internal void Move()
    {
        // A step is shorter than 2 pixels, so one correction is enough: 719 + 1.5 becomes 0.5.
        Place += speed;
        if (Place.X < 0) Place.X += Scene.Width;
        else if (Place.X >= Scene.Width) Place.X -= Scene.Width;
        if (Place.Y < 0) Place.Y += Scene.Height;
        else if (Place.Y >= Scene.Height) Place.Y -= Scene.Height;
        Angle += spin;
    }
}

using System.Numerics;
using Engine;

namespace Bench;

/// <summary>10,000 sprites that all move and turn in every frame.</summary>
sealed class Sprites : Scene
{
    internal const int Count = 10_000;
    /// <summary>World renderers show 100 pixels as one unit.</summary>
    const float Unit = 100;

    readonly Transform[] sprites = new Transform[Count];
    internal readonly Mover[] Movers = new Mover[Count];

    internal Sprites(Cells cells)
    {
        var camera = new GameObject("camera").Add<Camera>();
        camera.Size = Height / 2 / Unit;
        camera.Transform.Position = new Vector3(Width / 2, -Height / 2, 0) / Unit;
        for (var i = 0; i < Count; i++)
        {
            Movers[i] = new Mover(i);
            var sprite = new GameObject("sprite").Add<SpriteRenderer>();
            sprite.Sprite = cells.Icon(i);
            sprites[i] = sprite.Transform;
            sprites[i].LocalScale = new Vector3(Movers[i].Size, Movers[i].Size, 1);
        }
        Step(0);
    }

    internal override void Step(int frame)
    {
        for (var i = 0; i < Count; i++)
        {
            ref var mover = ref Movers[i];
            mover.Move();
            sprites[i].LocalPosition = new Vector3(mover.Place.X, -mover.Place.Y, 0) / Unit;
            sprites[i].LocalAngles = new Vector3(0, 0, mover.Angle * (-180 / System.MathF.PI));
        }
    }
}

/// <summary>What the game knows of one moving sprite; y goes down.</summary>
struct Mover(int i)
{
    readonly Vector2 speed = new Vector2(i * 13 % 200 - 100, i * 29 % 200 - 100) / 60;
    readonly float spin = (i * 7 % 100 - 50) / 1000f;

    internal readonly float Size = 0.5f + i % 11 * 0.05f;
    internal Vector2 Place = new(i * 37 % Scene.Width, i * 91 % Scene.Height);
    internal float Angle;

    internal void Move()
    {
        Place += speed;
        if (Place.X < 0) Place.X += Scene.Width;
        else if (Place.X >= Scene.Width) Place.X -= Scene.Width;
        if (Place.Y < 0) Place.Y += Scene.Height;
        else if (Place.Y >= Scene.Height) Place.Y -= Scene.Height;
        Angle += spin;
    }
}

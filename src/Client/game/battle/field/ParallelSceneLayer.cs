using System.Numerics;
using Engine;

/// <summary>One layer of a scrolling scene. Its node's place and scale are set by code: the art hangs below it.</summary>
public sealed class ParallelSceneLayer : Component
{
    /// <summary>Units in a second: the nearer, the faster.</summary>
    [Stored] public int Speed = 1;

    /// <summary>Where it stands when a fight begins.</summary>
    public float Pos_X { get; set; }

    public void OnUpdate(float dt) => Transform.Position -= Vector3.UnitX * (Speed * dt);
}

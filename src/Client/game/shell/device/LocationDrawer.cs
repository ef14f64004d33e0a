using Engine;

/// <summary>Marks a place for the makers of a scene. The game needs no such marks.</summary>
public sealed class LocationDrawer : Component
{
    protected override void WhenWoken() => Destroy();
}

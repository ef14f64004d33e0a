using Engine;

/// <summary>Marks a place for the makers of a scene. The game needs no such marks.</summary>
[Spare]
public sealed class LocationDrawer : Component
{
    protected override void WhenWoken() => Destroy();
}

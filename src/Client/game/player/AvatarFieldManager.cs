using Engine;

/// <summary>The stage on which the player's own hero stands, behind the hero page.</summary>
public sealed class AvatarFieldManager : Component
{
    /// <summary>Null before the stage is set.</summary>
    public static AvatarFieldManager? Instance => null;

    /// <summary>Sets the stage and the player's own hero on it.</summary>
    public static void Initialize() { }
}

using System.Numerics;

namespace Engine;

/// <summary>
/// How particles come, fly and go; shared by all systems that show it. Lengths in design pixels, angles in degrees
/// (0 to the right, 90 up), times in seconds. Pairs are the least and the most.
/// </summary>
public sealed class ParticleEffect : ConfigAsset
{
    public Sprite? Sprite { get; set; }
    /// <summary>Of the coming, not of the particles.</summary>
    public float Duration { get; set; } = 1;
    public bool Loop { get; set; }
    public float Delay { get; set; }
    /// <summary>Particles a second.</summary>
    public float Rate { get; set; }
    /// <summary>Each a moment and a number.</summary>
    public Vector2[] Bursts { get; set; } = [];
    /// <summary>Where they come, around the middle.</summary>
    public Vector2 Area { get; set; }
    /// <summary>0: until the system is stopped.</summary>
    public Vector2 Life { get; set; } = Vector2.One;
    public Vector2 Speed { get; set; }
    public Vector2 Direction { get; set; } = new(0, 360);
    public Vector2 Gravity { get; set; }
    /// <summary>1: as the picture is drawn.</summary>
    public Vector2 Size { get; set; } = Vector2.One;
    public Vector2 Angle { get; set; }
    /// <summary>Degrees a second.</summary>
    public Vector2 Turn { get; set; }
    /// <summary>Evenly spread over the life.</summary>
    public float[] SizeOverLife { get; set; } = [];
    public Color[] ColorOverLife { get; set; } = [];
    /// <summary>They stay behind when the system moves.</summary>
    public bool InWorld { get; set; }
    /// <summary>At the same time.</summary>
    public int Most { get; set; } = 100;
}

using System;
using System.Collections.Generic;
using System.Numerics;

namespace Engine;

/// <summary>Clips, the states that play them, and the triggers that lead to states. Shared by all its animators.</summary>
public sealed class AnimatorController : Asset
{
    internal AnimatorController(string name, ClipData[] clips, StateData[] states, int first, TrackTarget[] targets, string[] paths,
        Dictionary<int, int> triggers, Sprite?[] sprites)
    {
        Name = name;
        (AllClips, States, First, Targets, Paths, Triggers, Sprites) = (clips, states, first, targets, paths, triggers, sprites);
    }

    internal ClipData[] AllClips { get; }
    internal StateData[] States { get; }
    internal int First { get; }
    /// <summary>Everything that any clip moves.</summary>
    internal TrackTarget[] Targets { get; }
    /// <summary>Where the targets are, each place once.</summary>
    internal string[] Paths { get; }
    internal Dictionary<int, int> Triggers { get; }
    /// <summary>Keys of sprite tracks hold an index into these.</summary>
    internal Sprite?[] Sprites { get; }

    /// <summary>Reads a controller file. Sprites are looked up by their full path.</summary>
    /// <exception cref="FormatException">Names the place of the fault.</exception>
    public static AnimatorController FromJson(string name, string text, Func<string, Sprite?>? sprites = null)
        => new ControllerReader(name, sprites).Read(text);

    /// <summary>0 for unknown clips.</summary>
    public float LengthOf(string clip)
    {
        foreach (var one in AllClips)
        {
            if (one.Name == clip) return (float)one.Length;
        }
        return 0;
    }

    internal int StateOf(string name)
    {
        for (var i = 0; i < States.Length; i++)
        {
            if (States[i].Name == name) return i;
        }
        return -1;
    }
}

/// <summary>What a track moves. Values from <see cref="Sprite"/> on jump from key to key.</summary>
enum TrackValue { X, Y, Z, Pos, Anchored, Angle, Rot, Scale, Size, Color, Alpha, Fill, Sprite, Active, Enabled }

readonly record struct TrackTarget(int Path, TrackValue Value);

/// <summary>The ease leads from the key before to this one.</summary>
readonly record struct TrackKey(float Time, Ease Ease, Vector4 Value);

sealed record TrackData(int Target, TrackValue Value, TrackKey[] Keys);

readonly record struct ClipEvent(double Time, string Name, string Text, int Number);

sealed record ClipData(string Name, double Length, ClipEvent[] Events, TrackData[] Tracks);

/// <summary>Next is -1 for states that stay. PutBack: what other states move and this one does not.</summary>
sealed record StateData(string Name, string Tag, ClipData? Clip, bool Loops, int Next, int[] PutBack)
{
    /// <summary>Seconds; a missing clip counts as one millisecond.</summary>
    internal double Length { get; } = Math.Max(Clip?.Length ?? 0, 0.001);
}

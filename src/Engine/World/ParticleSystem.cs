/*
 * Simulates the particles of one effect and draws each as a quad. Motion or a call of Advance cuts
 * the passing time into short steps; in each, the live particles age and move, then rate and
 * bursts add new ones. The mesh is then marked stale, and Draw builds it from what lives. Live
 * particles are the first count entries of one array, in no lasting order, since the last one
 * fills any gap. Play, Stop and Clear may also reach the systems further down the tree.
 */
using System;
using System.Numerics;
using Engine.Platform;

namespace Engine;

/// <summary>
/// Shows a <see cref="ParticleEffect"/>. Switched on it moves by itself, switched off only by <see cref="Advance"/>. A
/// design pixel is one unit on an element of an interface, a hundredth anywhere else.
/// </summary>
public sealed class ParticleSystem : WorldRenderer, IMoving
{
    /// <summary>Longer steps are taken in pieces, so that fast-forwarding looks like waiting.</summary>
    const float LongestStep = 0.05f;

    Particle[] particles = [];
    int count;
    // What keeps coming is given room for all that it has covered and needed so far: the items of the picture then stay as they are.
    Vector2 low, high;
    /// <summary>
    /// Quads set aside for a looping effect, a power of two above count: 8 live ones ask for 16. It
    /// never shrinks.
    /// </summary>
    int room;
    /// <summary>
    /// Seconds since play began, the delay included.
    /// </summary>
    double time;
    /// <summary>
    /// The part of a particle that the rate has earned but not yet released, carried from step to
    /// step.
    /// </summary>
    float owed;
    bool playing;
    /// <summary>
    /// Must not be 0, or the shifts in Any would yield 0 for ever.
    /// </summary>
    uint random = 2463534242;

    /// <summary>
    /// Place and Way are in world units when the effect is InWorld, otherwise in the object's own.
    /// A Life of 0 has no end.
    /// </summary>
    struct Particle
    {
        internal Vector2 Place, Way;
        internal float Age, Life, Size, Angle, Turn;
    }

    public ParticleEffect? Effect
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Begin(PlaysOnEnable);
        }
    }

    public bool PlaysOnEnable { get; set; } = true;
    /// <summary>Off: no new ones, those that live go on.</summary>
    public bool Emits { get; set; } = true;
    public float Speed { get; set; } = 1;
    public bool HasLive => count > 0;

    bool IMoving.Moves { get; set; }

    float Unit => Transform is RectTransform ? 1 : 1 / PixelsPerUnit;

    /// <summary>Moved by hand, too.</summary>
    internal override bool Shows => true;

    public void Play(bool below = true) => Spread(Transform, below, x => x.PlayHere());

    /// <summary>Those that live go on to their end.</summary>
    public void Stop(bool below = true) => Spread(Transform, below, x => x.StopHere());

    public void Clear(bool below = true) => Spread(Transform, below, x => x.Remove(0));

    /// <summary>Moves this system alone, by scaled time of the caller's own.</summary>
    public void Advance(float seconds)
    {
        if (Effect is null || !GameObject.ActiveInTree || (!playing && count == 0)) return;
        // With LongestStep 0.05, 0.12 seconds become steps of 0.05, 0.05 and 0.02. A Speed of 0
        // takes none.
        for (var left = seconds * Speed; left > 0; left -= LongestStep) Step(Effect, Math.Min(left, LongestStep));
        MarkStale(Stale.Mesh);
    }

    /// <summary>No particle lives longer than this from now on.</summary>
    public void LimitLife(float seconds)
    {
        foreach (ref var one in particles.AsSpan(0, count))
        {
            // At Age 2 and Life 5, a limit of 1 second makes Life 3; endless ones get an end here
            // too.
            if (one.Life == 0 || one.Life - one.Age > seconds) one.Life = one.Age + seconds;
        }
        // Drops none, only marks the mesh stale.
        Remove(count);
    }

    bool IMoving.Move()
    {
        if (!IsOn) return false;
        Advance(Clock.Delta);
        return playing || count > 0;
    }

    /// <summary>
    /// Either change clears the live particles.
    /// </summary>
    internal override void ActivityChanged(bool active) => Begin(active && PlaysOnEnable);

    internal override void Switched(bool on)
    {
        if (on) Motion.Add(this);
    }

    /// <summary>
    /// Copies settings only; the live particles and the clock stay with the source.
    /// </summary>
    internal override void CopyFrom(Component source, Copies copies)
    {
        base.CopyFrom(source, copies);
        var other = (ParticleSystem)source;
        (Effect, PlaysOnEnable, Emits, Speed) = (other.Effect, other.PlaysOnEnable, other.Emits, other.Speed);
    }

    internal override void Draw(MeshBuilder mesh)
    {
        if (Effect is not { } effect || (Icon ?? effect.Sprite) is not { } sprite) return;
        if (count >= room) room = (int)BitOperations.RoundUpToPowerOf2((uint)count + 1);
        // Only here is the number of quads held steady while particles come and go.
        var keepsRoom = playing && effect is { Loop: true, InWorld: false };
        mesh.Use(sprite.Texture);
        var corners = mesh.Quads(keepsRoom ? room : count);
        var half = sprite.Size * (Unit / 2);
        // Starting from the earlier bounds, they can only grow.
        Vector2 upperLeft = sprite.UvTopLeft, lowerRight = sprite.UvBottomRight, from = low, to = high;
        for (var i = 0; i < count; i++, corners = corners[4..])
        {
            ref readonly var one = ref particles[i];
            // Endless particles stay at 0 and so keep the first size and color of the lists.
            var way = one.Life > 0 ? one.Age / one.Life : 0;
            var size = one.Size * OverLife(effect.SizeOverLife, way);
            var (sin, cos) = MathF.SinCos(one.Angle * MathF.PI / 180);
            Vector2 right = new Vector2(cos, sin) * half.X * size, up = new Vector2(-sin, cos) * half.Y * size;
            // The mesh is in the object's units, so world places are brought back at each drawing,
            // which keeps them still while the object moves.
            var place = effect.InWorld ? Flat(Transform.ToLocal(new Vector3(one.Place, Transform.Position.Z))) : one.Place;
            var color = ColorAt(effect.ColorOverLife, way).Packed;
            corners[0] = new Vertex(place - right - up, new Vector2(upperLeft.X, lowerRight.Y), color);
            corners[1] = new Vertex(place - right + up, upperLeft, color);
            corners[2] = new Vertex(place + right + up, new Vector2(lowerRight.X, upperLeft.Y), color);
            corners[3] = new Vertex(place + right - up, lowerRight, color);
            // Half the width and height of the upright box round the turned quad.
            var reach = Vector2.Abs(right) + Vector2.Abs(up);
            (from, to) = (Vector2.MinNative(from, place - reach), Vector2.MaxNative(to, place + reach));
        }
        if (!keepsRoom) return;
        corners.Clear(); // what is to spare has no area
        // Once outgrown, the bounds gain a quarter of their extent on each side, 0 to 8 becoming
        // -2 to 10, so that small growth does not change them again.
        if (from != low || to != high) (low, high) = (from - (to - from) / 4, to + (to - from) / 4);
        mesh.Bounds = (low, high);
    }

    static void Spread(Transform place, bool below, Action<ParticleSystem> act)
    {
        if (place.GameObject.Get<ParticleSystem>() is { } here) act(here);
        if (!below) return;
        for (var i = 0; i < place.ChildCount; i++) Spread(place.Child(i), below, act);
    }

    void Begin(bool plays)
    {
        Remove(0);
        // Cleared first, as PlayHere leaves a looping effect that is already playing alone.
        playing = false;
        if (plays) PlayHere();
    }

    void PlayHere()
    {
        // An effect that does not loop starts its clock again, while its live particles go on.
        if (Effect is null || !GameObject.ActiveInTree || (playing && Effect.Loop)) return;
        (playing, time, owed) = (true, 0, 0);
        if (IsOn) Motion.Add(this);
    }

    void StopHere()
    {
        playing = false;
        // Endless particles would never go by themselves. Going backwards, the one moved into the
        // gap has already been checked.
        for (var i = count - 1; i >= 0; i--)
        {
            if (particles[i].Life == 0) particles[i] = particles[--count];
        }
        MarkStale(Stale.Mesh);
    }

    void Remove(int left)
    {
        count = left;
        MarkStale(Stale.Mesh);
    }

    void Step(ParticleEffect effect, float seconds)
    {
        var pull = effect.Gravity * Unit * seconds;
        // Backwards, so that the last particle, moved into a gap, has already had this step and
        // does not get it twice.
        for (var i = count - 1; i >= 0; i--)
        {
            ref var one = ref particles[i];
            one.Age += seconds;
            if (one.Life > 0 && one.Age >= one.Life)
            {
                particles[i] = particles[--count];
                continue;
            }
            one.Way += pull;
            one.Place += one.Way * seconds;
            one.Angle += one.Turn * seconds;
        }
        // After the moving, so new particles are first shown where they came, at age 0.
        if (playing) Emit(effect, seconds);
    }

    void Emit(ParticleEffect effect, float seconds)
    {
        // From and to bound this step without the delay; both are negative while it still waits.
        var from = time - effect.Delay;
        time += seconds;
        var to = time - effect.Delay;
        if (to < 0) return;
        // Keeps the division by length in EmitBurst from meeting 0.
        var length = Math.Max(effect.Duration, 0.001f);
        // No backlog gathers while switched off, though time runs on.
        if (!Emits) owed = 0;
        else
        {
            // Only time after the delay and, without a loop, within the duration counts. At Rate
            // 30 a step of 0.05 earns 1.5: one comes now, 0.5 waits.
            owed += effect.Rate * (float)(Math.Min(to, effect.Loop ? to : length) - Math.Max(from, 0));
            for (; owed >= 1; owed--) Add(effect);
            foreach (var burst in effect.Bursts) EmitBurst(effect, burst, from, to, length);
        }
        if (!effect.Loop && to >= length) playing = false;
    }

    void EmitBurst(ParticleEffect effect, Vector2 burst, double from, double to, float length)
    {
        // The latest pass whose burst is due. For a burst at 0.2, length 1 and a step from 2.17 to
        // 2.22, pass is 2 and moment 2.2, so it fires.
        var pass = effect.Loop ? Math.Max(0, Math.Floor((to - burst.X) / length)) : 0;
        var moment = pass * length + burst.X;
        // A moment equal to from belonged to the step before, but one at 0 must still fire in the
        // first.
        if (moment > to || moment < from || (moment == from && from > 0)) return;
        for (var i = 0; i < (int)burst.Y; i++) Add(effect);
    }

    void Add(ParticleEffect effect)
    {
        // What finds no place is dropped, not made up for later.
        if (count >= effect.Most) return;
        // With Most 100 the array grows 8, 16, 32, 64, 100.
        if (count == particles.Length) Array.Resize(ref particles, Math.Clamp(count * 2, 8, Math.Max(effect.Most, 8)));
        var unit = Unit;
        var place = new Vector2(Any(-0.5f, 0.5f) * effect.Area.X, Any(-0.5f, 0.5f) * effect.Area.Y) * unit;
        var (sin, cos) = MathF.SinCos(Any(effect.Direction) * MathF.PI / 180);
        var way = new Vector2(cos, sin) * Any(effect.Speed) * unit;
        if (effect.InWorld)
        {
            place = Flat(Transform.ToWorld(new Vector3(place, 0)));
            // Turned and scaled with the object, but not shifted by its position.
            way = Flat(Vector3.TransformNormal(new Vector3(way, 0), Transform.World));
        }
        particles[count++] = new Particle
        {
            Place = place,
            Way = way,
            Life = Any(effect.Life),
            Size = Any(effect.Size),
            Angle = Any(effect.Angle),
            Turn = Any(effect.Turn),
        };
    }

    float Any(Vector2 range) => range.X == range.Y ? range.X : Any(range.X, range.Y);

    /// <summary>A source of its own: effects must not disturb what game code draws from a seeded one.</summary>
    float Any(float from, float to)
    {
        // An xorshift generator; each call changes the state, so the order of calls decides what
        // every particle gets.
        random ^= random << 13;
        random ^= random >> 17;
        random ^= random << 5;
        return from + (to - from) * (random / (float)uint.MaxValue);
    }

    static Vector2 Flat(Vector3 place) => new(place.X, place.Y);

    static float OverLife(float[] values, float way)
    {
        if (values.Length == 0) return 1;
        var (index, rest) = Between(values.Length, way);
        // At the last value rest is 0, so index + 1 stays inside the array.
        return rest == 0 ? values[index] : values[index] + (values[index + 1] - values[index]) * rest;
    }

    static Color ColorAt(Color[] colors, float way)
    {
        if (colors.Length == 0) return Color.White;
        var (index, rest) = Between(colors.Length, way);
        if (rest == 0) return colors[index];
        Color a = colors[index], b = colors[index + 1];
        return new Color(a.R + (b.R - a.R) * rest, a.G + (b.G - a.G) * rest, a.B + (b.B - a.B) * rest, a.A + (b.A - a.A) * rest);
    }

    /// <summary>
    /// Count must be at least 1. With 3 values, way 0.75 gives 1.5, so index 1 and 0.5 beyond; way
    /// 1 gives index 2 and 0.
    /// </summary>
    static (int Index, float Beyond) Between(int count, float way)
    {
        var at = Math.Clamp(way, 0, 1) * (count - 1);
        var index = Math.Min((int)at, count - 1);
        return (index, index == count - 1 ? 0 : at - index);
    }
}

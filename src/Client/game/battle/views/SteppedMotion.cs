using System.Collections.Generic;
using Engine;

/// <summary>The animators and particles of an object, taken from the engine: they keep pace at double speed and stand still in a pause.</summary>
sealed class SteppedMotion
{
    readonly List<Animator> _animators = [];
    readonly List<ParticleSystem> _particles = [];

    public SteppedMotion(GameObject root)
    {
        root.GetAllBelow(_animators, inactive: true);
        root.GetAllBelow(_particles, inactive: true);
        foreach (var animator in _animators) animator.Enabled = false;
        foreach (var system in _particles) system.Enabled = false;
    }

    public void Advance(float dt)
    {
        foreach (var animator in _animators) animator.Advance(dt);
        foreach (var system in _particles) system.Advance(dt);
    }
}

using System;

namespace Engine;

public sealed class ParticleSystem : WorldRenderer
{
    public bool PlaysOnEnable { get; set; } = true;
    public bool Emits { get; set; } = true;
    public float Speed { get; set; } = 1;
    public bool HasLive => throw new NotImplementedException();

    public void Play(bool below = true) => throw new NotImplementedException();
    public void Stop(bool below = true) => throw new NotImplementedException();
    public void Clear(bool below = true) => throw new NotImplementedException();
    public void Advance(float seconds) => throw new NotImplementedException();

    internal override void Draw(MeshBuilder mesh) { }
}

namespace Engine;

/// <summary>Something that takes time: a routine, a tween, a load, a web call. Routines can wait for it.</summary>
public abstract class Pending
{
    public bool Done { get; internal set; }
    public virtual float Progress => Done ? 1 : 0;
}

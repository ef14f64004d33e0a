namespace Engine;

/// <summary>Something that takes time: a routine, a tween, a load, a web call. Routines can wait for it.</summary>
public abstract class Pending
{
    /// <summary>How often anything was done; tells waiting routines when to look.</summary>
    internal static int Finished { get; private set; }

    public bool Done
    {
        get;
        internal set
        {
            if (value && !field) Finished++;
            field = value;
        }
    }

    public virtual float Progress => Done ? 1 : 0;
}

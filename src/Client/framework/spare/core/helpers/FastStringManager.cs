using System.Text;
using Corvel;

/// <summary>One text builder for everybody on the main thread.</summary>
public static class FastStringManager
{
    static FastStringManager() => FreshStart.Join(() => Instance.Clear());

    public static StringBuilder Instance { get; } = new(512);
}

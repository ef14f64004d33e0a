using Corvel;

/// <summary>Knows where something waits for the player.</summary>
public sealed class RedDotManager : Singleton<RedDotManager>
{
    public void Clear() { }
}

/// <summary>The one way in which the game makes sound.</summary>
public sealed class SoundManager
{
    public static SoundManager Instance { get; } = new();

    public void PlaySound(string audio_name, bool loop, float volume, float delay) { }
}

/// <summary>An effect with its sound, some time into a boss's skill.</summary>
public sealed class BountyPlayAttackSkill(int skill_effect, int delay_time, string sound)
{
    internal int Effect => skill_effect;
    internal string Sound => sound;
    /// <summary>In seconds; the table counts hundredths.</summary>
    internal float Delay => delay_time / 100f;
}

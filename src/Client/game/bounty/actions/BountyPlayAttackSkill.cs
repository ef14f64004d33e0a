using Corvel;

/// <summary>An effect with its sound, some time into a boss's skill.</summary>
public sealed class BountyPlayAttackSkill(int skill_effect, int delay_time, string sound)
{
    float _time;
    bool _play;

    internal int Effect => skill_effect;
    internal string Sound => sound;
    /// <summary>In seconds; the table counts hundredths.</summary>
    internal float Delay => delay_time / 100f;

    public void UpdateSkill(FightUnit? fight_unit, float delta_time)
    {
        if (_play || (_time += delta_time) < Delay) return;
        _play = true;
        fight_unit?.PlayEffect(Effect, fight_unit);
        if (Sound != "") SoundManager.Instance.PlaySound(Sound, false, 1, 0);
    }
}

/// <summary>A buff that a unit has, and how long it lasts. What it does is in the report's numbers already.</summary>
public sealed class FightBuff
{
    public FightBuff(FightBuffConfig config) => Update(config);

    public FightBuffConfig Config { get; private set; } = null!;
    public int Left_Rounds { get; private set; }
    public bool Is_Valid_Forever { get; private set; }

    public void Update(FightBuffConfig config) => (Config, Left_Rounds, Is_Valid_Forever) = (config, config.valid_rounds, config.valid_rounds < 0);

    /// <summary>True when it has run out.</summary>
    public bool ReduceRound() => !Is_Valid_Forever && --Left_Rounds < 1;
}

/// <summary>What the result dialog opens with: the fight, and how its replay ended.</summary>
public sealed record FightResultParam(FightParam param, int is_skip)
{
    public const int PLAYED = 0, SKIPPED = 1, NO_WAVES = 2;
}

using Corvel;
using ServerCommon;

namespace Server.Fights;

/// <summary>Changes one attribute for some rounds. The round in which it is cast is the first of them.</summary>
/// <param name="Row">Of cfg_fight_buff: its sign on the bar, whether it helps or harms, and how long it lasts.</param>
/// <param name="Hundredths">Of speed, attack or defence. For a rate they are points.</param>
public sealed record Buff(int Row, GameProperty Property, double Hundredths)
{
    readonly FightBuffRow _row = FightBuffRow.Get(Row);

    /// <summary>Below 0: until the end of the fight.</summary>
    public int Rounds => _row.valid_rounds;

    public bool Harms => _row.sign == FightBuffRow.HARMFUL;

    public long Change(int own) => (long)((Harms ? -Hundredths : Hundredths) * (Property <= GameProperty.DEFENSE ? own : GameConst.PROPERTY_SCALE) / 100);
}

[Table("cfg_fight_buff")]
sealed class FightBuffRow : Row<FightBuffRow>
{
    public const int HARMFUL = 2;

    [Col(0)] public int id { get; set; }
    [Col(1)] public int sign { get; set; }
    [Col(2)] public int valid_rounds { get; set; }
}

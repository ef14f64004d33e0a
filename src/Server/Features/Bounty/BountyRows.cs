using System.Collections.Generic;
using System.Linq;
using Corvel;
using Server.Fights;
using ServerCommon;
using Vantrel;

namespace Server;

[Table("Bounty/cfg_bounty_boss")]
public sealed class BountyBossRow : Row<BountyBossRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public string name { get; set; } = "";
    [Col(5)] public string unlock_id { get; set; } = "";
    [Col(6)] public int level { get; set; }

    public List<Goal> Goals => field ??= [.. unlock_id.Split('#').Select(BountyUnlockRow.Find).OfType<BountyUnlockRow>().Select(x => Conditions.GoalOf(x.id, x.check_type, x.param))];

    /// <summary>The one that a request names.</summary>
    public static BountyBossRow Named(Form form) => Find(form.Int("boss_id")) ?? throw new ResultCodeException(ResultCode.BountyBossInvaild);
}

[Table("Bounty/cfg_bounty_unlock")]
sealed class BountyUnlockRow : Row<BountyUnlockRow>
{
    [Col(0)] public int id { get; set; }
    [Col(1)] public CheckConditionType check_type { get; set; }
    [Col(2)] public string param { get; set; } = "";
}

[Table("Bounty/cfg_bounty_boss_attr")]
public sealed class BountyBossAttrRow : Row<BountyBossAttrRow>
{
    /// <summary>Seconds in which one hunter of the ordinary rate would fell a boss alone.</summary>
    const double TOUGHNESS = 360;

    /// <summary>In thousands.</summary>
    [Col(2)] public int hp { get; set; }
    [Col(4)] public int defense { get; set; }
    [Col(7)] public int dodge { get; set; }

    public double Health => hp * 1000.0;

    /// <summary>A hunter's damage in a second. It is bounded, so that nobody is useless and nobody hunts alone.</summary>
    public double RateOf(Fighter hero) => double.Clamp(MeanTurnOf(hero), Health / TOUGHNESS / 2, Health / TOUGHNESS * 2);

    public double MeanTurnOf(Fighter hero)
    {
        var boss = new Fighter(FightUnitType.BOUNTY_BOSS, 0, new Dictionary<GameProperty, int> { [GameProperty.DEFENSE] = defense, [GameProperty.DODGE] = dodge });
        return Blow.MeanTurn(new(0, hero, true), new(1, boss, false));
    }
}

[Table("Bounty/cfg_bounty_boss_reward")]
sealed class BountyRewardRow : Row<BountyRewardRow>
{
    [Col(1)] public int boss_id { get; set; }
    [Col(2)] public int rank { get; set; }
    [Col(3)] public string reward { get; set; } = "";

    /// <summary>A boss's last row also serves all ranks behind it.</summary>
    public static BountyRewardRow For(int boss_id, int rank) => All.FirstOrDefault(x => x.boss_id == boss_id && x.rank >= rank) ?? All.Last(x => x.boss_id == boss_id);
}

[Table("Bounty/cfg_bounty_challenge_cost")]
sealed class BountyChallengeCostRow : Row<BountyChallengeCostRow>
{
    [Col(1)] public string cost_thing { get; set; } = "";
}

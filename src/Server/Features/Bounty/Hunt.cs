using System.Collections.Generic;
using System.Linq;
using System.Text.Json.Serialization;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>One hunt of a boss. Nothing in it moves: health, ranking and end follow from its hunters and the clock.</summary>
sealed partial class Hunt
{
    const int SLEEP_SECONDS = 600, SHOWN_TOWNSFOLK = 3;
    /// <summary>The poll that says "finished" never reaches the bar, so those before it must show it empty.</summary>
    const int LYING_SECONDS = 3;

    public int Boss { get; init; }
    public int Start { get; init; }
    public double Health { get; init; }
    public List<Hunter> Hunters { get; init; } = [];
    /// <summary>As things stand: it moves with every hunter who comes, goes or doubles.</summary>
    public int End { get; set; }
    public bool Is_Won { get; set; }
    /// <summary>Somebody has paid to cut the sleep after it short.</summary>
    public bool Is_Woken { get; set; }

    [JsonIgnore] public bool Is_Over => Clock.Now >= End;
    [JsonIgnore] public int Sleep_End => End + SLEEP_SECONDS;
    [JsonIgnore] public bool Boss_Sleeps => Is_Over && Is_Won && !Is_Woken && Clock.Now < Sleep_End;
    [JsonIgnore] public bool Began_Today => Clock.DayOf(Start) == Clock.Today;

    /// <summary>The real players who share in the result.</summary>
    [JsonIgnore] public IEnumerable<Hunter> Players => Hunters.Where(x => !x.Is_Townsfolk && !x.Is_Out);

    int Moment => int.Clamp(Clock.Now, Start, End);

    public Hunter? Find(Player player) => Players.FirstOrDefault(x => x.Id == player.Id);

    public int Fighting(long guild) => Is_Over ? 0 : Hunters.Count(x => x.Guild == guild && x.Is_Fighting && x.Arrival <= Clock.Now);

    public MsgBountyBossFightData Snapshot(Hunter viewer)
    {
        var guilds = Ranking();
        var (dealt, own) = (guilds.Sum(x => x.Damage), guilds.FindIndex(x => x.First.Guild == viewer.Guild));
        return new()
        {
            boss_hp_percent = Is_Over && Is_Won ? 0 : (float)(1 - dealt / Health),
            fight_end_time = Start + BountyRules.HUNT_SECONDS,
            finish = Clock.Now >= End + (Is_Won ? LYING_SECONDS : 0) ? 1 : 0,
            guild_damage_list = guilds.ConvertAll(x => new MsgBountyGuildDamage
            {
                guild_id = Thing.Text(x.First.Guild),
                guild_name = x.First.Guild_Name,
                damage_percent = Share(x.Damage),
                guild_fight_player_num = x.Count,
            }),
            bounty_guild_data = new() { guild_rank = own + 1, damage_percent = own < 0 ? 0 : Share(guilds[own].Damage) },
            fight_player_list = [.. ShownTo(viewer).Select(x => x.Message)],
        };

        // the last second deals more than was left
        float Share(double damage) => (float)(damage / double.Max(Health, dealt));
    }

    public MsgBountyFightFinishData Result(Hunter viewer)
    {
        var last = Snapshot(viewer);
        last.finish = Is_Over ? 1 : 0;
        last.fight_player_list.Clear();
        return new()
        {
            boss_id = Boss,
            finish = Is_Over,
            have_record = true,
            finish_state = (int)(!Is_Over ? BountyBossFinishState.Error : Is_Won ? BountyBossFinishState.Win : BountyBossFinishState.Lose),
            can_get_reward = Pays(viewer) ? 1 : 0,
            finish_time = Is_Over ? End : 0,
            rank = last.bounty_guild_data!.guild_rank,
            msg_bounty_boss_fight_data = last,
        };
    }

    /// <summary>Once it is won, whoever had a part in it.</summary>
    public bool Pays(Hunter hunter) => Is_Over && Is_Won && hunter.Has_Hunted;

    void Foresee()
    {
        End = Start;
        do Is_Won = Hunters.Sum(x => x.DamageAt(End + 1)) >= Health;
        while (++End < Start + BountyRules.HUNT_SECONDS && !Is_Won);
    }

    /// <summary>Of equal ones, the guild that came first is ahead.</summary>
    List<(Hunter First, int Count, double Damage)> Ranking()
    {
        var moment = Moment;
        return [.. Hunters.Where(x => x.Arrival <= moment).GroupBy(x => x.Guild)
            .Select(guild => (First: guild.First(), Count: guild.Count(), Damage: guild.Sum(x => x.DamageAt(moment)))).OrderByDescending(x => x.Damage)];
    }

    /// <summary>The townsfolk are chosen before they come, or the field, from which nobody goes, would fill with them.</summary>
    IEnumerable<Hunter> ShownTo(Hunter viewer)
    {
        var townsfolk = Hunters.Where(x => x.Is_Townsfolk).OrderBy(x => x.Guild != viewer.Guild).ThenBy(x => x.Arrival).Take(SHOWN_TOWNSFOLK);
        return Players.Where(x => x != viewer).Concat(townsfolk.Where(x => x.Arrival <= Moment)).Prepend(viewer);
    }
}

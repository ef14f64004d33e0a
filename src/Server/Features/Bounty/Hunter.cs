using System.Collections.Generic;
using System.Linq;
using System.Text.Json.Serialization;
using Corvel;
using ProtobufLibrary;
using Server.Fights;
using ServerCommon;

namespace Server;

/// <summary>A span of time in which a hunter deals so much damage in each second.</summary>
sealed record Stint(int From, int Until, double Rate);

/// <summary>Somebody in a hunt, as he was when he entered it.</summary>
sealed class Hunter
{
    const int STILL = int.MaxValue;
    /// <summary>Who leaves sooner has had no part in the hunt.</summary>
    const int LEAST_SECONDS = 10;

    public long Id { get; init; }
    public string Name { get; init; } = "";
    public bool Is_Townsfolk { get; init; }
    public long Guild { get; init; }
    public string Guild_Name { get; init; } = "";
    /// <summary>His figure for the field, packed.</summary>
    public string Unit { get; init; } = "";
    public double Rate { get; init; }
    public List<Stint> Stints { get; init; } = [];
    public bool Is_Doubled { get; set; }
    /// <summary>He has lost his guild: his damage stays with it, and he has no part in the result.</summary>
    public bool Is_Out { get; set; }

    [JsonIgnore] public int Arrival => Stints[0].From;
    [JsonIgnore] public bool Is_Fighting => Stints[^1].Until == STILL;
    [JsonIgnore] public bool Has_Hunted => Is_Fighting || Stints.Sum(x => x.Until - x.From) >= LEAST_SECONDS;

    [JsonIgnore]
    public MsgFightPlayerData Message =>
        field ??= new() { uid = Thing.Text(Id), name = Name, guild_id = Thing.Text(Guild), fight_unit = ProtobufHelper.FromBase64String<MsgFightUnit>(Unit) };

    public static Fighter HeroOf(Player player) => Fighting.SideOf(player).Fighters.First(x => x.Kind == FightUnitType.HERO);

    public static Hunter Of(Player player, Guild guild, double rate, int arrival) => new()
    {
        Id = player.Id,
        Name = player.Name,
        Is_Townsfolk = player.IsTownsfolk,
        Guild = guild.Id,
        Guild_Name = guild.Name,
        Unit = ProtobufHelper.ToBase64String(new Combatant(0, HeroOf(player) with { Kind = FightUnitType.BOUNTY_FIGHT_PLAYER }, true).ToMessage(0)),
        Rate = rate,
        Stints = [new(arrival, STILL, rate)],
    };

    public double DamageAt(int time)
    {
        var damage = 0.0;
        foreach (var stint in Stints) damage += int.Max(0, int.Min(time, stint.Until) - stint.From) * stint.Rate;
        return damage;
    }

    public void Stop()
    {
        if (Is_Fighting) Stints[^1] = Stints[^1] with { Until = Clock.Now };
    }

    public void Resume()
    {
        if (!Is_Fighting) Stints.Add(new(Clock.Now, STILL, Is_Doubled ? 2 * Rate : Rate));
    }

    public void Double()
    {
        Stop();
        Is_Doubled = true;
        Resume();
    }
}

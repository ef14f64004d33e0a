/*
 * Turns the state of the partners into the hero's bonus. Strengthen fills the share from three
 * sources: the book, to which each joined partner adds by his stars, the common level, and the
 * passive skills of the helpers. BookOf runs the book part alone on a fresh share, for display.
 */
using System;
using System.Linq;
using ServerCommon;

namespace Server;

/// <summary>What book, level and helpers add to the hero. Rounded down where the client does it, in single precision.</summary>
static class PartnerStrength
{
    [Strengthens(PropertyAddSystem.Partner)]
    static void Strengthen(Player player, Share share)
    {
        if (!player.Has(FunctionType.PARTNER)) return;
        var state = player.State<PartnerState>();
        AddBook(share, state);
        if (PartnerLevelRow.Find(state.Level) is { } level) AddPercents(share, level.attack_percent, level.defense_percent, level.hp_percent);
        AddHelpers(share, state);
    }

    public static Share BookOf(PartnerState state) => AddBook(new(), state);

    static Share AddBook(Share share, PartnerState state)
    {
        foreach (var (row, stars) in state.Joined()) AddBook(share, row, PartnerBookRateRow.Find(stars)?.rate ?? 100);
        return share;
    }

    static void AddBook(Share share, PartnerRow row, int rate)
    {
        share.Add(Rated(row.picture_add_speed), Rated(row.picture_add_hp), Rated(row.picture_add_atk), Rated(row.picture_add_def));
        AddPercents(share, Rated(row.picture_add_atk_percent), Rated(row.picture_add_def_percent), Rated(row.picture_add_hp_percent));

        // Each value is rounded by itself before it is added: a rate of 150 on 7 gives 10.5, so 10
        // is added.
        int Rated(int value) => (int)MathF.Floor(rate / 100f * value);
    }

    static void AddHelpers(Share share, PartnerState state)
    {
        // Ids without a row add nothing, and skills that are locked or have no passive row drop
        // out.
        var passives = state.Helpers.SelectMany(id => PartnerRow.Find(id)?.SkillsAt(state.StarsOf(id)) ?? [])
            .Select(x => PassiveSkillRow.Find(x.id)).OfType<PassiveSkillRow>().ToList();
        if (passives is not [var first, ..]) return;
        // The keys of the first passive serve for all of them, so the rows must carry the same
        // properties. The sum is scaled and rounded once, not for each helper.
        foreach (var property in first.Values.Keys) share.Add(property, Quarter(passives.Sum(x => x.Values[property])));
        foreach (var property in first.Percents.Keys) share.AddPercent(property, Quarter(passives.Sum(x => x.Percents[property])));

        static int Quarter(int sum) => (int)MathF.Floor(sum * GameConst.PARTNER_PASSIVE_ADD_SCALE);
    }

    static void AddPercents(Share share, int attack, int defense, int hp)
    {
        share.AddPercent(GameProperty.ATTACK, attack);
        share.AddPercent(GameProperty.DEFENSE, defense);
        share.AddPercent(GameProperty.HP, hp);
    }
}

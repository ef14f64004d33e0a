/*
 * Runs the goddess's progress: chains are broken one after another, then stars are lit, and a full
 * set of stars lets her awaken to the next rank with none lit. The request handlers load the
 * shared GoddessState through Present, check their conditions, spend, and only then change it;
 * most answer with the whole state from Describe. Watch pushes a notice when a star becomes due,
 * and Star_Told keeps it and Describe from announcing the same star twice. Strengthen and Arm
 * carry the result into the player's strength and his team, while Grow builds a state to fit a
 * given age.
 */
using System.Linq;
using Corvel;
using ProtobufLibrary;
using Server.Fights;
using ServerCommon;
using Vantrel;

namespace Server;

/// <summary>The goddess: five chains that each free a skill, then five ranks of five stars.</summary>
static class Goddess
{
    public static ResultCodeException Refusal([TextKey] string why) => new(ResultCode.Reject, why);

    /// <summary>Never refused: the client's fight power waits for it.</summary>
    [Answers(ServerApi.SERVER_API_GODDESS_PULL_DATA)]
    static MsgGoddess Describe(Player player)
    {
        var goddess = GoddessState.Present(player);
        // Burst is read before it is cleared, so a finished chain is reported in one answer only.
        // Star_Told is set anew because this answer itself tells whether a star is due, and Watch
        // then need not push it.
        var has_burst = goddess.Burst;
        (goddess.Burst, goddess.Star_Told) = (false, IsStarDue(player, goddess));
        return new()
        {
            unseal_progress = goddess.Chains,
            unseal_finish_time = goddess.Due,
            is_unseal_finish = has_burst ? 1 : 0,
            is_unsealed = goddess.NextChain() is null ? 1 : 0,
            godhood = goddess.Godhood,
            god_power = goddess.Stars,
            can_upgrade_power = goddess.Star_Told ? 1 : 0,
            god_skills_data = string.Join('|', goddess.Skills.Select(x => $"{Thing.Text(x.Key)}#{Thing.Text(x.Value)}")),
            current_use_skill = goddess.Worn,
        };
    }

    [Answers(ServerApi.SERVER_API_GODDESS_UNSEAL, Needs = FunctionType.GODDESS)]
    static MsgGoddess Unseal(Player player)
    {
        var goddess = GoddessState.Present(player);
        // Due is 0 while no chain runs, so only one can be under way at a time.
        if (goddess.Due != 0) throw Refusal("GODDESS_CHAIN_RUNS");
        var chain = goddess.NextChain() ?? throw Refusal("GODDESS_CHAINS_GONE");
        if (Tale.Passed(player) < chain.require_pass_chapter) throw Refusal("GODDESS_CHAIN_NEEDS_TALE");
        player.Spend(MoneyType.GoddessFlyStone, chain.consume_stone_count);
        // Only the end time is set here; the chain does not count as broken yet.
        goddess.Due = Clock.Now + chain.unseal_time;
        return Describe(player);
    }

    [Answers(ServerApi.SERVER_API_GODDESS_AWAKING_GODDESSHOOD, Needs = FunctionType.GODDESS)]
    static MsgGoddess Awaken(Player player)
    {
        var goddess = GoddessState.Present(player);
        if (goddess.NextChain() is not null) throw Refusal("GODDESS_STILL_CHAINED");
        if (goddess.NextStar() is not null) throw Refusal("GODDESS_STARS_NOT_FULL");
        // No row for the next rank means that she has reached the highest. Otherwise rank 2 with
        // all its stars becomes rank 3 with 0 stars.
        var rank = GodhoodRow.Find(goddess.Godhood + 1) ?? throw Refusal("UI_GODDESS_COMPLETE");
        player.Spend(MoneyType.GoddessGodhoodFragment, rank.consume_fragment_count);
        (goddess.Godhood, goddess.Stars) = (goddess.Godhood + 1, 0);
        player.Give(rank.reward, ReasonId.GODDESS_AWAKING_GOODHOOD_REWARD);
        return Describe(player);
    }

    /// <summary>Always a message: without one the client opens no dialog.</summary>
    [Answers(ServerApi.SERVER_API_GODDESS_PULL_GODPOWER_TASK_DATA)]
    static MsgGoddessGodpowerTask PullConditions(Player player)
    {
        var goddess = GoddessState.Present(player);
        // With no star left to light the list is empty, not null.
        return new() { datas = Tale.Records(player, goddess, goddess.NextStar()?.Goals ?? []) };
    }

    [Answers(ServerApi.SERVER_API_GODDESS_ACTIVE_GODPOWER, Needs = FunctionType.GODDESS)]
    static MsgGoddess LightStar(Player player)
    {
        var goddess = GoddessState.Present(player);
        var star = goddess.NextStar() ?? throw Refusal("GODDESS_NO_STAR");
        if (!IsStarDue(player, goddess)) throw Refusal("GODDESS_GODPOWER_ACTIVE_REQUIRE_CONDITION");
        player.Spend(MoneyType.GoddessFlyStone, star.consume_fly_stone);
        // Raised before Describe, so the answer and Star_Told already speak of the following star.
        goddess.Stars++;
        return Describe(player);
    }

    [Answers(ServerApi.SERVER_API_GODDESS_SKILL_UPGRADE, Needs = FunctionType.GODDESS)]
    static MsgGoddessSkillUpgrade RaiseSkill(Player player, Form form)
    {
        var goddess = GoddessState.Present(player);
        var skill = FreeSkill(goddess, form);
        // FreeSkill has made sure that the skill has an entry, so the lookup can't fail. At level
        // 4 the row for level 5 sets the price and the rank needed.
        var upgrade = GoddessUpgradeRow.Find(goddess.Skills[skill] + 1) ?? throw Refusal("GODDESS_SKILL_MAX_LEVEL");
        if (!upgrade.IsOpenAt(goddess.Godhood, goddess.Stars)) throw Refusal("GODDESS_SKILL_NEEDS_RANK");
        player.Spend(MoneyType.GoddessGodhoodFragment, upgrade.consume_fragment_count);
        return new() { skill_id = skill, skill_level = ++goddess.Skills[skill] };
    }

    [Answers(ServerApi.SERVER_API_GODDESS_CHANGE_SKILL, Needs = FunctionType.GODDESS)]
    static void ChangeSkill(Player player, Form form)
    {
        var goddess = GoddessState.Present(player);
        var skill = FreeSkill(goddess, form);
        // 0 stands for no worn skill, and Arm then leaves the team as it is. Taking off also needs
        // a valid, freed skill_id, as the check comes first.
        goddess.Worn = form.Int("unwear", 0, 1) == 1 ? 0 : skill;
    }

    [AtDeed]
    static void Watch(Player player)
    {
        if (!player.Has(FunctionType.GODDESS) || GoddessState.Present(player) is not { Star_Told: false } goddess) return;
        // Goals are evaluated only if one of them counts a deed that has just happened. Comparing
        // with true also ends the method when there is no next star.
        if (goddess.NextStar()?.Goals.Exists(x => player.Deeds.News.Contains(x.Deed)) != true || !IsStarDue(player, goddess)) return;
        goddess.Star_Told = true;
        player.Push(ProcDefination.GoddessGodpowerTaskFinish, new MsgGoddessGodpowerTaskFinish());
    }

    [Strengthens(PropertyAddSystem.Goddess)]
    static void Strengthen(Player player, Share share)
    {
        if (!player.Has(FunctionType.GODDESS)) return;
        var goddess = GoddessState.Present(player);
        if (GodPowerRow.Of(goddess.Godhood, goddess.Stars) is not { } star) return;
        share.Add(star.add_speed, star.add_hp, star.add_attack, star.add_defend);
        // Walks the enum by number, so each property from SUCK_BLOOD to STUN gets the same rate; a
        // value inserted between them would get it too.
        for (var rate = GameProperty.SUCK_BLOOD; rate <= GameProperty.STUN; rate++) share.Add(rate, star.add_prob);
        foreach (var resistance in GameConst.Ignore_Property_Map) share.Add(resistance, star.add_ignore);
    }

    /// <summary>
    /// A worn skill must have an entry in Skills, or the lookup here throws; ChangeSkill keeps to
    /// this by way of FreeSkill.
    /// </summary>
    [Arms]
    static Team Arm(Player player, Team side) =>
        player.Has(FunctionType.GODDESS) && GoddessState.Present(player) is { Worn: > 0 } goddess ? side.WithGoddessSkill(goddess.Worn, goddess.Skills[goddess.Worn]) : side;

    /// <summary>A chain for each chapter; she wakes with the last. The worn skill is as high as her rank allows.</summary>
    [Grows(FunctionType.GODDESS, Order = Tale.GROWS_AT + 1)]
    static void Grow(Player player, Age age)
    {
        // Everything is reset first, so the result does not build on earlier progress. The loop
        // below ends at the first chain whose chapter is not passed, or when none is left, as a
        // comparison with null is false.
        var goddess = player.State<GoddessState>();
        (goddess.Chains, goddess.Due, goddess.Godhood, goddess.Stars, goddess.Skills, goddess.Worn) = (0, 0, 0, 0, [], 0);
        while (goddess.NextChain()?.require_pass_chapter <= Tale.Passed(player)) goddess.BreakChain();
        if (goddess.NextChain() is null)
        {
            var star = GodPowerRow.All[(int)age.Along(0, 0, 0, 0, 0, 2, 15, 24, GodPowerRow.All.Count - 1)];
            (goddess.Godhood, goddess.Stars) = (star.godhood, star.star);
        }
        if (player.IsTownsfolk && goddess.Chains > 0) goddess.Worn = ChainRow.Get(Dice.Roll(1, goddess.Chains)).get_skill;
        // Takes the last open row, which is the highest level only while the table stands in
        // rising order.
        if (GoddessUpgradeRow.All.LastOrDefault(x => x.IsOpenAt(goddess.Godhood, goddess.Stars)) is { } top) goddess.Skills[goddess.Worn] = top.skill_level;
        if (player.IsTownsfolk) return;
        // Of the rewards for the ranks reached, only mounts are given. At rank 3 these come from
        // the first three rows, so the table must be in order of rank.
        player.GiveSilently(GodhoodRow.All.Take(goddess.Godhood).SelectMany(x => Thing.ParseList(x.reward)).Where(x => x.Type == ThingType.MOUNT));
        player.TopUp(MoneyType.GoddessFlyStone, 8 * Tale.Passed(player));
        player.TopUp(MoneyType.GoddessGodhoodFragment, 2 * Tale.Passed(player));
    }

    /// <summary>
    /// False when no star is left, true at once for a star without goals. A goal counts as met in
    /// any state but Open.
    /// </summary>
    static bool IsStarDue(Player player, GoddessState goddess) => goddess.NextStar()?.Goals.TrueForAll(x => goddess.StateOf(player, x) != TaskState.Open) == true;

    static int FreeSkill(GoddessState goddess, Form form)
    {
        var skill = form.Int("skill_id");
        // A skill that no chain frees is an invalid request; one whose chain still holds gets a
        // refusal that says so.
        if (ChainRow.All.All(x => x.get_skill != skill)) throw new ResultCodeException(ResultCode.InvalidParam);
        return goddess.Skills.ContainsKey(skill) ? skill : throw Refusal("GODDESS_SKILL_CHAINED");
    }
}

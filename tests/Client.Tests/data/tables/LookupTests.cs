/*
 * Checks the questions that managers and rows answer by searching, summing or falling back, rather
 * than by returning a row for its key. Each test starts a ClientApp on a few handwritten rows,
 * often out of order or with unreadable cells, and then asks the managers. The app has to exist
 * before the first question, because the tables take their text from its assets. Expected values
 * therefore depend on the rows in the same test and not on the shipped tables.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Client.Tests.data.tables;

/// <summary>What tables answer beyond a row by its key.</summary>
public sealed class LookupTests
{
    /// <summary>
    /// Five leading cells and then 44 chances, one for each quality; those not given are filled up
    /// with zeros. More than 44 chances would ask for an array of negative size and throw.
    /// </summary>
    static string Chest(int level, int batch, params int[] chances) => $"{level},0,0,3,{batch},{string.Join(',', chances.Concat(new int[44 - chances.Length]))}";

    [Theory]
    [InlineData(1, 1, 9)]
    [InlineData(30, 30, 38)]
    [InlineData(40, 36, 44)] // the window never runs past the end
    [InlineData(0, 36, 44)] // nothing drops at all
    public void The_chest_shows_nine_qualities(int first_that_drops, int first, int last)
    {
        var chances = new int[44];
        // Qualities count from 1 and the array from 0. The last quality drops as well, so the
        // window is seen to start at the lowest one that drops.
        if (first_that_drops > 0) (chances[first_that_drops - 1], chances[43]) = (2550, 1);
        using var app = new ClientApp(assets: [Shipped.Table("cfg_chest", Chest(1, 1, chances))]);
        var window = ChestConfigManager.Instance.GetDropRateDictionary(1);
        // Nine qualities from 40 on would end at 48, so the window moves back to 36 to 44.
        Assert.Equal(Enumerable.Range(first, last - first + 1), window.Keys.Select(x => (int)x));
        // Chances are written in hundredths of a percent: 2550 is shown as 25.5.
        if (first_that_drops > 0) Assert.Equal(25.5f, window[(QualityType)first_that_drops]);
        Assert.Equal(44, ChestConfigManager.Instance.GetQualityRateDictionary(1).Count);
        // A level without a row gives an empty map, not null.
        Assert.Empty(ChestConfigManager.Instance.GetDropRateDictionary(2));
    }

    [Fact]
    public void The_automatic_opening_knows_its_limits()
    {
        // Written as level and batch, out of order on purpose: the answers must not depend on the
        // order of the rows.
        using var app = new ClientApp(assets: [Shipped.Table("cfg_chest", Chest(2, 1), Chest(1, 1), Chest(3, 2), Chest(5, 3), Chest(4, 2))]);
        var table = ChestConfigManager.Instance;
        Assert.Equal((5, 3), (table.GetChestMaxLevel(), table.GetDelegateMaxCount()));
        // Levels 3 and 4 both allow two at once, and the lower one is the answer. No level allows
        // four, which gives 0.
        Assert.Equal([1, 3, 5, 0], new[] { 1, 2, 3, 4 }.Select(table.GetDelegateMinLevel));
    }

    /// <summary>
    /// Type, parameters and the resulting sentence. A placeholder without a value stays as it is.
    /// When the quality or the title's row is missing, not even the first parameter is filled in; a
    /// level of 0 switches to the separate text for any level.
    /// </summary>
    public static TheoryData<CheckConditionType, string, string> Conditions => new()
    {
        { CheckConditionType.Condition_Open_Chest_Time, "5#3", "5 5 3 {param3}" },
        { CheckConditionType.Condition_Open_Chest_Time, "5", "5 5 {param2} {param3}" },
        { CheckConditionType.Condition_Adventure_Pass, "305", "3-5 3-5 {param2} {param3}" },
        { CheckConditionType.Condition_Equip_Quality_level, "10#5", "10 10 Violet {param3}" },
        { CheckConditionType.Condition_Equip_Quality_level, "0#5", "Any Violet" },
        { CheckConditionType.Condition_Equip_Quality_level, "7", "{param1} {param1} {param2} {param3}" },
        { CheckConditionType.Condition_Get_Quality_Partner, "99", "99 99 {param2} {param3}" },
        { CheckConditionType.Condition_Get_Title, "1", "Seedling Seedling {param2} {param3}" },
        { CheckConditionType.Condition_Get_Title, "2", "{param1} {param1} {param2} {param3}" },
        { CheckConditionType.Condition_Have_Win_Bounty_Boss, "1", "Snoozebear Snoozebear {param2} {param3}" },
    };

    [Theory]
    [MemberData(nameof(Conditions))]
    public void Conditions_become_sentences(CheckConditionType type, string param, string expected)
    {
        // Supplies just the names the sentences look up. Quality 99 has no text here and shows as
        // its number.
        using var app = new ClientApp(assets:
        [
            ("Assets/Res/BundleRes/Config/lang/cfg_lang_en.csv", "name,value\nQUALITY_5,Violet\nCondition_Equip_Quality_No_level,Any {param1}"),
            Shipped.Table("cfg_title", "1,Seedling,,1,,,10,0,," + string.Join(',', new int[17])),
            Shipped.Table("Bounty/cfg_bounty_boss", "1,Snoozebear,,100,6,0,1,,1"),
        ]);
        Assert.Equal(expected, ConditionCheckConfigManager.GetConditonDes(type, "{param1} {param1} {param2} {param3}", ConditionCheckConfigManager.ReadParams(param)));
    }

    [Fact]
    public void A_title_pairs_conditions_rewards_and_links_by_place()
    {
        // The unreadable x still takes up the second place, so 14 is paired with the third reward
        // and the third link, and 15 in fourth place has neither.
        using var app = new ClientApp(assets:
        [
            Shipped.Table("cfg_title", "5,,,1,12|x|14|15,1#2#1|1#2#2|1#2#3,10,25,3#4#13," + string.Join(',', new int[17]), "2,,,1,,,10,0,," + string.Join(',', new int[17])),
            Shipped.Table("cfg_condition_check", "14,25,5,{param1}", "12,1,3|x|7,Chest", "15,1,3,"),
        ]);
        var title = TitleConfig.Get(5)!;
        Assert.Equal([12, 14, 15], title.Title_Condition_Cfgs.Select(x => x.id));
        Assert.Equal([1, 3, null], new[] { 12, 14, 15 }.Select(x => title.GetConditionReward(x)?.Count));
        // The last id, 16, is no condition of this title and gets 0, the same answer as a
        // condition without a link.
        Assert.Equal([3, 13, 0, 0], new[] { 12, 14, 15, 16 }.Select(title.GetConditionNavigation));
        // Condition 12 holds 3|x|7 and requires 7; condition 15 holds only 3 and requires 0.
        Assert.Equal((7, 0), (ConditionCheckConfig.Get(12)!.GetRequireProgress(), ConditionCheckConfig.Get(15)!.GetRequireProgress()));
        Assert.Equal((2, 5, 0.25f), (TitleConfigManager.Instance.GetFirstTitle(), TitleConfigManager.Instance.Max_title, title.GetEquipSellFactor()));
        // Additions of zero are kept in the map as well.
        Assert.Equal((16, 0), (title.Title_Addition.Count, title.GetProperty(GameProperty.ATTACK_ENHANCE)));
    }

    [Theory]
    [InlineData(0, 10.5f, 10)] // a beginner has no title
    [InlineData(1, 10.5f, 12)]
    [InlineData(9, 10.5f, 10)] // a title that the table has lost
    public void Equipment_sells_with_the_title_s_bonus(int title, float money, int expected)
    {
        // The price is written with the invariant culture because a decimal comma would split it
        // into two cells.
        using var app = new ClientApp(assets:
        [
            Shipped.Table("cfg_title", "1,,,1,,,10,20,," + string.Join(',', new int[17])), Shipped.Table("cfg_equipment_sell", $"3,7,{money.ToString(System.Globalization.CultureInfo.InvariantCulture)}"),
        ]);
        UserTitleNewManager.Instance.Title_Model = new() { Current_Title = title };
        var said = 0;
        Engine.Log.Written += (_, _, _) => said++;
        // Two sales come before the count is checked: a lost title is reported once, not at every
        // sale.
        for (var i = 0; i < 2; i++) EquipmentSellConfigManager.Instance.getEquipmentSellMoney(QualityType.QUALITY_3, 1);
        Assert.Equal(title == 9 ? 1 : 0, said);
        // Title 1 adds 20 percent: 10.5 becomes 12.6, and the fraction is dropped.
        Assert.Equal(expected, EquipmentSellConfigManager.Instance.getEquipmentSellMoney(QualityType.QUALITY_3, 1));
        // A quality without a row sells for nothing instead of failing.
        Assert.Equal((0, 0), (EquipmentSellConfigManager.Instance.getEquipmentSellMoney(QualityType.QUALITY_4, 1), EquipmentSellConfigManager.Instance.getEquipmentSellExp(QualityType.QUALITY_4)));
    }

    [Theory]
    [InlineData(1, true)] // its page is open, and it asks for nothing else
    [InlineData(2, false)] // its own function is closed
    [InlineData(3, false)] // its page is closed
    [InlineData(4, false)] // the page has no name
    [InlineData(5, false)] // no such link
    public void A_link_works_when_page_and_function_are_open(int id, bool expected)
    {
        // Links 1 and 2 share the open page and differ only in the function they ask for, 0
        // meaning none. Function 10 is never opened here.
        using var app = new ClientApp(assets: [Shipped.Table("cfg_game_ui_navigation", "1,,1,HERO,,0,,Go", "2,,1,HERO,,10,,Go", "3,,1,PK,,0,,Go", "4,,1,Nowhere,,0,,Go")]);
        FuncUnlockManager.Instance.SetState(FunctionType.HERO, FuncOpenState.UnlockAndShow);
        // Unlocked without being shown is not enough for a link, which is why link 3 stays shut.
        FuncUnlockManager.Instance.SetState(FunctionType.PK, FuncOpenState.UnlockWithoutShow);
        Assert.Equal(expected, GameUiNavigationConfigManager.Instance.CheckCanNav(id));
    }

    /// <summary>
    /// Own attributes, the extra amount, then the map to show and the map to count. The same
    /// attribute given twice is summed, 100 + 50 = 150. The extra goes to a fixed set of
    /// attributes: CRIT has 200 and rises to 700 in its place, the others are appended. One broken
    /// pair makes both maps null.
    /// </summary>
    [Theory]
    [InlineData("3#100|3#50|9#200", 0, "ATTACK150 CRIT200", "ATTACK150 CRIT200")]
    [InlineData("3#100|9#200", 500, "ATTACK100 CRIT200", "ATTACK100 CRIT700 SUCK_BLOOD500 HIT_BACK500 CONTINUES_HIT500 DODGE500 STUN500")]
    [InlineData("", 500, null, "SUCK_BLOOD500 HIT_BACK500 CONTINUES_HIT500 DODGE500 CRIT500 STUN500")]
    [InlineData("", 0, null, null)]
    [InlineData("3#100|7", 500, null, null)]
    public void An_attire_s_level_adds_attributes(string own, int extra, string? shown, string? counted)
    {
        using var app = new ClientApp(assets: [Shipped.Table("cfg_fashion_level", $"1,4,1,1,{own},{extra}", "2,4,2,0,,0")]);
        // Asked twice, since the extra must not be added again to a map that was handed out
        // before; CRIT would then grow from 700 to 1200.
        for (var i = 0; i < 2; i++)
        {
            Assert.Equal(shown, Text(FashionLevelConfig.Get(1)!.GetBasePropertyDictionary()));
            Assert.Equal(counted, Text(FashionLevelConfig.Get(1)!.GetPropertyDictionary()));
        }
        // The highest row of attire 4 is level 2, and a level beyond it counts as the maximum too.
        // An attire without rows is at its maximum even at 0.
        Assert.Equal([false, true, true], new[] { 1, 2, 3 }.Select(x => FashionLevelConfigManager.Instance.IsMaxLevel(4, x)));
        Assert.True(FashionLevelConfigManager.Instance.IsMaxLevel(5, 0));

        // Joins in the map's own order, so the comparison covers the order as well.
        static string? Text(OrderedDictionary<GameProperty, int>? map) => map is null ? null : string.Join(' ', map.Select(x => $"{x.Key}{x.Value}"));
    }

    [Fact]
    public void Bounty_rewards_and_prices_follow_their_rows()
    {
        using var app = new ClientApp(assets:
        [
            Shipped.Table("Bounty/cfg_bounty_boss_reward", "1,1,1,", "2,1,3,", "3,2,1,", "4,1,50,"),
            Shipped.Table("Bounty/cfg_bounty_challenge_cost", "7,1#2#10", "8,1#2#20", "9,1#2#40"),
            Shipped.Table("Bounty/cfg_bounty_boss_skill", "1,2,10,1,12,1,5#6#7,roar,1,hit,40,50#120,150", "2,1,0,1,12,1,,,1,,0,,100"),
        ]);
        var rewards = BountyBossRewardConfigManager.Instance;
        // The row with the nearest limit at or above the number wins: 2 falls under limit 3, which
        // is row 2. Beyond the last limit the last row holds, and 0 gets nothing.
        Assert.Equal([null, 1, 2, 4, 4], new[] { 0, 1, 2, 50, 500 }.Select(x => rewards.GetBountyBossRewardConfig(1, x)?.id));
        Assert.Null(rewards.GetBountyBossRewardConfig(3, 1));

        var prices = BountyChallengeCostConfigManager.Instance;
        // The pair is the number of challenges already made and the number wanted: from 1 on, two
        // cost 20 + 40 = 60. Asking for the first pair again shows that summing left the rows
        // unchanged. Too few rows left, or none wanted, gives null.
        Assert.Equal([30, 60, 30, null, null], new[] { (0, 2), (1, 2), (0, 2), (2, 2), (1, 0) }.Select(x => prices.GetCostThing(x.Item1, x.Item2)?.Count));

        var effects = BountyBossSkillConfig.Get(1)!.GetBountyPlayAttackSkillList()!;
        // Delays are in hundredths and pair up by place, with 0 where none is given. Only the
        // first effect carries the sound.
        Assert.Equal([(5, 0.5f, "roar"), (6, 1.2f, ""), (7, 0, "")], effects.Select(x => (x.Effect, x.Delay, x.Sound)));
        Assert.Null(BountyBossSkillConfig.Get(2)!.GetBountyPlayAttackSkillList());
    }

    [Fact]
    public void Chapters_know_their_last_stage_whichever_table_is_asked_first()
    {
        // The chapter manager is asked before the adventure manager, yet its answers come from the
        // adventure rows, so it may not rely on them being loaded already.
        using var app = new ClientApp(assets: [Shipped.Table("cfg_adventure", "201,2,0,1,,2-1", "101,1,102,x,,1-1", "102,1,201,1,,1-2"), Shipped.Table("cfg_adventure_monster", "1,103")]);
        Assert.Equal([102, 201, 0], new[] { 1, 2, 3 }.Select(AdventureChapterConfigManager.Instance.GetLastAdventureInChapter));
        Assert.Equal((101, 201), (AdventureConfigManager.Instance.GetFirstAdventureId(), AdventureConfigManager.Instance.GetTheLastAdventureId()));
        Assert.Empty(AdventureChapterConfigManager.Instance.GetRewardList(9));

        // The monster cell of stage 101 is no number, which means no monster rather than an error.
        Assert.Null(AdventureConfig.Get(101)!.GetMonsterConfig());
        var monster = AdventureConfig.Get(102)!.GetMonsterConfig()!;
        monster.FromProtocol(new MsgMonsterPropertys { monster_avatar = 7, attack = 12, crit = 1500 });
        // The message replaces the fighting values but leaves the avatar of the table. Crit comes
        // in ten-thousandths, 1500 being 0.15.
        Assert.Equal((103, 12, 0.15f), (monster.monster_avatar, monster.GetAttack(), monster.GetProperty(GameProperty.CRIT)));
    }

    [Theory]
    [InlineData("", 0, 2, AnimationState.SKILL, AnimationType.NONE, FightEventType.ATTACK)]
    [InlineData("SKILL_2", 1501, 2, AnimationState.SKILL_2, AnimationType.SKILL, FightEventType.PLAY_SKILL)]
    [InlineData("Jump", 0, 9, AnimationState.SKILL, AnimationType.SKILL, FightEventType.DIE)]
    [InlineData("HURT_CA", 0, 9, AnimationState.HURT_CA, AnimationType.NONE, FightEventType.DIE)]
    public void A_fight_skill_falls_back_to_the_common_movement(string animation, int game_event, int event_type, AnimationState state, AnimationType type, FightEventType waits_for)
    {
        using var app = new ClientApp(assets: [Shipped.Table("cfg_fight_skill", $"1,0,{event_type},0,{animation},0,{game_event},,0,0,,,0,0")]);
        var skill = FightSkillConfig.Get(1)!;
        // True means that the row names an animation, not that the name is known: Jump is answered
        // with true and the common SKILL.
        Assert.Equal(animation != "", skill.TryGetAnimationState(out var found));
        // Event type 2 alone means ATTACK; together with a game event it becomes PLAY_SKILL.
        Assert.Equal((state, type, waits_for, AnimatorEventType.ATTACK_HURT), (found, skill.GetAnimationType(), skill.Event_Type, skill.Animator_Event));
    }

    /// <summary>
    /// 99 lies below the floor and is raised to it, while a number above the floor is kept.
    /// </summary>
    [Theory]
    [InlineData("99", 100001001001)]
    [InlineData("100001001002", 100001001002)]
    [InlineData("", 100001001001)] // no row at all
    public void The_client_s_number_has_a_floor(string shipped, long expected)
    {
        using var app = new ClientApp(assets: [Shipped.Table("cfg_version", shipped)]);
        Assert.Equal(expected, VersionConfig.Instance.version);
    }
}

/*
 * Checks how a hero's title, its conditions and his level depend on each other. Tests credit deeds
 * or experience through Act, then ask for the title or its upgrade as the client would and compare
 * the answer as one line of text from Words. Two tests open the town with a hero who has already
 * grown for some days, and one of them edits the save between two runs of the server.
 */
using System.Threading.Tasks;
using Microsoft.Data.Sqlite;
using ProtobufLibrary;
using ServerCommon;
using Vantrel;
using Xunit;

namespace Server.Tests;

public sealed class TitleTests
{
    const string PULL = ServerApi.SERVER_API_TITLE_PULL_NEW, CLAIM = ServerApi.SERVER_API_TITLE_GET_ALL_CONDITION_REWARDS, UPGRADE = ServerApi.SERVER_API_TITLE_UPGRADE;

    /// <summary>
    /// Gives title, conditions already paid in brackets, then each condition as id#progress#needed:
    /// "1 [21] 21#30#30" is title 1 with condition 21 met and paid.
    /// </summary>
    static string Words(MsgUserTitleNewMain? x) =>
        $"{x!.msg_title!.current_title} [{x.msg_title.reward_condition}] {string.Join(' ', x.msg_condition!.condition_progress_list)}";

    static Task Learn(Guest me, int exp) => me.Act(x => x.GiveSilently([new Thing(ThingType.EXP, 0, exp)]));

    [Fact]
    public async Task The_level_waits_for_the_title_and_every_condition_pays_once()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        var diamonds = await me.Money(MoneyType.Diamond);
        await me.Act(x => x.Did(Deed.OpenChest, 31));
        // Progress stops at what is needed: 31 chests show as 30 of 30. The next title still
        // counts all 31.
        Assert.Equal("1 [] 21#30#30 22#0#1 23#0#10", Words(await me.Ask<MsgUserTitleNewMain>(PULL)));
        for (var tap = 0; tap < 2; tap++) Assert.StartsWith("1 [21] ", Words(await me.Ask<MsgUserTitleNewMain>(CLAIM)));
        Assert.Equal(diamonds + 20, await me.Money(MoneyType.Diamond));
        // Unmet conditions are answered before a level that is too low; the level's own refusal
        // appears only once they are met.
        Assert.Equal(ResultCode.Title_Require_Condition, await me.Do(UPGRADE));

        await Learn(me, 20 + 60 + 114);
        await me.Act(x => x.Did(Deed.SellPiece, 10));
        await me.Act(x => x.GiveSilently("12#8#1")); // a belt that wins any early stage
        await me.Do(ServerApi.SERVER_API_EQUIPMENT_SPECIAL_CHANGE);
        for (var stage = 0; stage < 3; stage++) await me.Do(ServerApi.SERVER_API_ADVENTURE_FIGHT);
        Assert.Equal(ResultCode.UserLevelInvalid, await me.Do(UPGRADE));
        await Learn(me, 1 + 183 + 7);
        // Of 194 + 191 = 385 experience, 80 lead to level 3 and 305 wait, because this title
        // allows no higher level. The upgrade releases them: 298 pay for two levels and 7 remain.
        Assert.Equal((3, 305), await me.Act(x => (x.Level, x.Exp)));

        var upgrade = await me.Ask<MsgUserTitleUpgrade>(UPGRADE);
        Assert.Equal("2 [] 31#31#300 32#0#1 33#1#3", Words(upgrade.msg_title));
        Assert.Equal(["1#3#50", "26#2#1"], upgrade.msg_thing_list!.thing_param_list);
        Assert.Equal((5, 7), await me.Act(x => (x.Level, x.Exp)));
    }

    [Fact]
    public async Task Only_a_met_condition_is_pushed()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        using var channel = await Channel.Open(town, me);
        await channel.Next();
        // The first sale reaches only 4 of 10. Had it been pushed, the loop below would stop at
        // that message and the check for 23#10#10 would fail.
        foreach (var sold in new[] { 4, 6 }) await me.Act(x => x.Did(Deed.SellPiece, sold));
        var push = await channel.Next();
        while (push.Process != (int)ProcDefination.UserCanConditionProgressChange) push = await channel.Next();
        Assert.Contains("23#10#10", push.Read<MsgUserTitleConditionProgress>().condition_progress_list);
    }

    [Theory]
    [InlineData("DELETE FROM states WHERE feature IN ('TitleBook', 'MainTaskBook')")]
    [InlineData("UPDATE states SET json = json_set(json, '$.Title', 99) WHERE feature = 'TitleBook'")]
    public async Task A_save_from_before_titles_or_with_an_unknown_one_gets_the_title_of_its_level(string change)
    {
        await using var town = await Town.Open(1 / 24.0);
        var level = await (await town.Enter()).Act(x => x.Level);
        // The server is stopped before its database is changed, so that it neither holds nor
        // overwrites the old state. Without pooling the connection lets go of the file when it is
        // disposed.
        await town.Server.DisposeAsync();
        using (var database = new SqliteConnection($"Data Source={town.Folder}/server.db;Pooling=False"))
        {
            database.Open();
            using var command = new SqliteCommand($"{change}; DELETE FROM deeds", database);
            command.ExecuteNonQuery();
        }
        await town.Start();

        var me = await town.Enter();
        // The deeds are deleted too, yet the condition must show 1100 and not 0.
        Assert.StartsWith("4 [] 51#1100#2300 ", Words(await me.Ask<MsgUserTitleNewMain>(PULL)));
        Assert.Equal(level, await me.Act(x => x.Level));
        Assert.NotEqual(0, me.Hero.main_task_info!.task_id);
    }

    [Theory]
    [InlineData(1 / 24.0, 4, ResultCode.UserLevelInvalid)]
    [InlineData(90, 13, ResultCode.TitleReachMaxLevel)]
    public async Task A_grown_hero_holds_the_first_title_that_allows_his_level(double days, int title, ResultCode refusal)
    {
        await using var town = await Town.Open(days);
        var me = await town.Enter();
        await me.Act(x => x.Did(Deed.OpenChest, 1000));
        Assert.Equal(title, (await me.Ask<MsgUserTitleNewMain>(PULL)).msg_title!.current_title);
        // An unmet condition would answer Title_Require_Condition, so both codes show that the
        // conditions were passed.
        Assert.Equal(refusal, await me.Do(UPGRADE));
    }
}

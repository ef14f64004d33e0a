/*
 * Checks through a guest's requests which guide steps the server remembers, and that a town opened
 * as grown brings its lessons along but leaves a preview reward to collect.
 */
using System.Threading.Tasks;
using ProtobufLibrary;
using ServerCommon;
using Xunit;

namespace Server.Tests;

public sealed class GuideTests
{
    [Fact]
    public async Task A_step_is_never_refused_and_only_real_ones_are_kept()
    {
        await using var town = await Town.Open();
        var me = await town.Enter();
        // An object array lets a word travel among the numbers. The repeated 100, the neighbours
        // 99 and 2100, -1 and the word are answered with Success but not kept.
        foreach (var id in new object[] { 100, 2099, 100, 99, 2100, -1, "none" })
            Assert.Equal(ResultCode.Success, await me.Do(ServerApi.SERVER_API_GUIDE_ADD_COMPLETED_GUIDE, ("guide_id", id)));
        Assert.Equal("100|2099", (await me.Ask<MsgUserCompleteGuide>(ServerApi.SERVER_API_GUIDE_PULL_DATA)).complete_guides);
    }

    [Fact]
    public async Task A_grown_player_has_had_his_lessons_and_one_gift_still_waits()
    {
        await using var town = await Town.Open(grown: 1);
        var me = await town.Enter();
        Assert.Contains("1199", (await me.Ask<MsgUserCompleteGuide>(ServerApi.SERVER_API_GUIDE_PULL_DATA)).complete_guides);
        var before = (await me.Ask<MsgUserFuncOpenInfo>(ServerApi.SERVER_API_FUNC_PULL_DATA)).func_open_reward;
        var after = (await me.Ask<MsgUserFuncOpenInfo>(ServerApi.SERVER_API_FUNC_PREVIEW_GET_REWARD)).func_open_reward;
        // Counts entries by their separators, which needs a non-empty list before.
        Assert.Equal(before.Split('|').Length + 1, after.Split('|').Length);
        Assert.Equal(ResultCode.FuncPreviewCanNotGet, await me.Do(ServerApi.SERVER_API_FUNC_PREVIEW_GET_REWARD_SINGLE, ("id", 999)));
    }
}

/*
 * Feeds a title model two replies, the second without a title part, and checks that the title and
 * the claimed conditions survive while the progress list is replaced.
 */
using ServerCommon;
using Xunit;

namespace Client.Tests;

public sealed class TitleModelTests
{
    [Theory]
    [InlineData("7#2#3", "", TitleConditionState.Not_Finish, "2/3")]
    [InlineData("7#3#3", "8", TitleConditionState.Finished, "3/3")]
    [InlineData("7#4#3", "", TitleConditionState.Finished, "4/3")]
    [InlineData("7#3", "", TitleConditionState.Not_Finish, "")]
    [InlineData("8#3#3", "6#7", TitleConditionState.Rewarded, "")]
    public void A_reply_without_a_title_renews_only_the_progress(string progress, string claimed, TitleConditionState state, string text)
    {
        var model = new TitleModel();
        // The 7#9#9 given here must vanish: after the malformed "7#3", condition 7 is unfinished
        // and has no text.
        model.Unpack(new() { msg_title = new() { current_title = 2, reward_condition = claimed }, msg_condition = new() { condition_progress_list = ["7#9#9"] } });
        model.Unpack(new() { msg_condition = new() { condition_progress_list = [progress] } });
        // A claimed condition counts as rewarded even without a progress entry, as with "6#7".
        Assert.Equal((2, state, text), (model.Current_Title, model.GetConditionState(7), model.GetConditionProgressString(7)));
    }
}

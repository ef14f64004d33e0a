/*
 * Checks that a task text of the form id#state#progress#target is read completely or yields an
 * empty task, and that a task's state only moves forward.
 */
using ServerCommon;
using Xunit;

namespace Client.Tests.game.player;

public sealed class TaskDataTests
{
    /// <summary>
    /// Blanks and a fifth field are tolerated; three fields or a non-number give the empty task.
    /// Progress 12 of 10 is kept but shown as 10.
    /// </summary>
    [Theory]
    [InlineData("7#1#3#10", "7#3#10#TASK_NORMAL", 3, false, false)]
    [InlineData("7#2#12#10#99", "7#12#10#TASK_FINISH", 10, true, true)]
    [InlineData(" 7 #3#10#10", "7#10#10#TASK_REWARDED", 10, false, true)]
    [InlineData("7#3#10", "0#0#0#NONE", 0, false, false)]
    [InlineData("7#x#3#10", "0#0#0#NONE", 0, false, false)]
    [InlineData("", "0#0#0#NONE", 0, false, false)]
    public void Texts_are_taken_whole_or_not_at_all(string text, string read, int shown, bool claimable, bool finished)
    {
        var task = new TaskData(text);
        Assert.Equal((read, shown, claimable, finished), (task.ToString(), task.GetShowProgress(), task.CanGetReward(), task.IsFinsh()));
    }

    [Fact]
    public void A_task_never_goes_back()
    {
        var task = new TaskData("7#2#10#10");
        // Falling back from finished to normal is ignored, so the reward stays claimable.
        task.SetTaskState(GameTaskState.TASK_NORMAL);
        Assert.True(task.CanGetReward());
        task.SetTaskState(GameTaskState.TASK_REWARDED);
        Assert.True(task.IsRewarded());
    }
}

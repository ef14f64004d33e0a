/*
 * Lays out one row of the title path, choosing the left or right bend and letting
 * NewActivityChallengeSingleUITpl draw the task on that side.
 */
using Corvel;
using Engine;
using ProtobufLibrary;
using UIBinderGenerator;

/// <summary>A bend of the title path: the title on one side, stepping stones on the other.</summary>
public sealed class NewActivityChallengeSingleRootUITpl : NewActivityChallengeSingleRootUITplGen, ICell<NewMsgActivityChallengeTaskInfo>
{
    public void ScrollCellContent(NewMsgActivityChallengeTaskInfo task)
    {
        GameObject.Name = $"NewActivityChallengeSingleUITpl{task.id}";
        // The side follows the id and not the place in the list: task 4 goes left, task 5 right.
        // Rows alternate as long as their ids run on without gaps.
        var is_left = task.id % 2 == 0;
        c_left_bend.GameObject.SetActiveIfNeeded(is_left);
        c_right_bend.GameObject.SetActiveIfNeeded(!is_left);
        (is_left ? c_left_item : c_right_item).GameObject.AddComponentIfNeeded<NewActivityChallengeSingleUITpl>().UpdateView(task);
    }
}

public sealed class NewActivityChallengeSingleRootUITplPool : CellPool<NewActivityChallengeSingleRootUITpl, NewActivityChallengeSingleRootUITplPool>;

public sealed class NewActivityChallengeSingleRootUITplPrefabSource
    : CellSource<NewActivityChallengeSingleRootUITpl, NewActivityChallengeSingleRootUITplPool, NewActivityChallengeSingleRootUITplPrefabSource>;

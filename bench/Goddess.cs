/*
 * Fills both goddess managers with fixed messages, then returns one poll of their badges as the
 * work to measure.
 */
using System;
using ProtobufLibrary;

namespace Bench;

static class Goddess
{
    /// <summary>Nothing is to be had, so every question is asked.</summary>
    [Measured("goddess: one poll of her badge and her tale's", Bytes = 0)]
    static Action Badges()
    {
        Dialogs.Start();
        GoddessManager.Instance._UnpackGoddessData(new MsgGoddess { is_unsealed = 1, godhood = 4, god_power = 2, can_upgrade_power = 1 });
        GoddessManager.Instance._initialize = true;
        GoddessChapterManager.Instance._UnpackGoddessChapterData(new() { current_chapter = 19, chapter_state = 1, chapter_task_datas = "1#3#1#1|2#3#1#1|3#3#1#1|4#1#0#1" });
        // The single | asks the second manager even if the first says true; || would skip it.
        return () => _ = GoddessManager.Instance.ShowRedDot() | GoddessChapterManager.Instance.ShowRedDot();
    }
}

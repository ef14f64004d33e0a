/*
 * Fills a small cell with what a fishing task asks for, either one particular fish or any fish of
 * a type. UpdateView looks up the task's row, lets ShowWanted draw picture, frame and type label,
 * and then adds name, progress and reward state. ShowWanted also works alone, and the larger task
 * row calls it that way for its picture. NameOf gives the name to both.
 */
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>What a task wants, small: a fish, or a type with its name.</summary>
public sealed class FishTaskTargetUITpl : FishTaskTargetUITplGen
{
    /// <summary>Null for one that no table knows.</summary>
    public static string? NameOf(FishTaskTarget? target) => target switch
    {
        FishTaskFishId one => FishConfig.Get(one.Fish_Id)?.name,
        FishTaskFishType any => FishTypeConfig.Get(any.Fish_Type)?.name,
        _ => null,
    };

    public void UpdateView(int task_id, FishTask.FishSingleTask task)
    {
        // A task without a row or a target leaves the cell untouched, with whatever it showed
        // before.
        if (FishTaskConfig.Get(task_id) is not { Task_Target: { } target } row) return;
        ShowWanted(row);
        var is_done = task.Progress >= target.Target_Num;
        c_text_name.Text = target is FishTaskFishId ? NameOf(target) ?? "" : Lang.Get("UI_FISH_ANY");
        // Capped for display, so a progress of 7 towards 5 reads [5/5].
        c_text_progress.Text = $"[{int.Min(task.Progress, target.Target_Num)}/{target.Target_Num}]";
        c_text_progress.Color = is_done ? CommonColor.COLOR_COMPLETE : CommonColor.COLOR_UNCOMPLETE;
        c_button_bg.Get<Animator>()?.Play(is_done && !task.Is_Rewarded ? "swing" : "idle");
        (c_image_red_dot.GameObject.Active, c_image_rewarded.GameObject.Active) = (is_done && !task.Is_Rewarded, task.Is_Rewarded);
    }

    /// <summary>The picture alone.</summary>
    public void ShowWanted(FishTaskConfig row)
    {
        var fish = row.Task_Target is FishTaskFishId one ? FishConfig.Get(one.Fish_Id) : null;
        c_button_bg.SetImage(IconManager.Instance.GetQualityItem((QualityType)row.quality));
        c_text_desc.GameObject.Active = fish is null;
        if (fish is null) c_text_desc.Text = NameOf(row.Task_Target) ?? "";
        c_image_icon.SetImage(row.Task_Target is FishTaskFishType any ? IconManager.Instance.GetFishType(any.Fish_Type) : IconManager.Instance.GetFishIcon(fish?.icon ?? ""));
        // A type brings no fish and so no quality; the font then takes quality 1.
        FishUtils.SetQualityFont(c_text_name, fish?.quality ?? 1);
    }
}

using System;
using Corvel;
using UIBinderGenerator;

/// <summary>One reward of a box, and how many of it are chosen. Its owner allows each step, and so keeps the total.</summary>
public sealed class CommonItemSelectUITpl : CommonItemSelectUITplGen
{
    StagePropertyRewardPoolItemConfig? _reward_cfg;
    int _min_count, _current_count;
    Func<int, int, bool>? on_select_callback;

    /// <summary>The function gets the row's id and +1 or -1, before the count changes.</summary>
    public void UpdateStagePropertyUseView(StagePropertyRewardPoolItemConfig? reward_cfg, int min_count, Func<int, int, bool>? on_select)
    {
        (_reward_cfg, _min_count, on_select_callback) = (reward_cfg, min_count, on_select);
        if (reward_cfg?.Rewards is [var first, ..]) t_commonitemuitpl.UpdateView(first, false);
        ShowCount(0);
    }

    protected override void _OnClickbutton_add() => Step(1);

    protected override void _OnClickbutton_sub()
    {
        if (_current_count > _min_count) Step(-1);
    }

    void Step(int step)
    {
        if (_reward_cfg is null || on_select_callback?.Invoke(_reward_cfg.id, step) != true) return;
        PlayClick();
        ShowCount(_current_count + step);
    }

    void ShowCount(int count)
    {
        _current_count = count;
        c_text_frame_count.Text = NumberText.Of(count);
        c_image_chosen.GameObject.SetActiveIfNeeded(count > 0);
    }
}

public sealed class CommonItemSelectUITplPool : CellPool<CommonItemSelectUITpl, CommonItemSelectUITplPool>;

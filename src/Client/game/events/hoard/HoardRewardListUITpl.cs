using Corvel;
using ProtobufLibrary;
using UIBinderGenerator;

/// <summary>One day of a hoard: its stone and its three prizes.</summary>
public class HoardRewardListUITpl : HoardRewardListUITplGen
{
    /// <param name="last">The path ends at this stone.</param>
    public void UpdateView(HoardConfig? config, MsgHoard? msg_hoard, bool last)
    {
        if (config is null || msg_hoard is null) return;
        (GameObject.Name, c_text_day.Text) = ($"Day_{config.day}", $"{config.day}");
        t_item_free.InitView(config.Free_Award, config.sub_festivity_id);
        t_item_silver.InitView(config.Silver_Award, config.sub_festivity_id);
        t_item_gold.InitView(config.Gold_Award, config.sub_festivity_id);
        // once the festival is over the path has been walked, and what was not taken comes by letter
        var today = HoardManager.GetToday(config.sub_festivity_id);
        ShowPath(today is null || config.day <= today, last);
        var (free, silver, gold) = HoardManager.GetStates(msg_hoard, config.day, today ?? 0);
        t_item_free.UpdateState(free);
        t_item_silver.UpdateState(silver);
        t_item_gold.UpdateState(gold);
    }

    void ShowPath(bool reached, bool last)
    {
        c_img_active.GameObject.SetActiveIfNeeded(reached && !last);
        c_img_noactive.GameObject.SetActiveIfNeeded(!reached && !last);
        c_di_active.GameObject.SetActiveIfNeeded(reached);
        c_di_noactive.GameObject.SetActiveIfNeeded(!reached);
    }
}

public sealed class NewbieHoardRewardListUITpl : HoardRewardListUITpl;

public sealed class HoardRewardListUITplPool : CellPool<HoardRewardListUITpl, HoardRewardListUITplPool>;

public sealed class NewbieHoardRewardListUITplPool : CellPool<NewbieHoardRewardListUITpl, NewbieHoardRewardListUITplPool>;

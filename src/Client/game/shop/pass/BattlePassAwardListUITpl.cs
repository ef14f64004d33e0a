/*
 * Fills one row of the pass for the step whose id is handed in. It joins the step's prizes and the
 * name of its stage, both from tables, with the player's progress from BattlePassManager. The
 * cells are pooled, so each call passes the full state of all five prizes to their item views.
 */
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>One step of the pass: its milestone and five prizes.</summary>
public sealed class BattlePassAwardListUITpl : BattlePassAwardListUITplGen, ICell<int>
{
    public void ScrollCellContent(int id)
    {
        GameObject.Name = $"Step_{id}";
        if (BattlePassConfig.Get(id) is not { } step || AdventureConfig.Get(step.unlock_adventure_id) is not { } stage) return;
        c_text_condition.Text = Lang.Get("BATTLE_PASS_INFO", "{name}", stage.name);
        var pass = BattlePassManager.Instance;
        Show(c_item_free, step.Free_Award, true, pass.Free_Picked);
        Show(c_item_silver_1, step.Silver_Award_1, pass.Silver_Unlocked, pass.Silver_Picked);
        Show(c_item_silver_2, step.Silver_Award_2, pass.Silver_Unlocked, pass.Silver_Picked);
        Show(c_item_gold_1, step.Gold_Award_1, pass.Gold_Unlocked, pass.Gold_Picked);
        Show(c_item_gold_2, step.Gold_Award_2, pass.Gold_Unlocked, pass.Gold_Picked);

        // Steps are compared by number. With step 4 reached and silver paid up to step 2, the
        // silver prizes of steps 1 and 2 are picked, those of 3 and 4 wait, and step 5 is not
        // cleared.
        void Show(Component place, ThingBase? prize, bool is_held, int picked) =>
            place.GameObject.AddComponentIfNeeded<BattlePassItemUITpl>().UpdateView(prize, cleared: pass.GetMaxId() >= id, locked: !is_held, picked: picked >= id);
    }
}

public sealed class BattlePassAwardListUITplPool : CellPool<BattlePassAwardListUITpl, BattlePassAwardListUITplPool>;

public sealed class BattlePassAwardListUITplPrefabSource : CellSource<BattlePassAwardListUITpl, BattlePassAwardListUITplPool, BattlePassAwardListUITplPrefabSource>;

/*
 * Lets the player decide how many boxes of a stack to open, and for choice boxes which rewards to
 * take. OnShowDialog picks the frame by box type: ShowChances offers a number from 1 to the
 * stack's count, ShowChoice spawns a cell per reward. Those cells report each change to
 * _OnSelfSelectChange, which keeps _reward_2_count_dic within the stack's count. The use button
 * turns either input into one BagManager.UseItem call and closes the dialog.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>Opens the boxes of one stack: so many by chance, or one chosen reward for each. Its parameter is the <see cref="BagItemData"/>.</summary>
public sealed partial class BagItemUseUIDialog : BagItemUseUIDialogGen
{
    static readonly Color _normal_text_color = new(0.22352941f, 0.23529412f, 0.3764706f), _unenough_text_color = new(1, 0, 0);

    /// <summary>
    /// Reward id to the number chosen, with no entries of 0. Cleared on hiding, so a choice does
    /// not carry over to the next stack.
    /// </summary>
    readonly OrderedDictionary<int, int> _reward_2_count_dic = [];
    readonly List<CommonItemSelectUITpl> _select_uis = [];
    BagItemData? _data;

    int Chosen => _reward_2_count_dic.Values.Sum();

    /// <summary>
    /// False while _data is null, since a comparison with null is false.
    /// </summary>
    bool _selected_max_count => Chosen >= _data?.Count;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        _data = param as BagItemData;
        if (_data?.Row is not { } row) return;
        c_image_icon.SetImage(IconManager.Instance.GetItemIcon(row.icon));
        c_item_quality.SetImage(IconManager.Instance.GetQualityItem((QualityType)row.quality));
        (c_text_name.Text, c_text_description.Text) = (row.name, row.intro);
        if (row.Stage_Property_Type == StagePropertyType.SELF_SELECT_BOX) ShowChoice(row);
        else if (row.Stage_Property_Type == StagePropertyType.RANDOM_THINGS_BOX) ShowChances(row, _data.Count);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        _reward_2_count_dic.Clear();
        c_scroll_things_random.Clear();
        CommonItemSelectUITplPool.Instance.Despawn(_select_uis);
    }

    protected override void _OnClickButton_use()
    {
        PlayClick();
        if (_data?.Row is not { } row) return;
        // Items that fail this test send nothing; the button then just closes the dialog.
        if (row.IsReddotStageProperty())
        {
            // Two of reward 3 and one of reward 7 give count 3 and "3#2|7#1". The invariant format
            // keeps the player's culture out of what the server reads.
            var (count, datas) = row.Stage_Property_Type == StagePropertyType.SELF_SELECT_BOX
                ? (Chosen, string.Join('|', _reward_2_count_dic.Select(x => FormattableString.Invariant($"{x.Key}#{x.Value}"))))
                : (t_random_num_operation.GetCurrentCount(), "NONE");
            // Leaves the dialog open, so that a number can still be chosen.
            if (count < 1) return;
            BagManager.Instance.UseItem(_data.Sign, count, datas);
        }
        CloseDialog();
    }

    void ShowFrame(bool choice)
    {
        c_frame_select.GameObject.SetActiveIfNeeded(choice);
        c_frame_random.GameObject.SetActiveIfNeeded(!choice);
        // Undoes the disabled state that an empty choice may have left; for choice boxes
        // ShowChosen sets it again afterwards.
        UIGray.SetUsable(c_button_use, true);
    }

    void ShowChances(StagePropertyConfig row, int held)
    {
        ShowFrame(choice: false);
        t_random_num_operation.Init(1, held);
        c_scroll_things_random.Source = CommonItemUITplPrefabSource.Instance;
        (c_scroll_things_random.Count, c_scroll_things_random.Records) = (row.Pool_All_Reward_Things.Count, row.Pool_All_Reward_Things);
        c_scroll_things_random.Refill();
    }

    void ShowChoice(StagePropertyConfig row)
    {
        ShowFrame(choice: true);
        CommonItemSelectUITplPool.Instance.Despawn(_select_uis);
        foreach (var reward in row.Reward_Cfgs.Values)
        {
            if (CommonItemSelectUITplPool.Instance.Spawn(c_scroll_things_select.Content) is not { } cell) continue;
            cell.UpdateStagePropertyUseView(reward, 0, _OnSelfSelectChange);
            _select_uis.Add(cell);
        }
        ShowChosen();
    }

    /// <summary>
    /// The result tells the cell whether its change was accepted. With 5 boxes and 5 rewards
    /// chosen, +1 is refused and -1 is taken; a count below 0 is refused too.
    /// </summary>
    bool _OnSelfSelectChange(int id, int offset_count)
    {
        var count = _reward_2_count_dic.GetValueOrDefault(id) + offset_count;
        if (count < 0 || (offset_count > 0 && _selected_max_count)) return false;
        // Removed rather than stored as 0, so the request names only rewards that were really
        // chosen.
        if (count == 0) _reward_2_count_dic.Remove(id);
        else _reward_2_count_dic[id] = count;
        ShowChosen();
        return true;
    }

    void ShowChosen()
    {
        c_text_selected_number.Text = $"{NumberText.Of(Chosen)}/{NumberText.Of(_data?.Count)}";
        UIGray.SetUsable(c_button_use, Chosen > 0);
        c_text_selected_number.Color = _selected_max_count ? _unenough_text_color : _normal_text_color;
    }
}

/*
 * Shows an unlocked item of either half with the cost and gains of its next level, and sends the
 * level-up. The two public Show methods store the half and the id, open the dialog and fill it
 * once from the manager. It doesn't listen for changes: the upgrade button closes it, and the
 * wardrobe redraws on the level-up event.
 */
using Corvel;
using UIBinderGenerator;

/// <summary>An unlocked attire or scene: what its next level costs and adds.</summary>
public sealed partial class FashionUpgradeUIDialog : FashionUpgradeUIDialogGen
{
    FashionAttributeList _property_list = null!;
    IFashionManager _half = FashionAttireManager.Instance;
    int _id;

    public void ShowAttireUpdateView(int id) => Show(FashionAttireManager.Instance, id);

    public void ShowSceneUpdateView(int id) => Show(FashionSceneManager.Instance, id);

    protected override void OnAwake()
    {
        base.OnAwake();
        _property_list = new(c_panel_attribute.Transform);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        _property_list.Clear();
    }

    protected override void _OnClickButton_go()
    {
        PlayClick();
        UINavigationManager.Instance.Navigation(_half.GetRow(_id)?.navigation ?? 0, true);
    }

    protected override void _OnClickButton_upgrade()
    {
        PlayClick();
        // The top level is asked first, since CanLevelUp is false there too and would lead to the
        // message about missing pieces.
        if (_half.IsMaxLevel(_id)) Prompt.AutoAlert(Lang.Get("FASHION_MAX_LEVEL"));
        else if (!_half.CanLevelUp(_id)) Prompt.AutoAlert(Lang.Get("FASHION_ATTIRE_COUNT_UNENOUGH"));
        else
        {
            _half.LevelUpFashion(_id);
            CloseDialog();
        }
    }

    void Show(IFashionManager half, int id)
    {
        (_half, _id) = (half, id);
        PopUpManager.Instance.AddPopUp(this);
        if (half.GetRow(id) is not { } row) return;
        var level = half.GetFashionLevel(id);
        (c_text_fashion_name.Text, c_text_desc.Text, c_text_fashion_level.Text) = (row.name, row.desc, $"Lv.{level}");
        c_image_icon.SetImage(row.Icon);
        c_image_cost_thing.SetImage(row.Icon);
        c_ui_reddot.GameObject.SetActiveIfNeeded(half.CanLevelUp(id));
        // Cost and top-level text exclude each other: just one of them is visible.
        c_cost_money.GameObject.SetActiveIfNeeded(!half.IsMaxLevel(id));
        c_text_top.GameObject.SetActiveIfNeeded(half.IsMaxLevel(id));
        if (half.GetLevelRow(id, level) is not { } present) return;
        // The cost stands in the row of the present level, not of the next: 3 pieces at a cost of
        // 5 read 3/5.
        c_text_cost.Text = $"{half.GetFashionCount(id)}/{present.level_up_consume}";
        // When there is no row for the next level, ShowGains leaves the list empty.
        _property_list.ShowGains(present, half.GetLevelRow(id, level + 1));
    }
}

/*
 * Shows one navigation row as a list cell and follows it when clicked. The list calls Fill, which
 * passes the config id to ScrollCellContent and marks the cell at index 0. Either button ends in
 * Go.
 */
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>One way to get an item. Its button closes the list and leads there.</summary>
public sealed class CommonItemGetWayUITpl : CommonItemGetWayUITplGen, ICell<int>, ICell
{
    int _nav_cfg_id;

    public enum GetWayType { None = 0, Buy = 1, Go = 2 }

    /// <summary>The first way is the one to try.</summary>
    void ICell.Fill(object? record, int index)
    {
        ScrollCellContent((int)record!);
        c_image_best.GameObject.SetActiveIfNeeded(index == 0);
    }

    public void ScrollCellContent(int record)
    {
        _nav_cfg_id = record;
        // The id is stored before this check; without a row the cell keeps its former look.
        if (GameUiNavigationConfig.Get(_nav_cfg_id) is not { } row) return;
        var icon = row.icon.Length > 0 ? IconManager.Instance.GetMainIcon(row.icon) : null;
        c_img_icon.GameObject.SetActiveIfNeeded(icon is not null);
        c_img_icon.SetImage(icon);
        c_text_name.Text = row.des;
        // The config holds the button as text that must match the enum name exactly, such as
        // "Buy". Any other text, or None, hides both buttons.
        c_button_buy.GameObject.SetActiveIfNeeded(row.btn_type == nameof(GetWayType.Buy));
        c_button_go.GameObject.SetActiveIfNeeded(row.btn_type == nameof(GetWayType.Go));
    }

    protected override void _OnClickButton_Buy() => Go();

    protected override void _OnClickButton_Go() => Go();

    void Go()
    {
        PlayClick();
        // Raised before navigating, so that the list is told to close before the destination
        // opens.
        ClientEventManager.Instance.Update(ClientEventDef.CLOSE_GATWAY_DIALOG);
        UINavigationManager.Instance.Navigation(_nav_cfg_id, true);
    }
}

public sealed class CommonItemGetWayUITplPool : CellPool<CommonItemGetWayUITpl, CommonItemGetWayUITplPool>;

public sealed class CommonItemGetWayUITplPrefabSource : CellSource<CommonItemGetWayUITpl, CommonItemGetWayUITplPool, CommonItemGetWayUITplPrefabSource>;

/*
 * Shows a locked item of either half and asks the server to unlock it. InitAttire and InitScene
 * are the ways in: they store the half and the id, open the dialog and fill it. The unlock button
 * closes the dialog without waiting for the reply, and the wardrobe learns of the result by the
 * unlock event.
 */
using Corvel;
using UIBinderGenerator;

/// <summary>A locked attire or scene: what it gives, and where its piece is found.</summary>
public sealed partial class FashionUnlockUIDialog : FashionUnlockUIDialogGen
{
    FashionAttributeList _property_list = null!;
    IFashionManager _half = FashionAttireManager.Instance;
    int _id;

    public void InitAttire(int id) => Show(FashionAttireManager.Instance, id);

    public void InitScene(int id) => Show(FashionSceneManager.Instance, id);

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

    protected override void _OnClickButton_unlock()
    {
        PlayClick();
        // One piece is the price, as in CanUnlock and in the cost text below.
        if (_half.GetFashionCount(_id) < 1)
        {
            Prompt.AutoAlert(Lang.Get("FASHION_ATTIRE_COUNT_UNENOUGH"));
            return;
        }
        _half.UnlockFashion(_id, null);
        CloseDialog();
    }

    void Show(IFashionManager half, int id)
    {
        (_half, _id) = (half, id);
        PopUpManager.Instance.AddPopUp(this);
        if (half.GetRow(id) is not { } row) return;
        (c_text_fashion_name.Text, c_text_desc.Text, c_text_cost.Text) = (row.name, row.desc, $"{half.GetFashionCount(id)}/1");
        c_image_icon.SetImage(row.Icon);
        c_image_cost_thing.SetImage(row.Icon);
        // The level of a locked id reads as 1, so these are the attributes of level 1.
        _property_list.Show(half.GetLevelRow(id, half.GetFashionLevel(id)));
    }
}

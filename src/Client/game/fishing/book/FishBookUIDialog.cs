/*
 * Lists all pools as chapters under the total of kinds caught, and leads to the attribute and help
 * dialogs. FishBookAttrUIDialog shows the same total through Found, which sums the pools anew at
 * each read.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using UIBinderGenerator;

/// <summary>The book's first page: a chapter for each water.</summary>
public sealed partial class FishBookUIDialog : FishBookUIDialogGen
{
    /// <summary>"12/32": the kinds that were caught.</summary>
    public static string Found => $"{Pools.Sum(x => x.GetBookProgess())}/{Pools.Sum(x => x.GetFishNum())}";

    static List<FishPoolConfig> Pools => FishPoolConfigManager.Instance.Fish_Pool_List;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // Set only on opening; nothing here redraws the total while the page stays open.
        c_text_fish_num.Text = Found;
        c_loop_scroll_rect.Show(Pools);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        // Empties the list on hiding; the next opening fills it again from Pools.
        c_loop_scroll_rect.Clear();
    }

    protected override void _OnClickButton_book_add()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(FishBookAttrUIDialog.Instance);
    }

    protected override void _OnClickButton_help()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(FishBooklHelpInfoUIDialog.Instance);
    }
}

using System.Linq;
using Corvel;
using ServerCommon;
using Vantrel;
using ProtobufLibrary;

namespace Testing;

sealed partial class Tour
{
    /// <summary>Her chains don't last a month: three are put on again, until the server tells the truth.</summary>
    static void ShowNextChain()
    {
        var goddess = GoddessManager.Instance;
        goddess._UnpackGoddessData(new() { unseal_progress = 2, godhood = (int)goddess.Godhood, god_power = goddess.GodPower });
        Show(GoddessUnsealUIDialog.Instance);
        goddess.PullData(null);
    }

    /// <summary>The aquarium has one level: none is built in play.</summary>
    static void ShowAquariumsBuilders()
    {
        FishManager.Instance.Fish_Tank.Unpack(new MsgUserFishTank { level = 1, upgrade_finish_time = TimeUtil.Now + 5400, upgrade_ad_time = TimeUtil.Now - 60 });
        Show(FishTankUpgradeAccelerateUIDialog.Instance);
    }

    /// <summary>No code fills this one.</summary>
    static void ShowFruitBasket()
    {
        if (CommonAssetLoaderManager.Instance.LoadUI(typeof(CommonItemUseUIDialog)) is not CommonItemUseUIDialog dialog || StagePropertyConfig.Get(2) is not { } box) return;
        (dialog.c_text_name.Text, dialog.c_text_description.Text) = (box.name, box.intro);
        dialog.c_image_icon.SetImage(IconManager.Instance.GetItemIcon(box.icon));
        dialog.c_item_quality.SetImage(IconManager.Instance.GetQualityItem((QualityType)box.quality));
        var cells = dialog.c_frame_random.CellsBelow<CommonItemUITpl>();
        foreach (var (i, cell) in cells.Index())
            if (box.Pool_All_Reward_Things.ElementAtOrDefault(i) is { } thing) cell.UpdateView(thing);
            else cell.GameObject.Active = false;
        Show(dialog);
    }
}

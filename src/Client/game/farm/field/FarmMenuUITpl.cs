/*
 * Turns the signs of a farm screen into openers of its windows. Bind attaches this component to
 * each place, stores the type through Init and returns the signs by type; a tap, or a caller with
 * that lookup, then reaches ShowUI, which chooses the window by the stored type.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>A wooden sign at the foot of a farm.</summary>
public sealed class FarmMenuUITpl : FarmMenuUITplGen
{
    FarmMenuType _menu_type;

    /// <summary>
    /// Give each type once per call, since ToDictionary throws on a repeated key.
    /// </summary>
    public static Dictionary<FarmMenuType, FarmMenuUITpl> Bind(params (UIBinder Place, FarmMenuType Type)[] signs) =>
        signs.ToDictionary(x => x.Type, x => x.Place.GameObject.AddComponentIfNeeded<FarmMenuUITpl>().Init(x.Type));

    public void ShowUI()
    {
        switch (_menu_type)
        {
            case FarmMenuType.UPGRADE: PopUpManager.Instance.AddPopUp(FarmLevelUpUIDialog.Instance); break;
            case FarmMenuType.SPRITE: FarmManager.Instance.OpenFarmSpriteUIDialog(true); break;
            case FarmMenuType.SEED: PopUpManager.Instance.AddPopUp(FarmSowUIDialog.Instance); break;
            case FarmMenuType.Log: FarmManager.Instance.OpenLogUIDialog(true); break;
            case FarmMenuType.Shop: PopUpManager.Instance.AddPopUp(FarmShopUIDialog.Instance); break;
            case FarmMenuType.Home: FarmManager.Instance.BackHome(); break;
            case FarmMenuType.VISIT:
                // Reported at the tap, before the list is asked for, so the task does not depend
                // on the list arriving or on a farm being visited.
                FarmNeighborManager.Instance.CompleteMainTaskVisitNeighbor();
                FarmNeighborManager.Instance.OpenNeighborVisitUIDialog();
                break;
        }
    }

    protected override void _OnClickButton_icon()
    {
        PlayClick();
        ShowUI();
    }

    FarmMenuUITpl Init(FarmMenuType type)
    {
        _menu_type = type;
        return this;
    }
}

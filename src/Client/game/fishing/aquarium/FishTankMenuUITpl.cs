/*
 * Drives one aquarium button by its type: Init sets the type and hides the red dot, UpdateView
 * decides the dot, and a tap opens the matching window. Init has to come first, since the other
 * two read the type.
 */
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>A button of the aquarium.</summary>
public sealed class FishTankMenuUITpl : FishMenuUITplGen
{
    FishTankMenuType _menu_type;

    static FishManager Fishing => FishManager.Instance;

    public void Init(FishTankMenuType menu_type)
    {
        _menu_type = menu_type;
        c_ui_reddot.GameObject.SetActiveIfNeeded(false);
    }

    /// <summary>
    /// A FIX_LEVEL button has its dot at each update and a DETAIL button has none.
    /// </summary>
    public void UpdateView() => c_ui_reddot.GameObject.SetActiveIfNeeded(_menu_type switch
    {
        FishTankMenuType.UPGRADE => Fishing.Has_Lore_News,
        FishTankMenuType.HANGUP => Fishing.Fish_Tank.CanGetHangupReward(),
        _ => _menu_type == FishTankMenuType.FIX_LEVEL,
    });

    protected override void _OnClickButton_icon()
    {
        PlayClick();
        if (_menu_type == FishTankMenuType.UPGRADE) Fishing.OpenFishTechUIDialog();
        // The window opens from the fetch's callback, not at once.
        if (_menu_type == FishTankMenuType.HANGUP) Fishing.FetchTankData(_ => PopUpManager.Instance.LeadTo(FishAFKRewardUIDialog.Instance), null);
        if (_menu_type == FishTankMenuType.DETAIL) Fishing.FetchFishList(() => PopUpManager.Instance.LeadTo(FishTankDetailUIDialog.Instance), null);
        if (_menu_type == FishTankMenuType.FIX_LEVEL) Fishing.OpenTankFixUIDialog();
    }
}

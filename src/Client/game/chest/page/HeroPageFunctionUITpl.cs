/*
 * Turns one button of the hero page into the way to one feature, picked by the FunctionType that
 * Init stores. That value decides what the button registers for in FuncUnlockManager, which dialog
 * OpenUI brings up and what a click reports. Init has to come before WhenStarted, which registers
 * under the stored value.
 */
using System;
using ServerCommon;
using UIBinderGenerator;

/// <summary>One of the seven ways on the hero page to make the hero stronger.</summary>
public sealed class HeroPageFunctionUITpl : HeroPageFunctionUITplGen
{
    FunctionType _function_type;

    /// <summary>Called when the player takes this way.</summary>
    public Action? Chosen { get; set; }

    public bool Is_Open => FuncUnlockManager.Instance.IsOpen(_function_type);

    public void Init(FunctionType function_type) => _function_type = function_type;

    /// <param name="obj">What the feature's own dialog opens with.</param>
    public void OpenUI(object? obj)
    {
        // A function without a case here opens nothing. RELICS is the one case that hands obj on;
        // the others ignore it.
        switch (_function_type)
        {
            case FunctionType.TITLE:
                UserTitleNewManager.Instance.OpenUIDialog(true);
                break;
            case FunctionType.WINGS:
                Corvel.PopUpManager.Instance.AddPopUp(WingsUIDialog.Instance);
                break;
            case FunctionType.MOUNT:
                UserMountManager.Instance.OpenUIDialog();
                break;
            case FunctionType.GEM:
                UserGemManager.Instance.OpenUIDialog(true);
                break;
            case FunctionType.RELICS:
                RelicManager.Instance.PopUpUI(obj);
                break;
            case FunctionType.PARTNER:
                PartnerManager.Instance.OpenUIDialog(true, PartnerToggleType.Fight);
                break;
            case FunctionType.GODDESS:
                GoddessManager.Instance.OpenUIDialog(true);
                break;
            case FunctionType.MAIN_CHEST:
                Corvel.PopUpManager.Instance.RemoveAllPopUp();
                MainUIScene.Instance?.ShowPage(FunctionType.HERO);
                break;
        }
    }

    protected override void WhenStarted() => FuncUnlockManager.Instance.Register(_function_type, GameObject);

    protected override void WhenDestroyed()
    {
        // Takes back the pair that WhenStarted registered, so the function must not change in
        // between.
        FuncUnlockManager.Instance.Unregister(_function_type, GameObject);
        base.WhenDestroyed();
    }

    protected override void _OnClickButton_function()
    {
        base._OnClickButton_function();
        // Chosen runs before the dialog opens, so popups that it closes cannot include the new
        // one.
        Chosen?.Invoke();
        OpenUI(null);
        TaButtonClickUtils.SubmitTaButtonClick(_function_type);
    }
}

using Corvel;
using UIBinderGenerator;

/// <summary>The chest on its pedestal, with its level and the automatic opening.</summary>
public sealed class MainChestUITpl : MainChestUITplGen
{
    /// <summary>How many chests are left to open.</summary>
    public void ShowCount() => c_text_chest.Text = UserMoneyManager.Instance.GetMoney(Vantrel.MoneyType.Box).ToString(System.Globalization.CultureInfo.InvariantCulture);

    protected override void _OnClickButton_chest()
    {
        SoundManager.Instance.PlaySound(SoundNameConfig.Instance.CHEST_CLICK, false, 1, 0);
        PopUpManager.Instance.AddPopUp(GetEquipmentUIDialog.Instance);
    }
}

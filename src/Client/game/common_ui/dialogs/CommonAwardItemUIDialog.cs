using System.Collections.Generic;
using Corvel;
using UIBinderGenerator;

/// <summary>What the player has just got, as it was sent. Opened with a list of items, or with <see cref="Bought"/>.</summary>
public sealed partial class CommonAwardItemUIDialog : CommonAwardItemUIDialogGen
{
    PrizeStrip _prizes = null!;

    protected override void OnAwake()
    {
        base.OnAwake();
        _prizes = new(this, c_image_bg, c_panel_award, c_panel_ceremony, c_baodian_lizi);
    }

    /// <summary>In place of what may be shown already.</summary>
    public void ShowOneReward(ThingBase thing)
    {
        PopUpManager.Instance.AddPopUp(this);
        _prizes.Show([thing]);
        if (_prizes.Cells is [var cell]) cell.GameObject.Name = "Reward";
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        c_text_congratulation.Text = Bought.Heading(param);
        _prizes.Show(Bought.Things(param));
        SoundManager.Instance.PlaySound(SoundNameConfig.Instance.GIVE_REWARD_DIALOG, false, 1, 0);
    }

    public override void OnHideDialog()
    {
        _prizes.Hide();
        base.OnHideDialog();
        ClientEventManager.Instance.Update(ClientEventDef.GET_REWARD_FINSH);
    }
}

/// <summary>Items that were paid for: the award dialogs thank for that.</summary>
public sealed record Bought(List<ThingBase> Items)
{
    internal static string Heading(object? param) => Lang.Get(param is Bought ? "UI_THANKS" : "UI_AWARD");

    internal static List<ThingBase>? Things(object? param) => param is Bought bought ? bought.Items : param as List<ThingBase>;
}

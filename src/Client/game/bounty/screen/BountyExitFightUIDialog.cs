using Corvel;
using UIBinderGenerator;

/// <summary>Asks before the player leaves a hunt.</summary>
public sealed partial class BountyExitFightUIDialog : BountyExitFightUIDialogGen
{
    int _boss_id;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        _boss_id = param as int? ?? 0;
    }

    protected override void _OnClickButton_confirm()
    {
        PlayClick();
        BountyManager.Instance.ExitFight(_boss_id, () =>
        {
            // an end that overtook the answer has opened the result, which takes the field along
            if (!PopUpManager.Instance.IsShow(typeof(BountyFightResultUIDialog))) BountyFightUIDialog.Leave();
            ClientEventManager.Instance.Update(ClientEventDef.REFRESH_BOSS_MAIN_VIEW);
        });
    }

    protected override void _OnClickButton_cancel() => CloseDialog();
}

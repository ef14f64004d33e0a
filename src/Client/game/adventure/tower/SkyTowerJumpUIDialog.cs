using Corvel;
using UIBinderGenerator;

/// <summary>A new week may begin ten floors below his best. Either answer ends the offer, and the manager closes the dialog then.</summary>
public sealed partial class SkyTowerJumpUIDialog : SkyTowerJumpUIDialogGen
{
    const int BELOW_BEST = 10;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        var best = SkyTowerManager.Instance.Last_Progress;
        c_text_content.Text = Lang.Get("SKY_TOWER_JUMP", "{param1}", best, "{param2}", best - BELOW_BEST);
    }

    protected override void _OnClickButton_confirm() => Answer(jump: true);

    protected override void _OnClickButton_cancel() => Answer(jump: false);

    void Answer(bool jump)
    {
        PlayClick();
        SkyTowerManager.Instance.JumpLevel(jump);
    }
}

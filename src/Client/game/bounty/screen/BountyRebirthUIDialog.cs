/*
 * Shows the seconds until a fallen hero returns and keeps the camera grey meanwhile. Show hands
 * over the time, EachFrame takes the frame time off it, and hiding lifts the grey.
 */
using Corvel;
using UIBinderGenerator;

/// <summary>Counts while the player's hero is down. The field, which runs at double speed, closes it at 2.</summary>
public sealed partial class BountyRebirthUIDialog : BountyRebirthUIDialogGen
{
    float _birth_time;
    int _shown;

    public static void Show(float birth_time) => PopUpManager.Instance.AddPopUp(Instance, birth_time, show_mask: false);

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        (_birth_time, _shown) = (param as float? ?? 0, -1);
        SetGray(true);
        Draw();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        SetGray(false);
    }

    protected override void EachFrame()
    {
        if (!IsShow()) return;
        _birth_time -= TimeUtil.frameDeltaTime;
        Draw();
    }

    static void SetGray(bool gray) => FightManager.Instance.Dispatch(new FightEventBountySetCameraGray { Set_Gray = gray });

    void Draw()
    {
        // Rounded up and held at 0: 2.3 shows 3, 2.0 shows 2, and anything below 0 shows 0.
        var left = (int)float.Ceiling(float.Max(0, _birth_time));
        // Writes only on a change. The -1 set at showing equals no count, so the first one is
        // written.
        if (left != _shown) c_rebirth_time_text.Text = Lang.Format("BOUNTY_REBIRTH_TIME", _shown = left);
    }
}

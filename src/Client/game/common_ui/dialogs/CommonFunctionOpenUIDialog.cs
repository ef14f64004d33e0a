/*
 * Presents an unlocked function and, on hiding, sends its icon to the matching button.
 * OnShowDialog fills the view and notes where the icon stands. OnHideDialog starts ShowEnd, which
 * either spawns a flight that calls Land on arrival or calls Land at once. FuncUnlockManager is
 * told when a flight begins and when it is over.
 */
using System.Numerics;
using Corvel;
using ServerCommon;
using UIBinderGenerator;

/// <summary>Celebrates a new function. Once dismissed, its icon flies to its button.</summary>
public sealed partial class CommonFunctionOpenUIDialog : CommonFunctionOpenUIDialogGen
{
    FunctionType _show_func_tpe;
    /// <summary>Where the icon stands on the screen.</summary>
    Vector3 _end_anim_from_viewpos;

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        if (param is FunctionType type) UpdateView(type);
        // Kept as a viewport point, which doesn't depend on the dialog's camera, so that
        // OnEffectLayer can turn it into a position on another layer.
        if (PopUpManager.Instance.GetCamera(this) is { } camera) _end_anim_from_viewpos = camera.WorldToViewport(c_ige_funcicon.Transform.Position);
    }

    public override void OnHideDialog()
    {
        ShowEnd(_show_func_tpe);
        // Forgotten after use, so that a later showing without a FunctionType doesn't send off the
        // same icon again.
        _show_func_tpe = FunctionType.NONE;
        base.OnHideDialog();
    }

    void UpdateView(FunctionType type)
    {
        _show_func_tpe = type;
        if (FunctionUnlockConfig.Get((int)type) is not { } row)
        {
            SetVisible(false);
            return;
        }
        c_txt_funcname.Text = NameOf(type);
        c_txt_funcinfo.Text = Lang.Get($"FUNCTION_{type}_INFO");
        c_ige_funcicon.SetImage(row.Icon, true);
        SoundManager.Instance.PlaySound(SoundNameConfig.Instance.FUNC_UNLOCK_DIALOG, false, 1, 0);
    }

    /// <summary>GODDESS_CHAPTER alone is a text with a number of its own.</summary>
    static string NameOf(FunctionType type) => Lang.Get(type == FunctionType.GODDESS_CHAPTER ? "UI_GODDESS_CHAPTER" : type.ToString());

    void ShowEnd(FunctionType type)
    {
        // Without a config row or a button there is nowhere to fly, and the dialog just closes.
        if (FunctionUnlockConfig.Get((int)type) is not { } row || CommonBtnCtrlManager.Instance.GetBtnCmp(type) is not { } button) return;
        // Other show types, and a pool that yields no flight, go straight to Land, so the button
        // gets its DoShowEnd either way.
        if (row.ShowType is FuncUnlockIconShowAction.Fly_And_Effect or FuncUnlockIconShowAction.Fly && UnLockBtnFlyUIEffectPool.Instance.Spawn() is { } flight)
        {
            FuncUnlockManager.Instance.SetShowEndAnimState(true);
            flight.PlayEffect(c_ige_funcicon.Sprite, OnEffectLayer(_end_anim_from_viewpos), OnEffectLayer(Utils.GetViewportPoint(button.Transform)), Land);
        }
        else Land();

        void Land()
        {
            FuncUnlockManager.Instance.SetShowEndAnimState(false); // first: the next one in the queue asks
            button.DoShowEnd(type, row.ShowType);
        }
    }

    static Vector3 OnEffectLayer(Vector3 viewport_point) => Utils.GetPositionWithViewportPoint(LayerType.EFFECT, viewport_point);
}

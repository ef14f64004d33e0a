using System.Collections;
using System.Collections.Generic;
using Corvel;
using Engine;

/// <summary>What lies in a chest beside the pieces. Chests also open behind a fight and a lesson: there it is shown afterwards, all at once.</summary>
public sealed partial class UserChestManager
{
    readonly List<ThingBase> _finds = [];
    Routine? _until_free;

    static bool IsBusy => PopUpManager.Instance.IsAnyDialogDisplaying() || GuideManager.Instance.IsGuiding || FuncUnlockManager.Instance.ShowEndAnim;

    public void ShowFinds(List<ThingBase> things)
    {
        if (!IsBusy && _finds.Count == 0)
        {
            PopUpManager.Instance.AddPopUp(CommonAwardItemAutoUIDialog.Instance, things);
            return;
        }
        if (_finds.Count == 0) _until_free = CoroutineRunner.Instance?.StartRoutine(ShowLater());
        ThingUtils.Merge(_finds, things);
    }

    IEnumerator ShowLater()
    {
        do yield return null;
        while (IsBusy);
        PopUpManager.Instance.AddPopUp(CommonAwardItemAutoUIDialog.Instance, new List<ThingBase>(_finds));
        _finds.Clear();
    }

    void ForgetFinds()
    {
        _until_free?.Stop();
        _finds.Clear();
    }
}

using System.Collections.Generic;
using Corvel;

/// <summary>What lies in a chest beside the pieces. Chests also open behind a fight and a lesson: there it is shown afterwards, all at once.</summary>
public sealed partial class UserChestManager
{
    readonly List<ThingBase> _finds = [];

    public void ShowFinds(List<ThingBase> things)
    {
        if (_finds.Count == 0) _finds.AddRange(things);
        else ThingUtils.Merge(_finds, things);
        ScreenGate.Instance.Await(ShowFinds);
    }

    void ShowFinds()
    {
        PopUpManager.Instance.AddPopUp(CommonAwardItemAutoUIDialog.Instance, new List<ThingBase>(_finds));
        _finds.Clear();
    }
}

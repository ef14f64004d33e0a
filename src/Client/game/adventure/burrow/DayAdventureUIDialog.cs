/*
 * Collects the cards under the root once, in OnAwake, and redraws them from the burrow configs on
 * showing, on resuming and when pulled data arrives.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using UIBinderGenerator;

/// <summary>The hill with the three doors, and a card below each.</summary>
public sealed partial class DayAdventureUIDialog : DayAdventureUIDialogGen
{
    readonly List<DayAdventureUITpl> _all_adventure_type_views = [];

    protected override void OnAwake()
    {
        base.OnAwake();
        foreach (var card in c_obj_dayadventureroot.Transform.Children) _all_adventure_type_views.Add(card.GameObject.AddComponentIfNeeded<DayAdventureUITpl>());
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.DAY_ADVENTURE_INFO_GET, Draw);
        Draw(null);
    }

    protected override void _OnResume() => Draw(null);

    protected override void _OnClickbtn_bg()
    {
        PlayClick();
        CloseDialog();
    }

    void Draw(object? _)
    {
        // Pairs by position, so the cards must stand in the order of the configs. Zip stops at the
        // shorter side, and a surplus card is left as it was.
        foreach (var (card, burrow) in _all_adventure_type_views.Zip(DayAdventureTypeConfig.ConfigMap.Values)) card.UpdateView(burrow);
    }
}

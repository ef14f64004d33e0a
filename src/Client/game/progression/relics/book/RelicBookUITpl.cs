/*
 * Draws the shelf of relics and the plinths from RelicManager, and redraws them on relic and money
 * events while the page is shown. RelicUIDialog first makes the page visible and then calls
 * InitView. The shelf cells come from a pool and go back to it in OnHide, while the plinths are
 * fixed children that OnAwake collects once.
 */
using System.Collections.Generic;
using Corvel;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>The hero between his four plinths, and all relics on a shelf below.</summary>
public sealed class RelicBookUITpl : RelicBookUITplGen
{
    readonly List<RelicItemUITpl> _relic_list = [];
    readonly Dictionary<int, RelicPosInfoUITpl> _pos_2_relic_view_dic = [];
    AvatarRotater _avatar_rotater = null!;

    /// <summary>
    /// Read from the money manager at each use, so there is no copy to keep in step.
    /// </summary>
    static long Wonder_Shards => UserMoneyManager.Instance.GetMoney(MoneyType.RelicUniversalFragment);

    public void InitView(object? obj)
    {
        // Must come first: it fills _relic_list, which the next line searches for a cell with a
        // dot. If none has one, the first cell is brought into sight.
        UpdateRelics();
        (_relic_list.Find(x => x.Has_Dot) ?? _relic_list[0]).BringIntoSight();
        UpdateMoney();
        // a new look each time: he may have changed since
        if (RelicUIDialog.Instance is { } dialog) _avatar_rotater.Show(c_node_avatar, dialog, new(null, AvatarType.IDLE));
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _avatar_rotater = c_image_bg.GameObject.GetOrAdd<AvatarRotater>();
        // The order of the children gives the place numbers: the first child shows place 0, as the
        // manager counts them.
        for (var pos = 0; pos < c_obj_relicposinforoot.ChildCount; pos++)
            _pos_2_relic_view_dic[pos] = c_obj_relicposinforoot.Child(pos).GameObject.AddComponentIfNeeded<RelicPosInfoUITpl>();
    }

    protected override void OnShow()
    {
        ListenWhileShown(ClientEventDef.RELIC_LEVEL_UP, _ => UpdateRelics());
        ListenWhileShown(ClientEventDef.RELIC_BOOK_CORRECTED, _ => UpdateRelics());
        ListenWhileShown(ClientEventDef.RELIC_DOWN, _ => UpdateRelics());
        ListenWhileShown(ClientEventDef.RELIC_ACTIVE, OnPlaced);
        ListenWhileShown(ClientEventDef.UPDATE_USER_MONEY, _ => UpdateMoney());
    }

    protected override void OnHide() => RelicItemUITplPool.Instance.Despawn(_relic_list);

    protected override void _OnClickbutton_book()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(RelicBookAttributeUIDialog.Instance);
    }

    protected override void _OnClickButton_universal_fragment()
    {
        PlayClick();
        CommonItemInfoUITpl.Instance?.ShowInfoTips(new ThingMoney(MoneyType.RelicUniversalFragment, Wonder_Shards), null, true);
    }

    void OnPlaced(object? relic_id)
    {
        // Redraws before the effect starts, so that the plinth already shows its new relic.
        UpdateRelics();
        // The id arrives boxed as an object. Equals compares it by value, and null or another type
        // matches no plinth.
        foreach (var (pos, place) in _pos_2_relic_view_dic)
            if (RelicManager.Instance.GetPosRelic(pos).Equals(relic_id)) place.Celebrate();
    }

    /// <summary>The plinths too: they show levels, and a restored relic may open one.</summary>
    void UpdateRelics()
    {
        RelicItemUITplPool.Instance.Fill(_relic_list, c_panel_relics.Transform, RelicManager.Instance.GetRelicSortList(), (cell, id) =>
        {
            cell.GameObject.Name = $"Relic_{id}";
            cell.InitView(id);
        });
        foreach (var (pos, place) in _pos_2_relic_view_dic) place.UpdateView(pos);
    }

    void UpdateMoney() =>
        (c_text_universal_fragment.Text, c_text_holy_water.Text) = (NumberText.Of(Wonder_Shards), NumberText.Of(UserMoneyManager.Instance.GetMoney(MoneyType.RelicHolyWater)));
}

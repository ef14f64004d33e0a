/*
 * Lists the ways to obtain an item, with its name, description and, where known, the amount owned.
 * There are two entrances: OnShowDialog reads the kind and id from its parameter and goes through
 * UpdateView, while ShowThingGetway opens the dialog itself and takes the ways of a whole kind.
 * Both end in ShowItem and ShowWays. A cell that is clicked raises CLOSE_GATWAY_DIALOG, and that
 * closes this dialog.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

/// <summary>Where to get more of something. Opened through <see cref="ThingUtils"/>.ShowGetWay.</summary>
public sealed partial class CommonItemGetWayUIDialog : CommonItemGetWayUIDialogGen
{
    /// <summary>The dialog is as high as its ways, up to five.</summary>
    const float AROUND_WAYS = 300, EACH_WAY = 116;
    /// <summary>
    /// Seven ways get the height of five, 300 + 5 * 116 = 880, and the rest is scrolled to. An
    /// empty list still gets the height of one, 416.
    /// </summary>
    const int MOST_WAYS = 5;

    ThingType _thing_type;
    int _subkind_type;

    protected override void OnAwake()
    {
        base.OnAwake();
        c_content_tpl.Transform.DestroyChildren();
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // ShowThingGetway opens the dialog without a parameter and fills it afterwards, so null
        // leaves the view alone.
        if (param is not null)
        {
            // The fields are looked up by name, and a null result counts as 0.
            _thing_type = (ThingType)(Utils.GetObjectValue(param, "thing_type") ?? 0);
            _subkind_type = (int)(Utils.GetObjectValue(param, "subkind_type") ?? 0);
            UpdateView();
        }
        ListenWhileShown(ClientEventDef.CLOSE_GATWAY_DIALOG, OnCloseGetWay);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        c_scrollview_item.Clear();
    }

    /// <summary>For a whole kind of items. There is no one amount that the player has of it.</summary>
    public void ShowThingGetway(ThingType type, int id, int count)
    {
        if (ThingGetwayConfig.Get((int)type) is not { } row) return;
        PopUpManager.Instance.AddPopUp(this);
        ShowItem(type, id, count);
        ShowWays(row.navigation_set, row.name, row.intro, null);
    }

    void OnCloseGetWay(object? data) => CloseDialog();

    /// <summary>
    /// Only farm resources and money have their ways looked up here; for another kind just the item
    /// is shown.
    /// </summary>
    void UpdateView()
    {
        ShowItem(_thing_type, _subkind_type, 0);
        if (_thing_type == ThingType.FARM_RESOURCE && FarmResourceConfig.Get(_subkind_type) is { } resource)
            ShowWays(resource.GetNavigation(), resource.name, resource.intro, UserFarmResourceManager.Instance.GetFarmResource((FarmResourceType)_subkind_type));
        else if (_thing_type == ThingType.MONEY && MoneyConfig.Get(_subkind_type) is { } money)
            ShowWays(money.GetNavigation(), money.name, money.intro, UserMoneyManager.Instance.GetMoney((MoneyType)_subkind_type));
    }

    void ShowItem(ThingType type, int id, int count)
    {
        if (ThingFactory.Create(type, id, count) is { } thing) t_common_item.UpdateView(thing);
    }

    void ShowWays(IEnumerable<int> ways, string name, string description, long? amount)
    {
        // Ways that ShowGetWay refuses are dropped. The sort is stable, so ways that CheckCanNav
        // ranks alike keep the order of the config.
        List<int> open = [.. ways.Where(UINavigationManager.Instance.ShowGetWay).OrderByDescending(GameUiNavigationConfig.Manager.CheckCanNav)]; // the first is the loud one
        ((RectTransform)c_scrollview_item.Transform.Parent!).Height = AROUND_WAYS + EACH_WAY * Math.Clamp(open.Count, 1, MOST_WAYS);
        c_scrollview_item.Source = CommonItemGetWayUITplPrefabSource.Instance;
        (c_scrollview_item.Count, c_scrollview_item.Records) = (open.Count, open);
        c_scrollview_item.Refill();
        (c_text_name.Text, c_text_description.Text) = (name, description);
        c_text_amount.GameObject.SetActiveIfNeeded(amount is not null);
        c_text_count.Text = NumberText.Of(amount);
    }
}

/*
 * Shows the next welcome pack with its rewards, its price and a turning model, and starts its
 * purchase. Each showing and each successful purchase runs _UpdateView, which picks the pack,
 * closes the dialog if there is none to sell, and otherwise draws it and opens the box. The start
 * or failure of a purchase only redraws the buy button. The opening runs as a coroutine held in
 * _opening, so that a newer opening or the hiding of the dialog can stop it.
 */
using System;
using System.Collections;
using Corvel;
using Engine;
using UIBinderGenerator;

/// <summary>The next welcome pack: its box bursts open, and the weapon turns above it.</summary>
public sealed partial class NewbieGiftUIDialog : NewbieGiftUIDialogGen
{
    const string OPEN_BOX_ANIM_NAME = "fx_UI_gift01";
    /// <summary>
    /// Seconds from the start of the animation until the contents appear.
    /// </summary>
    const float LID_FLIES = 0.5f;

    CommonItemUITpl[] _reward_tpl_list = [];
    Animator _animator = null!;
    int _gift_id;
    GiftNewbieConfig? _config;
    IapProductConfig? _iap_config;
    NewbieAvatar? _newbie_avatar;
    GameObject? _Avatar_Obj;
    Routine? _opening;
    /// <summary>The box has opened below the award of the pack before.</summary>
    bool _opened_unseen;

    static NewbieGiftManager Gifts => NewbieGiftManager.Instance;

    protected override void OnAwake()
    {
        base.OnAwake();
        _animator = GameObject.Get<Animator>()!;
        // The number of cells caps what DrawRewards can show: a fourth reward in a pack would be
        // left out, and a pack of two hides the third cell.
        _reward_tpl_list = [t_node_reward_1, t_node_reward_2, t_node_reward_3];
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        Gifts.Is_Reddot_Showed = true;
        ListenWhileShown(ClientEventDef.BUY_NEWBIE_START, _ => DrawBuyState());
        ListenWhileShown(ClientEventDef.BUY_NEWBIE_SUCC, _ => _UpdateView());
        ListenWhileShown(ClientEventDef.BUY_NEWBIE_FAIL, _ => DrawBuyState());
        _UpdateView();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        // The coroutine runs on CoroutineRunner and not on the dialog, so without this it could go
        // on after the hiding and still play the lid's sound.
        _opening?.Stop();
    }

    protected override void _OnResume()
    {
        // OpenBox sets the flag anew from IsPause, so the box is replayed once for an opening that
        // went unseen and not at every resume.
        if (_opened_unseen && !Gifts.Niewbie_Gift_Buy_Over) OpenBox();
    }

    protected override void _OnClickButton_buy()
    {
        PlayClick();
        // _iap_config is null until a pack has been picked, and again once none is left, so such a
        // tap buys nothing.
        if (!Gifts.Can_Buy_Newbie || _iap_config is null) return;
        UserChestManager.Instance.StopDelegate();
        BuyManager.Instance.buy(_iap_config.id, false, _gift_id);
    }

    void _UpdateView()
    {
        // The id after Gift_Id, held within the range of packs. With a range of 1 to 3, a Gift_Id
        // of 0 gives 1, 2 gives 3, and 3 gives 3 again. The id therefore cannot tell that the
        // series is over; Niewbie_Gift_Buy_Over does that on the next line.
        _gift_id = Math.Min(Math.Max(Gifts.Gift_Id + 1, Gifts.Min_Gift_Id), Gifts.Max_Gift_Id);
        _config = Gifts.Niewbie_Gift_Buy_Over ? null : GiftNewbieConfig.Get(_gift_id);
        _iap_config = _config is null ? null : IapProductConfig.Get(_config.iap_id);
        if (_config is null || _iap_config is null)
        {
            CloseDialog();
            return;
        }
        DrawRewards(_config);
        var (is_first, price) = (_gift_id <= Gifts.Min_Gift_Id, _iap_config.GetPriceText());
        c_text_price.Text = is_first ? Lang.Get("NEWBIE_GIFT_FIRST_PURCHASE", "{price}", price) : Lang.Get("NEWBIE_GIFT_PURCHASE", "{price}", price);
        c_text_desc.Text = is_first ? Lang.Get("NEWBIE_GIFT_FIRST_TIP", "{price}", price) : Lang.Get("NEWBIE_GIFT_TIP");
        DrawBuyState();
        DrawAvatar(_config);
        OpenBox();
    }

    void DrawRewards(GiftNewbieConfig pack)
    {
        var things = ThingFactory.ParseList(pack.rewards);
        for (var i = 0; i < _reward_tpl_list.Length; i++)
        {
            _reward_tpl_list[i].GameObject.SetActiveIfNeeded(i < things.Count);
            if (i < things.Count) _reward_tpl_list[i].UpdateView(things[i]);
        }
    }

    void DrawBuyState() => UIGray.SetUsable(c_button_buy, Gifts.Can_Buy_Newbie);

    void DrawAvatar(GiftNewbieConfig pack)
    {
        // A pack without a model also drops the avatar state, so the next pack that has one starts
        // from a new NewbieAvatar.
        if (pack.show_avtar == "")
        {
            (_newbie_avatar, _Avatar_Obj) = (null, null);
            c_avatar_root.DestroyChildren();
            return;
        }
        (_newbie_avatar ??= new()).Update(pack);
        // When the avatar has not changed, the clone from the last drawing stays in place, and
        // neither it nor its effects are built twice.
        if (!_newbie_avatar.Is_Avatar_Changed) return;
        if (_Avatar_Obj is not null) c_avatar_root.DestroyChildren();
        _Avatar_Obj = AvatarResObjManager.Instance.GetAvatar(_newbie_avatar.Avatar_Path)?.Clone(c_avatar_root);
        if (_Avatar_Obj is null) return;
        c_avatar_root.GameObject.GetOrAdd<NewbieGiftAvatar>().Show(_Avatar_Obj, _newbie_avatar);
        AddEffects(_Avatar_Obj);
    }

    /// <summary>The rest is left out as soon as one finds no place.</summary>
    void AddEffects(GameObject model)
    {
        foreach (var row in EquipmentEffectConfigManager.Instance.GetEquipmentEffects(model.Name) ?? [])
        {
            if (model.Transform.FindDeep(row.bone_name) is not { } bone) return;
            if (PrefabLoadManager.Instance.LoadSync(PathUtils.GetPrefabPath(row.prefab_path), bone) is not { } effect) return;
            // The effect hangs below the bone; with its local transform reset it sits on the bone
            // and follows it as the model moves.
            effect.Transform.ResetLocal();
        }
    }

    void OpenBox()
    {
        // Taken at the start of the opening: one that begins under a pause counts as unseen, even
        // if the pause ends before the lid flies.
        _opened_unseen = IsPause();
        // Two openings at once would disturb each other. If the second began 0.3 seconds after the
        // first, the first would show the contents 0.2 seconds into the second, while its box is
        // still shut.
        _opening?.Stop();
        _opening = CoroutineRunner.Instance?.StartRoutine(Open());

        IEnumerator Open()
        {
            ShowContents(false);
            // Switched off and on again, so that the effect starts from the beginning even if it
            // is still active from the last opening.
            c_fx_open_box.GameObject.Active = false;
            c_fx_open_box.GameObject.Active = true;
            _animator.Play(OPEN_BOX_ANIM_NAME);
            yield return Wait.Seconds(LID_FLIES);
            // The dialog may have been destroyed during the wait, and its objects must then not be
            // touched.
            if (!this.IsAlive()) yield break;
            ShowContents(true);
            if (!IsPause()) SoundManager.Instance.PlaySound("chest_lid.opus", false, 1, 0);
        }
    }

    void ShowContents(bool shown) => c_fx_box_loop.GameObject.Active = c_avatar_root.GameObject.Active = shown;
}

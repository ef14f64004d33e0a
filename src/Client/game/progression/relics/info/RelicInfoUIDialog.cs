/*
 * Shows one relic at a time and lets the player browse, restore, level up, place and remove it.
 * Buttons only send requests through RelicManager; the view is redrawn from the manager's state
 * when its events come back. Current_Chosen_Id is the relic that everything here reads, and
 * _UpdateRelicInfo redraws all of it. The first level takes another path: Restore plays its effect
 * first and redraws only when that ends.
 */
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>One relic: what it gives and does, and the steps to restore, raise and place it. Opens with its id.</summary>
public sealed partial class RelicInfoUIDialog : RelicInfoUIDialogGen
{
    /// <summary>Done a little before the effect reports.</summary>
    const float FILL_SECONDS = 0.9f;

    static readonly Color _unowned_skill_color = new(0.5f, 0.5f, 0.5f);

    /// <summary>
    /// Filled once in OnAwake; a property without a row here is not shown.
    /// </summary>
    readonly Dictionary<GameProperty, RelicAttributeUITpl> _attribute_dic = [];
    /// <summary>
    /// The relic whose picture is on screen. It lags behind Current_Chosen_Id from Browse until
    /// ShowPicture, which takes the difference as the sign to play the change.
    /// </summary>
    int _history_chosen_id;
    ParticleEffect? _particle, _particle_active;
    /// <summary>
    /// False while Restore plays, so that browsing cannot change the relic under the effect.
    /// OnShowDialog sets it again, since a dialog hidden midway may not see the effect end.
    /// </summary>
    bool _can_click = true;
    Color _skill_desc_default_color;

    public int Current_Chosen_Id { get; private set; }

    static RelicManager Relics => RelicManager.Instance;

    int Level => Relics.GetRelicLevel(Current_Chosen_Id);
    int Shards => Relics.GetRelicFragmentCount(Current_Chosen_Id);

    protected override void OnAwake()
    {
        base.OnAwake();
        (GameProperty Property, RelicAttributeUITpl Row)[] rows =
            [(GameProperty.HP, t_attribute_hp), (GameProperty.SPEED, t_attribute_speed), (GameProperty.ATTACK, t_attribute_attack), (GameProperty.DEFENSE, t_attribute_defense)];
        foreach (var (property, row) in rows) _attribute_dic[property] = row;
        _skill_desc_default_color = c_text_effect.Color;
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // Without an id nothing is listened to or redrawn.
        if (param is not int id) return;
        ListenWhileShown(ClientEventDef.RELIC_LEVEL_UP, OnLevelUp);
        ListenWhileShown(ClientEventDef.RELIC_BOOK_CORRECTED, _ => _UpdateRelicInfo());
        ListenWhileShown(ClientEventDef.RELIC_ACTIVE, _ => CloseDialog());
        (_can_click, Current_Chosen_Id, _history_chosen_id) = (true, id, id);
        _UpdateRelicInfo();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        _particle.OrNull()?.StopPlay(null);
        _particle_active.OrNull()?.StopPlay(null);
        (_particle, _particle_active) = (null, null);
    }

    protected override void _OnClickBtn_left() => Browse(-1);

    protected override void _OnClickBtn_right() => Browse(1);

    protected override void _OnClickbutton_level_up()
    {
        PlayClick();
        // Copied so that the confirmation raises the relic that was tapped, whatever is chosen by
        // then.
        var id = Current_Chosen_Id;
        // A null cost, at the top level, makes the gap null and ends here. With a cost of 30 and
        // 12 shards the gap is 18: an unowned relic is refused, while an owned one may fill those
        // 18 with universal fragments after a confirmation.
        if (RelicInfoConfig.Get(id) is not { } row || Relics.GetCost(row) - Shards is not { } gap) return;
        if (gap <= 0) Relics.LevelUp(id, false);
        else if (Level == 0) Prompt.AutoAlert(Lang.Get("RELIC_FRAGMENT_NOT_ENOUGH"));
        else if (!UserMoneyManager.Instance.IsEnough(MoneyType.RelicUniversalFragment, gap)) UserMoneyManager.Instance.NotEnoughAlert(MoneyType.RelicUniversalFragment);
        else RelicConfirmUIDialog.Instance?.InitView(gap, () => Relics.LevelUp(id, true));
    }

    protected override void _OnClickButton_up()
    {
        PlayClick();
        Relics.EquipRelic(Current_Chosen_Id);
    }

    protected override void _OnClickButton_down()
    {
        PlayClick();
        var id = Current_Chosen_Id;
        Relics.DeactiveRelic(id, () =>
        {
            ClientEventManager.Instance.Update(ClientEventDef.RELIC_DOWN, id);
            CloseDialog();
        });
    }

    void Browse(int step)
    {
        // Neighbour gives null at either end of the list, so the tap does nothing there, not even
        // a click sound.
        if (!_can_click || Neighbour(step) is not { } id) return;
        PlayClick();
        Current_Chosen_Id = id;
        _UpdateRelicInfo();
    }

    int? Neighbour(int step)
    {
        var ids = Relics.GetRelicSortList();
        // In a list of five, stepping right from index 4 gives 5, which is out of range and yields
        // null. A relic missing from the list has index -1, so right leads to the first entry and
        // left to nothing.
        var index = ids.IndexOf(Current_Chosen_Id) + step;
        return index >= 0 && index < ids.Count ? ids[index] : null;
    }

    /// <param name="id">He may have leafed on since.</param>
    void OnLevelUp(object? id)
    {
        if (id is int other && other != Current_Chosen_Id) return;
        // The manager already holds the new level when the event arrives, so 1 means that the
        // relic has just been restored.
        if (Level == 1)
        {
            Restore();
            return;
        }
        _particle_active = ParticleEffectManager.Instance.PlayEffect(ParticleEffectName.RelicActive, c_image_relic.Transform, Vector3.Zero);
        _UpdateRelicInfo();
    }

    /// <summary>Colour rises in the grey relic. Only then does the dialog show what it has become.</summary>
    void Restore()
    {
        // The coloured copy starts empty over the grey picture and fills while the effect plays.
        // The rest of the dialog keeps its old text until the callback redraws it, which also
        // hides the copy again.
        _can_click = false;
        (c_image_colour.Sprite, c_image_colour.FillAmount) = (c_image_relic.Sprite, 0);
        c_image_colour.GameObject.Active = true;
        c_image_locked.GameObject.Active = false;
        Tween.Fill(c_image_colour, 1, FILL_SECONDS);
        _particle = ParticleEffectManager.Instance.PlayEffect(ParticleEffectName.RelicUnlock, c_image_relic.Transform, Vector3.Zero, () =>
        {
            _can_click = true;
            _UpdateRelicInfo();
            PopUpManager.Instance.AddPopUp(RelicUnlockUIDialog.Instance, Current_Chosen_Id);
        });
    }

    void _UpdateRelicInfo()
    {
        if (RelicInfoConfig.Get(Current_Chosen_Id) is not { } row) return;
        // An unowned relic has level 0; its skill is described as at level 1, but in grey.
        var (level, cost) = (Level, Relics.GetCost(row));
        (c_text_relic_name.Text, c_text_relic_level.Text) = (row.name, RelicLook.Level(level));
        (c_text_effect.Text, c_text_effect.Color) = (RelicLook.Skill(row, int.Max(1, level)), level > 0 ? _skill_desc_default_color : _unowned_skill_color);
        // At the top level there is no cost, and a next value of 0 makes the row hide its next
        // part.
        foreach (var (property, line) in _attribute_dic)
            line.InitView(RelicManager.ShareOf(row, property, level), cost is null ? 0 : RelicManager.ShareOf(row, property, level + 1));
        ShowPicture(row, level);
        ShowCost(cost, level);
        var is_placed = Relics.IfEquippedRelic(row.relic_id);
        c_button_down.GameObject.SetActiveIfNeeded(is_placed);
        // A negative free position means that every place is taken.
        c_button_up.GameObject.SetActiveIfNeeded(!is_placed && Relics.GetFreeRelicPos() >= 0);
        _UpdateChangeBtnView();
    }

    void ShowPicture(RelicInfoConfig row, int level)
    {
        // This must run before SetImage below, because the outgoing picture copies the sprite that
        // is still on screen. Its tint follows the level of the relic being left, not of the new
        // one.
        if (Current_Chosen_Id != _history_chosen_id)
        {
            c_image_relic_change.Sprite = c_image_relic.Sprite;
            RelicLook.Tint(c_image_relic_change, Relics.GetRelicLevel(_history_chosen_id));
            c_image_relic_change.Get<Animator>()?.Play("Hide");
            c_image_relic.Get<Animator>()?.Play("Show");
            _history_chosen_id = Current_Chosen_Id;
        }
        c_image_relic.SetImage(RelicLook.Icon(row));
        c_image_relic_fragment.SetImage(RelicLook.Icon(row));
        RelicLook.Tint(c_image_relic, level);
        c_image_colour.GameObject.SetActiveIfNeeded(false);
        c_image_locked.GameObject.SetActiveIfNeeded(level < 1);
    }

    /// <param name="cost">Null at the top.</param>
    void ShowCost(int? cost, int level)
    {
        c_button_level_up.GameObject.SetActiveIfNeeded(cost is not null);
        c_image_max_level.GameObject.SetActiveIfNeeded(cost is null);
        // Comparing with a null cost is false, so the dot stays off at the top level.
        c_image_level_red_dot.GameObject.SetActiveIfNeeded(Shards >= cost);
        c_text_level_up.Text = level > 0 ? Lang.Get("RELIC_LEVEL_UP") : Lang.Get("RELIC_COMBINE");
        if (cost is { } need) RelicLook.ShowShards(c_text_levelup_cost, Shards, need);
        else (c_text_levelup_cost.Text, c_text_levelup_cost.Color) = (NumberText.Of(Shards), CommonColor.COLOR_ENOUGH);
    }

    void _UpdateChangeBtnView()
    {
        UIGray.SetUsable(c_btn_left, Neighbour(-1) is not null);
        UIGray.SetUsable(c_btn_right, Neighbour(1) is not null);
    }
}

/*
 * Shows the farm's sprite power, the hire button with its price, and a cell for each piece of
 * collecting work, all read afresh from FarmManager. OnShowDialog subscribes to client events and
 * draws once; after that an event redraws either the whole view or the hire part alone. Hiring
 * goes through Price.Pay to FarmManager, and the recruit event then updates the counts and starts
 * a one-second effect. OnHideDialog empties the cells and switches the effect off.
 */
using System.Collections;
using System.Collections.Generic;
using Corvel;
using Engine;
using UIBinderGenerator;
using Vantrel;

/// <summary>The sprites: their power, hiring another, and where they work.</summary>
public sealed partial class FarmSpriteUIDialog : FarmSpriteUIDialogGen
{
    /// <summary>
    /// Travel of the percent marker, centred on 0: 0% sits at -260 and 100% at +260.
    /// </summary>
    const float BAR_WIDTH = 520;

    static readonly Wait _wait_effect_play = Wait.Seconds(1);

    readonly List<FarmSpriteBattleUITpl> _elf_target_uis = [];

    static FarmManager Farm => FarmManager.Instance;

    Price Price => field ??= Price.On(c_button_hire, t_honey_consume, Price.Red);

    protected override void OnAwake()
    {
        base.OnAwake();
        c_group_content.Transform.DestroyChildren();
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        ListenWhileShown(ClientEventDef.FARM_SPRITE_RECRUIT, OnRecruited);
        ListenWhileShown(ClientEventDef.FARM_SPRITE_COLLECT_OVER, _ => _UpdateView());
        ListenWhileShown(ClientEventDef.FARM_COLLECT_CROP_SUCCESS, _ => _SetRecriutView());
        ListenWhileShown(ClientEventDef.UPDATE_USER_FARM_RESOURCE, _ => _SetRecriutView());
        ListenWhileShown(ClientEventDef.FARM_LEVEL_UPDATE, _ => _UpdateView());
        ListenWhileShown(ClientEventDef.FARM_VISIT_NEIGHBOR, _ => CloseDialog());
        _UpdateView();
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        _SetElfView([]);
        // The active flag is also the guard in OnRecruited, so an effect left on here would keep
        // the next welcome from starting.
        c_fx_ui_jinglingzhaomu.GameObject.Active = false;
    }

    protected override void _OnClickButton_hire()
    {
        // No next row means nothing is left to hire; _SetRecriutView hides the button in the same
        // case.
        if (Farm.Next_Recruit is null) return;
        PlayClick();
        if (Farm.Sprite_Slots < 1) Prompt.AutoAlert(Lang.Get("SPRITE_SLOTS_UNENOUGH"));
        else Price.Pay(Farm.RecruitSprite, shows_way: true);
    }

    void _UpdateView()
    {
        DrawPower();
        _SetRecriutView();
        _SetElfView(Farm.GetElfCollectDatas());
    }

    void DrawPower()
    {
        // Power is clamped for the percent alone, and the text shows it as it is. Integer division
        // drops the remainder, so two thirds gives 66, which the label, bar and marker share.
        var percent = int.Clamp(Farm.Power, 0, FarmManager.Max_Power) * 100 / FarmManager.Max_Power;
        c_text_poweramount.Text = $"{Farm.Power}/{FarmManager.Max_Power}";
        c_txt_percent.Text = $"{percent}%";
        c_ige_progress.FillAmount = percent / 100f;
        var marker = c_ige_percent.Transform;
        // At 75% this is (0.75 - 0.5) * 520 = 130, to the right of the centre.
        marker.LocalPosition = new((percent / 100f - 0.5f) * BAR_WIDTH, marker.LocalPosition.Y, 0);
    }

    void _SetRecriutView()
    {
        var row = Farm.Next_Recruit;
        // Without a next row the price is 0, but the object still supplies the icon and the held
        // amount.
        var price = new ThingFarmResource(FarmResourceType.FARM_RESOURCE_NECTAR, row?.consume ?? 0);
        t_honey_money.InitView(price.GetIcon(), price.Held);
        c_txt_sumsprite.Text = Lang.Get("TEXT_SUM", "{number}", Farm.Total_Sprites);
        c_txt_idle.Text = Lang.Get("TEXT_IDLE", "{number}", Farm.GetIdleSprite());
        c_txt_hire.Text = Lang.Get("TEXT_HIRE", "{number}", Farm.Sprite_Slots);
        c_button_hire.GameObject.SetActiveIfNeeded(row is not null);
        c_honey_consume.GameObject.SetActiveIfNeeded(row is not null);
        c_txt_hirefull.GameObject.SetActiveIfNeeded(row is null);
        Price.Show(price);
    }

    void _SetElfView(List<FarmLandCollect> work)
    {
        _elf_target_uis.ForEach(x => x.SetVisible(false));
        FarmSpriteBattleUITplPool.Instance.Fill(_elf_target_uis, c_group_content.Transform, work, (cell, collect) => cell.UpdateView(collect));
        c_obj_leasure_area.GameObject.SetActiveIfNeeded(work.Count == 0);
    }

    void OnRecruited(object? data)
    {
        _SetRecriutView();
        // A recruit that arrives while the effect plays updates the counts but does not restart
        // it.
        if (!c_fx_ui_jinglingzhaomu.GameObject.Active) StartRoutine(Welcome());
    }

    IEnumerator Welcome()
    {
        FarmField.Sound(SoundNameConfig.Instance.COMMON_LEVEL_UP);
        c_fx_ui_jinglingzhaomu.GameObject.Active = true;
        c_fx_ui_jinglingzhaomu.GameObject.GetBelow<Animator>()?.Play("cheer");
        yield return _wait_effect_play;
        c_fx_ui_jinglingzhaomu.GameObject.Active = false;
    }
}

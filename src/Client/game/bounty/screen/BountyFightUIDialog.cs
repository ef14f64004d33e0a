/*
 * Runs a hunt's screen around a loop of requests. Enter joins through BountyManager and opens the
 * dialog, whose OnShowDialog takes the first snapshot from Fight_Data_Queue, starts the field and
 * draws. EachFrame then asks for data at intervals, and OnPolled either draws the next snapshot
 * or, when its finish is 1, asks for the result that OnFinished shows. The flag _finish holds it
 * all together: while it is true nothing is requested and late answers are dropped.
 */
using System;
using System.Numerics;
using Corvel;
using Engine;
using ProtobufLibrary;
using UIBinderGenerator;

/// <summary>The screen over a hunt. It asks the server how things stand, and shows that above what the field makes up.</summary>
public sealed partial class BountyFightUIDialog : BountyFightUIDialogGen
{
    const float CAMERA_STEP = 0.1f;
    const string ROAR = "boss_enter.opus";

    static readonly Color _extra_on = new(176 / 255f, 1, 161 / 255f);
    static readonly Type[] _above = [typeof(BountyRebirthUIDialog), typeof(BountyExitFightUIDialog), typeof(BountyExtraDamageUIDialog)];

    Camera? _ui_camera;
    /// <summary>
    /// _shown_time is the number of seconds last written to the clock; -1 makes the first frame
    /// write it.
    /// </summary>
    int _boss_id, _fight_end_time, _shown_time;
    float _fight_time;
    /// <summary>
    /// True whenever no hunt is running here: before the first start, after the end, and once
    /// hidden.
    /// </summary>
    bool _finish = true;

    public static BountyFightFieldManger? Fight_Field => BountyFightFieldManger.Current;

    static BountyManager Bounty => BountyManager.Instance;

    /// <summary>Joins the hunt for a boss, or comes back to it.</summary>
    public static void Enter(int boss_id, Action? entered = null) => Bounty.EnterFight(boss_id, () =>
    {
        PopUpManager.Instance.AddPopUp(Instance, boss_id);
        entered?.Invoke();
    });

    /// <summary>Before the result: the field goes with all that lies over it.</summary>
    public static void Leave()
    {
        // The dialogs above go even when the fight screen is not open; the music is resumed only
        // when it is.
        CloseDialogsAbove();
        if (!PopUpManager.Instance.IsShow(typeof(BountyFightUIDialog))) return;
        PlaceTune.Resume();
        PopUpManager.Instance.RemovePopUp(typeof(BountyFightUIDialog));
    }

    public override bool Has_Own_Music => true;

    protected override void OnAwake()
    {
        base.OnAwake();
        _numbers = new(c_panel_numbers.Transform, NumberPlace);
        (c_button_test.GameObject.Active, c_bountytestuitpl.GameObject.Active) = (false, false);
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        // Needs a boss id and a snapshot already queued. Without either no field is started, and
        // with _finish still true EachFrame stays idle.
        if (param is not int boss_id || !Bounty.Fight_Data_Queue.TryDequeue(out var first)) return;
        (_boss_id, _fight_end_time, _ui_camera) = (boss_id, first.fight_end_time, PopUpManager.Instance.GetCamera(this));
        SoundManager.Instance.PlayBgMusic(SoundNameConfig.Instance.FIGHT_BGM, false, true, 1, 0);
        FightManager.Instance.StartBountyFight(first, boss_id);
        if (Fight_Field is not { } field) return;
        (_finish, _shown_time) = (false, -1);
        // Puts the field just beneath the interface: with the screen's camera at depth 2, the
        // field's gets 1.9.
        field.Camera.Depth = (_ui_camera?.Depth ?? 0) - CAMERA_STEP;
        SoundManager.Instance.PlaySound(ROAR, false, 1, 0);
        DrawExtraDamage();
        // Added at each showing, because ExitFight drops them when the screen is hidden.
        foreach (var (type, listener) in Fight_Listeners) FightManager.Instance.AddListener(type, listener);
        Draw(first);
    }

    public override void OnHideDialog()
    {
        base.OnHideDialog();
        // From here OnPolled and OnFinished turn away answers that are still on their way.
        _finish = true;
        _skill_name_attacker?.Stop();
        FightUnitHpBarPool.Instance.Despawn(_hp_bars);
        if (Fight_Field is not null) FightManager.Instance.ExitFight(); // takes all listeners off the fight's bus
    }

    /// <summary>Where a point of the field is seen, as a point of the panel that holds bars and numbers.</summary>
    public Vector2 WorldPointToAnchoredPosition(Vector3 world_point) =>
        Fight_Field is { } field && c_panel_field.RectTransform.ToLocal(field.Camera.WorldToScreen(world_point), _ui_camera, out var local) ? local : default;

    protected override void EachFrame()
    {
        if (_finish || Fight_Field is not { } field) return;
        // Counts in the field's time, not the clock's: at a Time_Scale of 2 a frame of 0.02 counts
        // as 0.04, so requests come twice as often.
        if ((_fight_time += TimeUtil.frameDeltaTime * field.Time_Scale) > BountyManager.FIGHT_DISTANCE)
        {
            _fight_time = 0;
            Bounty.GetFightData(_boss_id, OnPolled);
        }
        // Held at 0 once the end time has passed. The text is rewritten only when the second
        // changes, and the call stores the new value as it formats it.
        var left = int.Max(0, _fight_end_time - TimeUtil.Now);
        if (left != _shown_time) c_text_left_time.Text = TimeUtil.GetTimeStrHHMMSS(_shown_time = left, cutHH: true);
    }

    protected override void _OnClickButton_back()
    {
        PlayClick();
        PopUpManager.Instance.AddPopUp(BountyExitFightUIDialog.Instance, _boss_id);
    }

    protected override void _OnClickButton_x2()
    {
        PlayClick();
        // Once the extra damage is bought the button only clicks. DrawExtraDamage travels with the
        // offer, so this screen is redrawn after the purchase.
        if (!Bounty.Extra_Damage) PopUpManager.Instance.AddPopUp(BountyExtraDamageUIDialog.Instance, new BountyExtraDamageUIDialog.Offer(_boss_id, DrawExtraDamage));
    }

    protected override void _OnClickbutton_test() => PlayClick();

    static void CloseDialogsAbove()
    {
        foreach (var dialog in _above) PopUpManager.Instance.RemovePopUp(dialog);
    }

    /// <summary>Answers may come when the player has left.</summary>
    void OnPolled()
    {
        if (_finish || !Bounty.Fight_Data_Queue.TryDequeue(out var snapshot)) return;
        if (snapshot.finish == 1) Bounty.GetFinishFightData(OnFinished);
        else Draw(snapshot);
    }

    void OnFinished(MsgBountyFightFinishData result)
    {
        if (_finish) return;
        // Set before the result opens, to stop further requests and to turn away a second finish
        // answer. The screen itself stays until the result dialog removes it.
        _finish = true;
        FightManager.Instance.FinishFight();
        CloseDialogsAbove();
        PopUpManager.Instance.AddPopUp(BountyFightResultUIDialog.Instance, result);
    }

    void Draw(MsgBountyBossFightData snapshot)
    {
        // The order matters: new hunters must be in the field before AttachNewBars walks its
        // units, and the boss's bar must be attached and listening before his health is sent out
        // below.
        Fight_Field?.AddNewFightPlayer(snapshot.fight_player_list);
        AttachNewBars();
        t_fightbountyhunterrankinguitpl.UpdateView(snapshot.guild_damage_list, snapshot.bounty_guild_data);
        ClientEventManager.Instance.Update(ClientEventDef.REFRESH_BOUNTY_BOSS_HP, snapshot.boss_hp_percent);
        // The server's share decides the fall, not the damage that the field has counted.
        if (snapshot.boss_hp_percent <= 0) Fight_Field?.FellBoss();
    }

    void DrawExtraDamage()
    {
        c_text_x2_state.Text = Bounty.Extra_Damage ? Lang.Get("BOUNTY_HAVE_EXTRA_DAMAGE") : Lang.Get("BOUNTY_NO_EXTRA_DAMAGE");
        c_text_x2_state.Color = Bounty.Extra_Damage ? _extra_on : Price.Red;
        c_sword_h.GameObject.Active = Bounty.Extra_Damage;
    }
}

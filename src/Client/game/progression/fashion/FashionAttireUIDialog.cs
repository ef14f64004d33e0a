/*
 * Runs the wardrobe screen: two rails of cells, a panel for the chosen item and a stage with the
 * hero. Open refreshes both managers before the dialog appears; OnShowDialog then subscribes to
 * events, fills the rails, draws and sets up the stage. A tap on a cell ends in
 * SelectFashionAttire or SelectScene, which either just show the item or first ask the server to
 * equip it. Draw derives marks and buttons from the managers and the two chosen ids, so it has to
 * follow a change of either. OnHideDialog gives back cells, lines, effect and stage.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;

/// <summary>The wardrobe: what is unlocked is put on by a tap, the rest can be tried on. Its stage lies below it.</summary>
public sealed partial class FashionAttireUIDialog : FashionAttireUIDialogGen, IAvatarProvider, IHideAvatarUI
{
    const string DOORS_OPEN = "fx_UI_window_open", DOORS_CLOSE = "fx_UI_window_close";
    /// <summary>How far the hero's middle sinks for each part that a screen is lower than the stage was made for.</summary>
    const float SINKING = 600;

    readonly List<FashionAttireItemUITpl> _attire_list = [], _scene_list = [];
    FashionAttributeList _property_list = null!;
    FashionFieldManager? _fashion_field;
    AvatarRotater _avatar_rotater = null!;
    Animator _effect_animtor = null!;
    Routine? _effect_coroutinue;
    ParticleEffect? _particle;
    /// <summary>
    /// Decides which half the name, attributes and buttons serve. The chosen ids of both halves are
    /// kept while it flips.
    /// </summary>
    bool _acts_on_scenes;

    static FashionAttireManager Attires => FashionAttireManager.Instance;
    static FashionSceneManager Scenes => FashionSceneManager.Instance;

    public int Current_Fashion_Attire_Chosen_Id { get; private set; }
    public int Current_Scene_Chosen_Id { get; private set; }
    public AvatarResManager Res_Manager { get; private set; } = null!;

    /// <summary>Only when both halves are fresh.</summary>
    public static void Open() => Attires.PullInfo(() => Scenes.PullInfo(() => PopUpManager.Instance.LeadTo(Instance)));

    public string GetEquipAvatarPath(EquipType equip_type) => UserEquipmentManager.Instance.GetEquipAvatarPath(equip_type);

    public GameProperty GetWingsType() => User.Instance.GetWingsType();

    /// <summary>
    /// Answers with the chosen attire, not the worn one, so that a locked attire can be tried on.
    /// </summary>
    public int GetFashionAttireId() => Current_Fashion_Attire_Chosen_Id;

    protected override void OnAwake()
    {
        base.OnAwake();
        _property_list = new(c_panel_attribute.Transform);
        _avatar_rotater = c_image_bg.GameObject.GetOrAdd<AvatarRotater>();
        _effect_animtor = c_fx_ui_fashion_door.Get<Animator>()!;
        // At a height ratio of 0.9 the effect sinks by 0.1 * 600 = 60; from 1 upwards Max holds
        // the shift at 0. The shift is relative, so running this twice would sink it twice.
        c_particle_transform.AnchoredPosition -= new Vector2(0, MathF.Max(0, 1 - DeviceUtils.GetHeightRatio()) * SINKING);
    }

    public override void OnShowDialog(object? param)
    {
        base.OnShowDialog(param);
        foreach (var key in new[]
        {
            ClientEventDef.FASHION_ATTIRE_UNLOCK, ClientEventDef.FASHION_SCENE_UNLOCK, ClientEventDef.FASHION_ATTIRE_LEVEL_UP, ClientEventDef.FASHION_SCENE_LEVEL_UP,
        }) ListenWhileShown(key, _ => Celebrate(SoundNameConfig.Instance.ROLE_LEVEL_UP));
        // This comes from a pull and not from a tap in this dialog, so it redraws without effect
        // or sound.
        ListenWhileShown(ClientEventDef.FASHION_ATTIRE_GET_NEW, _ => Draw());
        ListenWhileShown(ClientEventDef.FASHION_SCENE_GET_NEW, _ => Draw());
        _effect_animtor.Play(DOORS_OPEN);
        (Current_Fashion_Attire_Chosen_Id, Current_Scene_Chosen_Id, _acts_on_scenes) = (Attires.GetEquippedID(), Scenes.GetEquippedID(), false);
        Hang(_attire_list, c_content_fashion_attire, "Fashion", FashionAttireConfig.Manager.GetAllFashionList(), (x, id) => x.InitFashionAttireView(id, SelectFashionAttire));
        Hang(_scene_list, c_content_fashion_scene, "Scene", FashionSceneConfig.Manager.GetAllSceneList(), (x, id) => x.InitSceneView(id, SelectScene));
        // Must come before the next line: Has_Dot reads the dots that Draw sets.
        Draw();
        // Each rail moves to its first cell with a dot, or else to its first cell, which relies on
        // a rail with at least one cell.
        foreach (var rail in new[] { _attire_list, _scene_list }) (rail.Find(x => x.Has_Dot) ?? rail[0]).BringIntoSight();
        ShowStage();
    }

    public override void OnHideDialog()
    {
        FashionAttireItemUITplPool.Instance.Despawn(_attire_list);
        FashionAttireItemUITplPool.Instance.Despawn(_scene_list);
        _property_list.Clear();
        _fashion_field.OrNull()?.Hide();
        // A close that still waits for the doors must not call CloseDialog later. The reset to
        // null below also lets Click answer at the next showing.
        CoroutineRunner.Instance?.StopRoutine(_effect_coroutinue);
        _particle.OrNull()?.DespawnSelf();
        (_effect_coroutinue, _particle) = (null, null);
        base.OnHideDialog();
    }

    public void SelectFashionAttire(int id)
    {
        // A locked attire and the worn one are only shown. One that is unlocked but not worn goes
        // to the server first and is shown once the reply is in.
        if (!Attires.IsUnlocked(id) || id == Attires.GetEquippedID()) ShowAttire(id);
        else Attires.EquipFashionAttire(id, () => OnEquipped(ClientEventDef.FASHION_ATTIRE_CHANGE_SUCCESS, () => ShowAttire(id)));
    }

    public void SelectScene(int id)
    {
        // As with attires: a locked scene is staged at once, an unlocked one after the server has
        // taken it.
        if (!Scenes.IsUnlocked(id) || id == Scenes.GetEquippedID()) ShowScene(id);
        else Scenes.EquipFashionScene(id, () => OnEquipped(ClientEventDef.FASHION_SCENE_CHANGE_SUCCESS, () => ShowScene(id)));
    }

    protected override void _OnClickbutton_Book() => Click(() => PopUpManager.Instance.AddPopUp(FashionBookAttrUIDialog.Instance));

    protected override void _OnClickButton_Attire_Unlock() => Click(() => FashionUnlockUIDialog.Instance?.InitAttire(Current_Fashion_Attire_Chosen_Id));

    protected override void _OnClickButton_Scene_Unlock() => Click(() => FashionUnlockUIDialog.Instance?.InitScene(Current_Scene_Chosen_Id));

    protected override void _OnClickButton_Attire_Upgrade() => Click(() => FashionUpgradeUIDialog.Instance?.ShowAttireUpdateView(Current_Fashion_Attire_Chosen_Id));

    protected override void _OnClickButton_Scene_Upgrade() => Click(() => FashionUpgradeUIDialog.Instance?.ShowSceneUpdateView(Current_Scene_Chosen_Id));

    /// <summary>
    /// The routine plays the doors first and calls CloseDialog at its end, so a tap here doesn't
    /// hide the dialog at once.
    /// </summary>
    protected override void _OnClickbutton_close() => Click(() => _effect_coroutinue ??= CoroutineRunner.Instance?.StartRoutine(PlayCloseEffect()));

    /// <summary>Nothing answers once the doors are closing.</summary>
    void Click(Action action)
    {
        PlayClick();
        // The sound above comes even for a tap that is then ignored. The routine field is set only
        // while the doors close.
        if (IsShow() && _effect_coroutinue is null) action();
    }

    IEnumerator PlayCloseEffect()
    {
        _effect_animtor.Play(DOORS_CLOSE);
        // Waits for the length of the closing clip, so that the dialog isn't taken away while the
        // doors still move.
        yield return Wait.Seconds(_effect_animtor.GetClipLength(DOORS_CLOSE));
        CloseDialog();
    }

    /// <summary>
    /// Fills either rail; the init given by the caller binds each cell to its half and its tap
    /// handler.
    /// </summary>
    static void Hang(List<FashionAttireItemUITpl> cells, Component rail, string name, List<int> ids, Action<FashionAttireItemUITpl, int> init) =>
        FashionAttireItemUITplPool.Instance.Fill(cells, rail.Transform, ids, (cell, id) =>
        {
            cell.GameObject.Name = $"{name}_{cells.Count}";
            init(cell, id);
        });

    void ShowStage()
    {
        // Made before the early return, so that ShowAttire can use it even when there is no stage.
        Res_Manager = new(this, AvatarType.IDLE);
        if ((_fashion_field = FashionFieldManager.Instance) is null || PopUpManager.Instance.GetCamera(this) is not { } camera) return;
        // Puts the stage's camera 0.1 below the dialog's own, so that the dialog is drawn over the
        // stage.
        _fashion_field.Camera.Depth = camera.Depth - 0.1f;
        // Show stages the equipped scene, which is also the chosen one at this point, so stage and
        // rail agree.
        _fashion_field.Show(Res_Manager);
        if (_fashion_field.GetRoleBase() is { } hero) _avatar_rotater.Init(hero, camera);
    }

    void ShowAttire(int id)
    {
        // Compared before the id is overwritten. A second tap on the shown attire only brings the
        // buttons back to this half and leaves the avatar alone.
        var is_other = id != Current_Fashion_Attire_Chosen_Id;
        (Current_Fashion_Attire_Chosen_Id, _acts_on_scenes) = (id, false);
        Draw();
        if (is_other && Res_Manager.ChangeFashionAttire(id)) _fashion_field?.OnFashionAttireChange(Res_Manager.Base_Avatar);
    }

    void ShowScene(int id)
    {
        // Must be asked before the id is overwritten below, or the stage would never change.
        if (id != Current_Scene_Chosen_Id) _fashion_field?.OnFashionSceneChange(id);
        (Current_Scene_Chosen_Id, _acts_on_scenes) = (id, true);
        Draw();
    }

    void OnEquipped(string change_event, Action show)
    {
        // Raised even when the dialog was closed before the reply came, since the equipped id has
        // changed for other listeners too. Only what follows needs the dialog.
        ClientEventManager.Instance.Update(change_event);
        if (!IsShow()) return;
        show();
        Celebrate(SoundNameConfig.Instance.EQUIP_CHANGE);
    }

    void Celebrate(string sound)
    {
        // Kept so that OnHideDialog can despawn it.
        _particle = ParticleEffectManager.Instance.PlayEffect(ParticleEffectName.EquipTrans, c_particle_transform, Vector3.Zero);
        SoundManager.Instance.PlaySound(sound, false, 1, 0);
        Draw();
    }

    void Draw()
    {
        foreach (var cell in _attire_list) cell.UpdateView(Current_Fashion_Attire_Chosen_Id, !_acts_on_scenes);
        foreach (var cell in _scene_list) cell.UpdateView(Current_Scene_Chosen_Id, _acts_on_scenes);
        c_panel_attire.GameObject.SetActiveIfNeeded(!_acts_on_scenes);
        c_panel_scene.GameObject.SetActiveIfNeeded(_acts_on_scenes);
        if (_acts_on_scenes) DrawChosen(Scenes, Current_Scene_Chosen_Id, c_button_scene_unlock, c_button_scene_upgrade, c_scene_reddot);
        else DrawChosen(Attires, Current_Fashion_Attire_Chosen_Id, c_button_attire_unlock, c_button_attire_upgrade, c_attire_reddot);
    }

    void DrawChosen(IFashionManager half, int id, Button unlock, Button upgrade, Component dot)
    {
        c_text_fashion_attire_name.Text = half.GetRow(id)?.name ?? "";
        // Only id 0 shows its description here; for other ids the text is emptied.
        c_text_plain.Text = id == 0 ? half.GetRow(id)?.desc ?? "" : "";
        // The level of a locked id reads as 1, so a locked item shows what its first level would
        // bring.
        _property_list.Show(half.GetLevelRow(id, half.GetFashionLevel(id)));
        unlock.GameObject.SetActiveIfNeeded(!half.IsUnlocked(id));
        upgrade.GameObject.SetActiveIfNeeded(id > 0 && half.IsUnlocked(id));
        dot.GameObject.SetActiveIfNeeded(half.CanLevelUp(id));
    }
}

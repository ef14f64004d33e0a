using System;
using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using ServerCommon;
using UIBinderGenerator;
using Vantrel;

/// <summary>
/// The chest on the hero page: a tap opens it, and it shows what waits inside. Openings run apart from the page, so one that has begun
/// goes on, and ends in its dialog, while another page is shown.
/// </summary>
public sealed partial class MainChestUITpl : MainChestUITplGen, IUINavigationNode
{
    const float ASPECT_SCALE_RATE = 0.85f, ENDED = 0.99f;
    const string IDLE = "Idle", OPEN = "haveCandidate", OPENING = "Openning", BEST_OPENING = "fx_UI_chest_finalopen", RUNNING = "Delegate";

    /// <summary>Seconds for which the chest of the best qualities shakes before the notes of its colour.</summary>
    const float SHAKES = 0.83f;

    /// <summary>The first quality of each colour. Each colour has one more note.</summary>
    static readonly int[] _color_steps = [1, 2, 3, 5, 8, 12, 17, 23, 30, 37];

    readonly List<ParticleSystem> _anim_particles = [];
    readonly Dictionary<QualityType, GameObject> _quality_effect_dic = [];
    Animator? _anim, _delegate_anim;
    QualityType _last_quality_type;
    bool _is_opening;
    Routine? _open_coroutine;

    static Equipment? Waiting => UserEquipmentManager.Instance.GetNowDefaultCandidateEquipment();

    static UserChestManager Chest => UserChestManager.Instance;

    static float Speed => CardPrivilegeManager.Instance.IsYearCard() ? 2 : 1;

    /// <summary>The automatic opening is on, and nothing in its last batch was worth keeping.</summary>
    static bool IsRunning => Chest.Is_Auto_Openning && !Chest.Delegate_Candidate_Up_To_Standard;

    /// <summary>It opens, or holds what the automatic opening is about to sell: between two chests others may have the screen.</summary>
    public bool Is_Busy => GameObject.ActiveInTree
        && (_is_opening || IsRunning && Waiting is not null || GameService.IsUnderWay(ServerApi.SERVER_API_CHEST_EXTRACT_EQUIPMENT));

    /// <summary>Each time the page is shown.</summary>
    public void InitView(bool have_candidate)
    {
        Chest.CheckIsUpdating();
        ShowLevel(null);
        _delegate_anim?.Play(Chest.Is_Auto_Openning ? RUNNING : IDLE); // it went on, or ended, behind another page
        if (!_is_opening && have_candidate) _open_coroutine = Run(OpenAndAsk(OPENING));
        else if (!_is_opening) _anim?.Play(IDLE);
        CelebrateGrowth();
    }

    /// <summary>After the page has attached its own.</summary>
    public void RegisterEvent()
    {
        ListenWhileEnabled(ClientEventDef.EQUIPMENT_SELL, OnSold);
        ListenWhileEnabled(ClientEventDef.EQUIPMENT_GET_NEW, OnNewDrop);
        ListenWhileEnabled(ClientEventDef.EQUIPMENT_CHANGE, OnWorn);
        ListenWhileEnabled(ClientEventDef.EQUIPMENT_REFRESH_ALL_EQUIPMENT, OnWorn);
        ListenWhileEnabled(ClientEventDef.CHEST_LEVEL_UP, OnChestChanged);
        ListenWhileEnabled(ClientEventDef.CHEST_START_DELEGATE, ShowRunning);
        ListenWhileEnabled(ClientEventDef.CHEST_END_DELEGATE, ShowResting);
    }

    public void UpdateMoney() => c_text_chest.Text = NumberText.Of(UserMoneyManager.Instance.GetMoney(MoneyType.Box));

    public void Naviagation(UINavigationType nav_type)
    {
        if (nav_type == UINavigationType.Nav_Box_Upgrade) PopUpManager.Instance.AddPopUp(ChestInfoUIDialog.Instance, false);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        if (!DeviceUtils.IsHighAspectDevice()) Transform.LocalScale *= ASPECT_SCALE_RATE;
        _anim = c_anim_chest.Get<Animator>();
        _delegate_anim = c_button_delegate.Get<Animator>();
        foreach (var place in new Component[] { c_anim_chest, c_button_delegate })
        {
            var systems = new List<ParticleSystem>();
            place.GameObject.GetAllBelow(systems, inactive: true);
            _anim_particles.AddRange(systems);
        }
    }

    protected override void WhenStarted()
    {
        FuncUnlockManager.Instance.Register(FunctionType.CHEST_DELEGATE, c_button_delegate.GameObject);
        FuncUnlockManager.Instance.Register(FunctionType.MAIN_CHEST_LEVEL, c_button_level.GameObject);
        FuncUnlockManager.Instance.Register(FunctionType.MAIN_CHEST, c_button_chest.GameObject);
    }

    protected override void _OnClickButton_chest()
    {
        base._OnClickButton_chest();
        if (IsRunning) StopRunning("CHEST_DELEGATE_STOPPED");
        else if (Waiting is not null)
        {
            if (!_is_opening) Decide();
        }
        else if (UserMoneyManager.Instance.GetMoney(MoneyType.Box) != 0) Chest.ExtractEquipment();
        else UserMoneyManager.Instance.NotEnoughAlert(MoneyType.Box);
    }

    protected override void _OnClickButton_level()
    {
        base._OnClickButton_level();
        Naviagation(UINavigationType.Nav_Box_Upgrade);
    }

    protected override void _OnClickButton_delegate()
    {
        base._OnClickButton_delegate();
        if (IsRunning) StopRunning("CHEST_DELEGATE_STOPPED");
        else if (Waiting is not null) StopRunning("PLEASE_HANDLE_CURRENT_CHEST");
        else PopUpManager.Instance.AddPopUp(ChestDelegateUIDialog.Instance, false);
    }

    static void StopRunning([TextKey] string text)
    {
        Chest.StopDelegate();
        Prompt.AutoAlert(Lang.Get(text));
    }

    /// <summary>The piece may have gone while the chest was still opening.</summary>
    static void Decide()
    {
        ScreenGate.Instance.Forget(ShowKept);
        if (Waiting is not null) PopUpManager.Instance.AddPopUp(GetEquipmentUIDialog.Instance);
    }

    /// <summary>What the automatic opening has kept, unless he has stopped it to look by himself.</summary>
    static void ShowKept()
    {
        if (Chest.Is_Auto_Openning) Decide();
    }

    void ShowLevel(object? _) => c_text_chest_level.Text = NumberText.Of(Chest._chest_level);

    void ShowRunning(object? _) => _delegate_anim?.Play(RUNNING);

    void ShowResting(object? _) => _delegate_anim?.Play(IDLE);

    void OnNewDrop(object? _)
    {
        if (Waiting is null) Close();
        else
        {
            _open_coroutine?.Stop();
            _open_coroutine = Run(Chest.Is_Auto_Openning ? OpenBatch() : Open());
        }
    }

    /// <summary>Something was worn, or everything was read anew.</summary>
    void OnWorn(object? _)
    {
        if (Chest is { Is_Auto_Openning: true, Delegate_Auto_Change: true }) return;
        if (Waiting is null) Close();
        else StayOpen();
    }

    void OnSold(object? data)
    {
        if (Waiting is null) Close();
        else StayOpen();
        ParticleEffectManager.Instance.PlayEffect(ParticleEffectName.UIChuShou, c_particle_sell, Vector3.Zero);
        SoundManager.Instance.PlaySound(SoundNameConfig.Instance.EQUIP_SELL, false, 1, 0);
        int exp = 0, gold = 0;
        foreach (var piece in data as List<Equipment> ?? [])
        {
            exp += EquipmentSellConfigManager.Instance.getEquipmentSellExp(piece.Quality);
            gold += EquipmentSellConfigManager.Instance.getEquipmentSellMoney(piece.Quality, piece.Level);
        }
        if (exp > 0) DamageNumberManager.Instance.PopNumber(DamageNumberType.EXP, c_effect_exp, true, exp, Vector2.Zero);
        if (gold > 0) DamageNumberManager.Instance.PopNumber(DamageNumberType.GOLD, c_effect_gold, true, gold, Vector2.Zero);
    }

    void Close()
    {
        StopOpening();
        _anim?.Play(IDLE);
    }

    void StayOpen()
    {
        ShowWaiting();
        if (!_is_opening && _anim?.IsIn(OPEN) == false) _anim.Play(OPEN);
    }

    void StopOpening()
    {
        _open_coroutine?.Stop();
        _open_coroutine = null;
        _is_opening = false;
    }

    static Routine? Run(IEnumerator steps) => CoroutineRunner.Instance?.StartRoutine(steps);

    IEnumerator Open()
    {
        var quality = Waiting!.Quality;
        var state = StateFor(quality);
        var steps = PlayOpening(state);
        SoundManager.Instance.PlaySound(SoundNameConfig.Instance.CHEST_CLICK, false, 1, 0);
        if (state == BEST_OPENING) SoundManager.Instance.PlaySound("chest_shake.opus", false, 1, 0);
        SoundManager.Instance.PlaySound($"chest_open_{Array.FindLastIndex(_color_steps, x => x <= (int)quality) + 1}.opus", false, 1, state == BEST_OPENING ? SHAKES / Speed : 0);
        while (steps.MoveNext()) yield return steps.Current;
        while (PopUpManager.Instance.IsShow(typeof(CommonAwardItemUIDialog))) yield return null; // a piece that comes with an award does not cover it
        Decide();
    }

    IEnumerator OpenBatch()
    {
        ShowRunning(null);
        SoundManager.Instance.PlaySound(SoundNameConfig.Instance.CHEST_CLICK, false, 1, 0);
        return OpenAndAsk(StateFor(Waiting!.Quality));
    }

    /// <summary>What the automatic opening has kept asks for a decision by itself; a piece from a tap waits for the next tap.</summary>
    IEnumerator OpenAndAsk(string state)
    {
        for (var steps = PlayOpening(state); steps.MoveNext();) yield return steps.Current;
        if (Chest is { Delegate_Candidate_Up_To_Standard: true, Delegate_Auto_Change: false }) ScreenGate.Instance.Await(ShowKept);
    }

    IEnumerator PlayOpening(string state)
    {
        ShowWaiting();
        if (_anim is not null) _anim.Speed = Speed;
        foreach (var particles in _anim_particles) particles.Speed = Speed;
        _is_opening = true;
        _anim?.Play(state);
        while (_anim.IsAlive() && !_anim.IsIn(OPEN) && !(_anim.IsIn(state) && _anim.Progress >= ENDED)) yield return null;
        _is_opening = false;
    }

    /// <summary>The best qualities of this chest make more of it.</summary>
    static string StateFor(QualityType quality)
    {
        var known = ChestConfig.Get(Chest._chest_level)?.Drop_Qualitys ?? [];
        return known.IndexOf(quality) < known.Count - UserChestManager.RARE_QUALITIES ? OPENING : BEST_OPENING;
    }

    void ShowWaiting()
    {
        if (Waiting is not { } piece) return;
        c_image_candidate_equipment.SetImage(piece.Icon);
        if (_last_quality_type == piece.Quality) return;
        if (_quality_effect_dic.TryGetValue(_last_quality_type, out var last)) last.Transform.SetParent(c_panel_hide);
        _last_quality_type = piece.Quality;
        if (_quality_effect_dic.TryGetValue(piece.Quality, out var effect)) effect.Transform.SetParent(c_particle_chest);
        else if (ChestQualityConfigManager.Instance.GetChestQualityEffect(piece.Quality) is { } template)
            _quality_effect_dic[piece.Quality] = effect = template.Clone(c_particle_chest);
        else return;
        effect.Transform.LocalPosition = Vector3.Zero;
        effect.Transform.LocalScale = Vector3.One;
    }
}

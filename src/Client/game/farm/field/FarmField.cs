using System;
using System.Collections.Generic;
using Corvel;
using Engine;
using ServerCommon;

/// <summary>What the own and a visited farm have in common: clouds, tune, six lands, and the clock of their contests.</summary>
/// <param name="window">That it lies in.</param>
/// <param name="clouds">See <see cref="CloudCurtain"/>.</param>
/// <param name="lands">In their order.</param>
/// <param name="timer">Its name at the scheduler.</param>
/// <param name="settle">Gets each contest whose time is over.</param>
sealed class FarmField(UIDialog window, Transform clouds, MainFarmLandUITpl[] lands, string timer, Action<FarmLandCollect> settle)
{
    const float BED_AFTER_BED = 0.1f;

    readonly List<FarmLandCollect> _land_collects = [];
    IFarmUser? _farm;

    public CloudCurtain Clouds { get; } = new(window, clouds);

    public static MainFarmLandUITpl[] Cells<T>(params UIBinder[] places) where T : MainFarmLandUITpl, new() =>
        Array.ConvertAll<UIBinder, MainFarmLandUITpl>(places, x => x.GameObject.AddComponentIfNeeded<T>());

    public static void Sound(string name, float delay = 0) => SoundManager.Instance.PlaySound(name, false, 1, delay);

    public MainFarmLandUITpl? Land(object? index) => index is int land && land >= 1 && land <= lands.Length ? lands[land - 1] : null;

    public void Enter(IFarmUser farm)
    {
        _farm = farm;
        _land_collects.Clear();
        Clouds.Part();
        PlaceTune.Enter(window, SoundNameConfig.Instance.HOME_BGM);
        window.ListenWhileShown(ClientEventDef.REMOVE_POP_UP_DIALOG, _ => FarmManager.Instance.PopRipeRewards());
        Draw();
        FarmManager.Instance.PopRipeRewards();
    }

    public void Exit()
    {
        Scheduler.Instance?.Remove(timer);
        PlaceTune.Leave(window);
    }

    public void Draw()
    {
        for (var i = 0; i < lands.Length; i++) lands[i].UpdateView(i + 1);
        CheckCollect();
    }

    public void Sow()
    {
        Draw();
        for (var i = 0; i < lands.Length; i++) lands[i].Sprout(i * BED_AFTER_BED);
    }

    /// <summary>One that ended since the last tick is settled first: it would drop off the list unclaimed.</summary>
    public void CheckCollect()
    {
        if (_farm is null) return;
        SettleEnded();
        for (var i = 0; i < lands.Length; i++) lands[i].UpdateCollect(_farm.GetLandCollect(i + 1));
        _farm.GetLandCollects(_land_collects);
        if (_land_collects.Count == 0) Scheduler.Instance?.Remove(timer);
        else if (Scheduler.Instance?.HasRegister(timer) == false) Scheduler.Instance.RegisterSecond(timer, CheckCollect);
    }

    void SettleEnded()
    {
        foreach (var collect in _land_collects)
        {
            if (!collect.IsFinished()) continue;
            Land(collect.Land_Index)?.Burst();
            settle(collect);
        }
    }
}

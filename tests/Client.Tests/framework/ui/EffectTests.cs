/*
 * Checks how particle effects are played, called back, ended and reused, and how they block
 * touches meanwhile. The app is given a small effect table and prefabs as assets; tests play rows
 * of that table by id through ParticleEffectManager, let time run and look at _told, IsBlocked or
 * the children of the effect layer. Touches count as blocked while an EventStopUI object exists in
 * its layer.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;
using Xunit;

namespace Client.Tests.framework.ui;

public sealed class EffectTests : IDisposable
{
    const string GLOW = """{ "name": "Glow", "rect": { "size": [10, 10] } }""";

    /// <summary>
    /// The rows differ in what the tests need: 7 has a trigger time of its own, 8 and 9 ask for a
    /// mask, and 10 names a prefab that is not among the assets.
    /// </summary>
    readonly ClientApp _app = new(assets:
    [
        (PathUtils.GetCsvPath("cfg_effect_param"), """
            id,name,prefabUrl,duration,triggertime,need_mask,need_close_mask
            2,touch,Assets/Res/BundleRes/UIPrefabs/Effect/Glow.prefab,0.5,0,0,0
            7,coins,Assets/Res/BundleRes/UIPrefabs/Effect/Glow.prefab,2,0.5,0,0
            8,summon,Assets/Res/BundleRes/UIPrefabs/Effect/Glow.prefab,2,0,1,1
            9,long,Assets/Res/BundleRes/UIPrefabs/Effect/Glow.prefab,3,0,1,1
            10,broken,Assets/Res/BundleRes/UIPrefabs/Effect/None.prefab,2,0,1,1
            """),
        ("Assets/Res/BundleRes/UIPrefabs/Effect/Glow.prefab", GLOW),
        (PathUtils.GetUIPrefabPath("Common/EventStopUI"), """
            { "name": "EventStopUI", "rect": { "fill": [0, 0, 0, 0] }, "children": [
              { "name": "area", "rect": { "fill": [0, 0, 0, 0] }, "components": { "Image": { "TakesTouches": true } } } ] }
            """),
    ]);

    readonly List<string> _told = [];

    static Transform Page => LayerManager.Instance.GetLayer(LayerType.SCENE)!;
    static ParticleEffectManager Effects => ParticleEffectManager.Instance;
    static bool IsBlocked => GameObject.Find("GUIRoot/OverrideRoot/OverrideCanvas/LAYER_STOP_EVENTS/EventStopUI") is not null;

    public void Dispose() => _app.Dispose();

    /// <summary>
    /// Row 7 calls back at its trigger time of 0.5 and leaves at 2. Row 8 has a trigger time of 0,
    /// so its callback comes with the end of its duration.
    /// </summary>
    [Theory]
    [InlineData(7, 0.5f, 2)]
    [InlineData(8, 2, 2)]
    public void An_effect_calls_back_once_and_goes_home(int id, float called, float gone)
    {
        var effect = Effects.PlayEffect(id, Page, Vector3.One, () => _told.Add("called"))!;
        Assert.Equal(Vector3.One, effect.Transform.LocalPosition);

        _app.Screen.Run(called - 0.05f);
        Assert.Empty(_told);
        _app.Screen.Run(0.1f);
        Assert.Single(_told);
        _app.Screen.Run(gone - called + 0.1f);
        Assert.False(effect.GameObject.ActiveInTree);
        Assert.Single(_told);
        // Playing the same id again returns the very object that went home, so a finished effect
        // is pooled and callers must not hold on to it.
        Assert.Same(effect, Effects.PlayEffect(id, Page, default));
    }

    [Fact]
    public void An_early_end_calls_who_still_waits_and_a_stop_nobody()
    {
        // DespawnSelf still delivers a callback that has not come yet; StopPlay discards it.
        Effects.PlayEffect(8, Page, default, () => _told.Add("ended"))!.DespawnSelf();
        Effects.PlayEffect(8, Page, default, () => _told.Add("stopped"))!.StopPlay(null);

        Assert.Equal(["ended"], _told);
    }

    [Theory]
    [InlineData("ends")]
    [InlineData("hidden")]
    [InlineData("destroyed")]
    [InlineData("restart")]
    public void Touches_wait_for_an_effect_however_it_ends(string end)
    {
        var dialog = new GameObject("dialog", Page, ui: true);
        Effects.PlayEffect(8, dialog.Transform, default);
        // Two effects block and one ends: the block is held per effect, and only the last one to
        // finish may lift it.
        Effects.PlayEffect(8, dialog.Transform, default)!.DespawnSelf();
        Assert.True(IsBlocked); // the first one still plays

        if (end == "ends") _app.Screen.Run(2.1f);
        // No frame runs between these endings and the check, so hiding, destroying or clearing the
        // pool has to lift the block within the call itself.
        if (end == "hidden") dialog.Active = false;
        if (end == "destroyed") dialog.Destroy();
        if (end == "restart") Effects.DestroyAllPool();
        Assert.False(IsBlocked);
    }

    [Fact]
    public void What_cannot_play_stops_no_touch()
    {
        // A missing prefab and an unknown id both give null, and neither blocks touches nor calls
        // back.
        Assert.Null(Effects.PlayEffect(10, Page, default, () => _told.Add("called")));
        Assert.Null(Effects.PlayEffect(99, Page, default));
        new GameObject("hidden", Page, ui: true) { Active = false }.Transform.SetParent(Page);
        // Row 8 asks for a mask, but below a hidden parent the effect would not run to its end,
        // and a block would stay.
        Effects.PlayEffect(8, Page.Find("hidden"), default);

        Assert.False(IsBlocked);
        Assert.Empty(_told);
    }

    [Fact]
    public void The_fiftieth_tap_gets_through()
    {
        EventStopLayerManager.Instance.SwitchState(true);
        // Clicks on the blocking layer are counted, and the fiftieth removes it, so a block that
        // is never lifted cannot lock the player out for good.
        for (var i = 0; i < 49; i++) EventStopLayerManager.Instance.OnClickLayer();
        Assert.True(IsBlocked);
        EventStopLayerManager.Instance.OnClickLayer();
        Assert.False(IsBlocked);
    }

    [Fact]
    public void Effects_above_all_dialogs_take_masks_and_leave_them_for_the_next()
    {
        Effects.PlayOnEffectLayer(7, new Vector2(0.25f, 0.75f));
        Effects.PlayOnEffectLayer(9, new Vector2(0.5f, 0.5f));
        var layer = LayerManager.Instance.GetLayer(LayerType.EFFECT)!;
        var first = layer.Child(0);
        _app.Step(1 / 60f);
        // Each effect gets a holder as large as the screen, with the mask on it; the effect itself
        // is the holder's child, placed by viewport coordinates from 0 to 1.
        Assert.Equal((2, 0.7f, 720, 1440), (layer.ChildCount, first.Get<ParticleEffectMask>()!.Alpha, ((RectTransform)first).Width, ((RectTransform)first).Height));
        var place = LayerManager.Instance.GetCamera(LayerType.EFFECT)!.WorldToViewport(first.Child(0).Position);
        Assert.Equal((0.25f, 0.75f), (place.X, place.Y));

        // Row 7 ends at 2 seconds and row 9 at 3, so the holder of row 9 is the last to come back
        // and the first to be taken again.
        _app.Screen.Run(3.1f);
        Assert.Equal(0, layer.ChildCount);
        Effects.PlayOnEffectLayer(7, default);
        Assert.NotSame(first, layer.Child(0)); // the one that came back last
    }

    [Fact]
    public void Every_press_sparkles_where_it_is()
    {
        TouchScreenEffect.Initialize();
        // The press is not released, so the single child also shows that holding brings no second
        // effect.
        _app.Screen.Press(new Vector2(100, 300));
        _app.Step(1 / 60f);
        _app.Step(1 / 60f);

        var layer = LayerManager.Instance.GetLayer(LayerType.EFFECT)!;
        Assert.Equal(1, layer.ChildCount);
        var at = LayerManager.Instance.GetCamera(LayerType.EFFECT)!.WorldToScreen(layer.Child(0).Position);
        Assert.Equal((100, 300), (MathF.Round(at.X), MathF.Round(at.Y)));
        _app.Screen.Run(0.6f);
        Assert.Equal(0, layer.ChildCount);
    }
}

/*
 * Plays every named effect and loads every named sound from the real packs, in a headless app that
 * has started the game. An effect passes when its callback comes; whether it is seen is counted
 * separately. The log is collected from the end of the start on, and the effects must leave it
 * empty.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Corvel;
using Engine;
using Engine.Headless;
using Xunit;

namespace Play.Tests;

/// <summary>Buttons send their requests when an effect calls back: one that is missing makes them dead.</summary>
public sealed class SoundsAndEffects : IDisposable
{
    readonly HeadlessApp _app;
    readonly List<string> _said = [];

    public SoundsAndEffects()
    {
        var platform = new HeadlessPlatform(720, 1440, Packs.Folder());
        _app = new HeadlessApp(platform);
        GameStart.Begin(platform);
        Log.Written += (text, _, _) => _said.Add(text);
    }

    public void Dispose()
    {
        _app.Dispose();
        FreshStart.Run();
    }

    [Fact]
    public void Every_effect_shows_and_calls_back()
    {
        var page = LayerManager.Instance.GetLayer(LayerType.SCENE)!;
        // Holds the effects that have not called back yet; each callback takes its own name out.
        var waiting = Enum.GetValues<ParticleEffectName>().Except([ParticleEffectName.COUNT]).ToHashSet();
        var shown = new List<ParticleEffectName>();
        // A copy, because callbacks change the set while the loop runs.
        foreach (var name in waiting.ToList())
        {
            var effect = ParticleEffectManager.Instance.PlayEffect(name, page, Vector3.Zero, () => waiting.Remove(name));
            Assert.True(effect is not null, $"{name} does not play");
            _app.Run(0.1f);
            var below = new List<WorldRenderer>();
            effect.GameObject.GetAllBelow(below);
            // Seen means that an object with a renderer below the effect was drawn in the last
            // frame.
            if (_app.Drawn.Any(x => below.Exists(y => y.GameObject == x))) shown.Add(name);
        }
        _app.Run(5); // an awakening takes the longest

        // The stun effect is the one that does not call back in this time.
        Assert.Equal([ParticleEffectName.Effect_Fight_Stun], waiting);
        Assert.True(shown.Count >= 27, $"Only these are seen: {string.Join(", ", shown)}");
        Assert.Empty(_said);
    }

    [Fact]
    public void Every_moment_has_its_sound()
    {
        var names = SoundNameConfig.Instance;
        var tunes = new[] { names.LOADING_BGM, names.FIGHT_BGM, names.HOME_BGM, names.FIGHT_PVP_BGM, names.FIGHT_Boss_BGM }.Concat(names.MAIN_BGM).ToList();
        // Found by reflection, so a new sound name is tested without a change here, apart from the
        // count below. Except also drops duplicates.
        var effects = typeof(SoundNameConfig).GetProperties().Where(x => x.PropertyType == typeof(string)).Select(x => (string)x.GetValue(names)!).Except(tunes).ToList();

        Assert.Equal((8, 20), (tunes.Count, effects.Count));
        Assert.All(tunes, x => Assert.True(AssetManager.Instance!.loadSync<AudioClip>(PathUtils.GetAudioPath(x))?.Length >= 40, x));
        Assert.All(effects, x => Assert.NotNull(AssetManager.Instance!.loadSync<AudioClip>("Assets/Res/BundleRes/Audio/SFX/" + x)));
    }
}

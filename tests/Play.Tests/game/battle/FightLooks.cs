/*
 * Tries out the pieces a fight is drawn with, outside a fight: animators and their clip events,
 * the prefabs and sounds named in the tables, the flash of a victim and the trail of a bar. The
 * tests load or build single objects in a game without a server, then move them on by hand or by
 * running the screen. Errors here would otherwise appear as a replay that waits for a blow which
 * does not come, or as something invisible.
 */
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using Xunit;

namespace Play.Tests;

/// <summary>A fight waits for what clips tell it, and shows what tables name: here all of that is tried without one.</summary>
public sealed class FightLooks
{
    /// <summary>
    /// Counts the blows that an attack clip reports. It has to sit on the animator's own object to
    /// receive the events.
    /// </summary>
    sealed class Blows : Component, IClipEvents
    {
        public int Count;

        public void OnClipEvent(string name, string text, int number) => Count += name == "OnAttackHurt" ? 1 : 0;
    }

    /// <summary>
    /// Heroes are left out because their bodies get an animator controller from their attire, as
    /// the first test does by hand.
    /// </summary>
    static IEnumerable<AvatarConfig> Creatures => AvatarConfig.ConfigMap.Values.Where(x => !x.prefab.StartsWith("Hero/", System.StringComparison.Ordinal));

    static GameObject Make(string name) => MakeFrom(PathUtils.GetPrefabPath(name));

    /// <summary>
    /// Works on a clone, so that components added by a test do not stay on the loaded asset.
    /// </summary>
    static GameObject MakeFrom(string path) => AssetManager.Instance!.loadSync<GameObject>(path)!.Clone();

    [Fact]
    public void Every_fighter_answers_every_trigger_and_each_attack_lands_once()
    {
        using var game = new Game(server: false).Home();
        var hero = Make("Hero/Body_Plain");
        hero.GetBelow<Animator>()!.Controller = FashionAttireConfig.Get(0)!.GetAnimatorController(ServerCommon.AvatarType.FIGHT);
        foreach (var figure in Creatures.Select(x => Make(x.prefab)).Append(hero))
        {
            var animator = figure.GetBelow<Animator>()!;
            var blows = animator.GameObject.Add<Blows>();
            foreach (var (state, trigger) in AnimationConst.Animation_States)
            {
                var name = state.ToString();
                // The part before the underscore decides, so ATTACK_1 would expect the tag attack.
                // States without one of these beginnings expect an empty tag.
                var tag = name.Split('_')[0] switch { "ATTACK" or "SKILL" => "attack", "HURT" => "hurt", "DIE" => "die", _ => "" };
                blows.Count = 0;
                animator.Trigger(trigger);
                // Takes the transition without letting time pass, so that the state just entered
                // can be read before it moves on.
                animator.Advance(0);
                var entered = animator.State;
                for (var i = 0; i < 10; i++) animator.Advance(0.1f);
                var seen = (figure.Name, name, entered.Tag, blows.Count, animator.State.Name);
                // After one second, attacks and hurts must be back in idle, while other states
                // stay where they are. An attack has to land exactly once: none would leave the
                // fight waiting, and two would hurt twice.
                Assert.Equal((figure.Name, name, tag, tag == "attack" ? 1 : 0, tag is "attack" or "hurt" ? "idle" : name.ToLowerInvariant()), seen);
            }
        }
    }

    [Fact]
    public void All_that_the_fight_tables_name_is_there_and_seen_by_the_field()
    {
        using var game = new Game(server: false).Home();
        var names = Creatures.Select(x => x.prefab).Concat(BulletConfig.ConfigMap.Values.Select(x => x.prefab))
            .Concat(FightEffectConfig.ConfigMap.Values.Select(x => x.prefab_path)).Concat(FightSceneConfig.ConfigMap.Values.Select(x => "Fight/Scene/" + x.scene_name));
        // Chapters name their full path, while the other tables give short names that are first
        // turned into paths.
        foreach (var made in names.Select(PathUtils.GetPrefabPath).Concat(AdventureChapterConfig.ConfigMap.Values.Select(x => x.Scene_Path)).Select(MakeFrom))
        {
            var drawn = new List<WorldRenderer>();
            made.GetAllBelow(drawn);
            Assert.NotEmpty(drawn);
            // A figure's skin is judged by the layer of the whole figure, other renderers by their
            // own. Anything outside the Fight layer would be loaded and yet not be seen by the
            // field.
            Assert.All(drawn.Select(x => x is FigureSkin ? made : x.GameObject), x => Assert.True(x.Layer == Layers.Number("Fight"), x.Path));
        }
        foreach (var row in AvatarConfig.ConfigMap.Values)
        {
            Assert.True(row.Bullet_Config is not null && FightEffectConfig.Get(row.hit_effect) is not null, row.name);
            foreach (var sound in (string[])[row.attack_sound, row.hit_sound, row.die_sound])
                Assert.NotNull(AssetManager.Instance!.loadSync<AudioClip>("Assets/Res/BundleRes/Audio/SFX/" + sound));
        }
    }

    [Fact]
    public void A_victim_flashes_for_a_moment_also_while_the_fight_stands_still()
    {
        using var game = new Game(server: false).Home();
        var pot = Make("Monster/grumpot");
        var (animator, flash) = (pot.GetBelow<Animator>()!, pot.Get<HurtFlash>()!);
        // The disabled animator plays the part of a halted fight, so the flash has to fade by the
        // time of the screen.
        animator.Enabled = false;
        game.Screen.Step();
        animator.Play("attack");
        Assert.False(flash.Is_Lit);
        animator.Play("hurt");
        game.Screen.Step();
        Assert.True(flash.Is_Lit);
        game.Screen.Run(0.15f);
        Assert.False(flash.Is_Lit);
    }

    [Fact]
    public void The_trail_of_a_bar_waits_follows_and_forgets_its_last_owner()
    {
        using var game = new Game(server: false).Home();
        var (bar, trail) = (new GameObject("bar", ui: true).Add<Image>(), new GameObject("trail", ui: true).Add<Image>());
        trail.GameObject.Add<BarTrail>().Bar = bar;
        float After(float fill, float seconds)
        {
            bar.FillAmount = fill;
            game.Screen.Run(seconds);
            return trail.FillAmount;
        }

        // The values are taken in order, each from where the last one left the trail. It stays at
        // 1 for the first 0.2 seconds after the bar drops, has come down to 0.5 after another 0.5,
        // and follows a rise to 0.75 at once.
        Assert.Equal([1, 1, 0.5f, 0.75f], [After(1, 0.1f), After(0.5f, 0.2f), After(0.5f, 0.5f), After(0.75f, 0.05f)]);
        // Switching it off and on stands for a bar given to another fighter. The drop to 0.25 must
        // then show at once, without a trail from the previous owner.
        trail.GameObject.Active = false;
        trail.GameObject.Active = true;
        Assert.Equal(0.25f, After(0.25f, 0.05f));
    }
}

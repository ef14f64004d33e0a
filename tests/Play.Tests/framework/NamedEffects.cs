/*
 * Plays one packed effect by name in a running game and looks twice: after 0.2 seconds live
 * particles are drawn below its root, and one second later its object is inactive.
 */
using Corvel;
using Engine;
using Xunit;

namespace Play.Tests;

public sealed class NamedEffects
{
    [Fact]
    public void A_packed_effect_plays_on_the_page_and_goes_back_to_its_pool()
    {
        using var game = new Game().Enter();
        var effect = UIEffectManager.Instance!.Play("fx_UI_burst", Game.Layer(LayerType.SCENE), true, true, 0, 1)!;
        game.Screen.Run(0.2f);
        Assert.Contains(game.Screen.Drawn, x => x.Transform.IsBelow(effect.Root) && x.Get<ParticleSystem>()!.HasLive);
        game.Screen.Run(1);
        Assert.False(effect.GameObject.ActiveInTree);
    }
}

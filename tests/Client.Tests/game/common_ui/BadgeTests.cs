/*
 * Checks that a red-dot badge lights from its own logic or from the types it observes, that the
 * manager counts the lit badges of a type, and that a badge whose logic throws leaves others
 * working. Hang builds a badge on a hidden object and activates it, tests change Wanted and call
 * CheckActive, and Lit reads the images back as a string. Each test gets its own ClientApp,
 * disposed at the end.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Engine;
using Xunit;

namespace Client.Tests.game.common_ui;

public sealed class BadgeTests : IDisposable
{
    readonly ClientApp _app = new();

    public void Dispose() => _app.Dispose();

    /// <summary>
    /// The type comes from a field, so this one class can play any place in the chain of badges.
    /// </summary>
    class Badge : RedDot
    {
        internal bool Wanted;
        internal RedDotType Kind;
        internal int Asked;

        public override RedDotType Type => Kind;

        public override bool IsLogicActive()
        {
            Asked++;
            return Wanted;
        }
    }

    sealed class Watching : RedDotAuto
    {
        internal int Asked;

        public override RedDotType Type => RedDotType.BAG;

        public override bool IsLogicActive()
        {
            // Counted before the throw, so that failed attempts are included.
            Asked++;
            throw new InvalidOperationException("no bag yet");
        }
    }

    /// <summary>
    /// The object stays inactive until Kind and observe_types are set, so that activation finds
    /// them. The image starts disabled, so a lit one was lit by the badge.
    /// </summary>
    static Badge Hang(RedDotType kind, params RedDotType[] observed)
    {
        var place = new GameObject(kind.ToString(), null, ui: true) { Active = false };
        place.Add<Image>().Enabled = false;
        var badge = place.Add<Badge>();
        (badge.Kind, badge.observe_types) = (kind, [.. observed]);
        place.Active = true;
        return badge;
    }

    static string Lit(params Badge[] badges) => string.Concat(badges.Select(x => x.Get<Image>()!.Enabled ? 'x' : '.'));

    [Fact]
    public void A_change_climbs_to_the_top_in_one_call()
    {
        // Gem lights WELFARE, and WELFARE lights SYSTEM; no MAIL badge hangs here.
        var menu = Hang(RedDotType.SYSTEM, RedDotType.WELFARE, RedDotType.MAIL);
        var tab = Hang(RedDotType.WELFARE, RedDotType.Gem);
        var (cell, other) = (Hang(RedDotType.Gem), Hang(RedDotType.Gem));
        Assert.Equal("....", Lit(menu, tab, cell, other));

        cell.Wanted = other.Wanted = true;
        // Both cells want to be lit, but other stays dark until its own CheckActive.
        cell.CheckActive();
        Assert.Equal("xxx.", Lit(menu, tab, cell, other));
        other.CheckActive();
        Assert.Equal(2, RedDotManager.Instance!.GetActiveCount(RedDotType.Gem));

        cell.GameObject.Active = false;
        Assert.Equal("xx", Lit(menu, tab)); // the other one still holds them
        other.GameObject.Active = false;
        Assert.Equal("..xx", Lit(menu, tab, cell, other)); // hidden ones keep their picture and count no more

        // Wanted is still true, so showing the cell again is enough to light the chain without
        // CheckActive.
        cell.GameObject.Active = true;
        Assert.Equal("xx", Lit(menu, tab));
        RedDotManager.Instance.Clear();
        Assert.Equal(0, RedDotManager.Instance.GetActiveCount(RedDotType.Gem));
    }

    [Fact]
    public void A_badge_with_a_fault_looks_again_and_disturbs_nobody()
    {
        var place = new GameObject("bag", null, ui: true) { Active = false };
        place.Add<Image>();
        var (bad, good) = (place.Add<Watching>(), Hang(RedDotType.MAIL));
        place.Active = true;
        // Read after activation, so that what was asked during it does not count as a retry.
        var before = bad.Asked;
        for (var i = 0; i < 6; i++) _app.Step(0.2f); // every third frame: 0.6 s are the first 0.5
        // Six steps make 1.2 s; retries at 0.6 s and 1.2 s give the lower bound of two, and one in
        // each step would give six.
        Assert.InRange(bad.Asked - before, 2, 6);
        good.Wanted = true;
        good.CheckActive();
        Assert.Equal("x", Lit(good));
    }
}

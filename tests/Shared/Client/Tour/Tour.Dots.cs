using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Text.RegularExpressions;
using Corvel;
using Engine;
using Engine.Headless;
using ServerCommon;
using Vantrel;

namespace Testing;

/// <summary>
/// A player who knows nothing of the game but its red dots. He follows them down from the hero page and does what they point at. Where
/// none leads on he takes the loud button, and what brings nothing he gives up.
/// </summary>
sealed partial class Tour
{
    const string DOT = "mark/red-dot", LOUD = "button/primary";
    /// <summary>Taps: in all, and on one thing that brings nothing, though it changes what he sees.</summary>
    const int MOST = 5000, MOST_ON_PAGE = 20, MOST_IN_DIALOG = 40, VAIN = 2;

    /// <summary>Where he has a choice, no dot makes it for him: what he may tap, by dialog.</summary>
    static readonly Dictionary<string, string> _choices = new()
    {
        [nameof(ArenaUIDialog)] = "Button_fight",
        [nameof(BagItemUseUIDialog)] = "button_add",
        [nameof(BountyMainUIDialog)] = "Button_challenge",
        [nameof(DayAdventureChallengeUIDialog)] = "Button_prev", // the next depth may be too hard
        [nameof(FarmMainUIDialog)] = "Button_click",
        [nameof(FishingMainUIDialog)] = "Button_fishing1 Button_cursor1 Button_award1",
        [nameof(PartnerAdventureDispatchUIDialog)] = "Button_click",
        [nameof(PartnerAdventureMainUIDialog)] = "btn_dispel",
        [nameof(PartnerSelectUIDialog)] = "Button_click",
        [nameof(RelicSelectUIDialog)] = "Button_bg",
    };

    /// <summary>What he saw at the last tap on a thing, how many there were, and how many in a row were in vain.</summary>
    readonly Dictionary<string, (string View, int Taps, int Vain)> _tapped = [];
    /// <summary>The last tap on each page and dialog, with what he saw before.</summary>
    readonly Dictionary<string, (string Thing, string View, string Wealth)> _last = [];
    readonly HashSet<string> _scrolled = [];
    bool _has_chosen;

    /// <param name="tell">Hears of each step.</param>
    /// <returns>The dots that stay.</returns>
    public List<string> PutOutDots(Action<string> tell)
    {
        GoHome();
        for (var (left, rounds) = (MOST, 3); left > 0 && rounds > 0; left--)
        {
            run(0.7f);
            if (IsShown(nameof(FightResultUIDialog))) Press(new Vector2(8, 8));
            else if (IsShown(nameof(FightUIDialog))) Fight();
            else if (IsShown(nameof(BountyFightUIDialog)) && !IsShown(nameof(BountyFightResultUIDialog))) run(3);
            else if (Till.Instance.Sheet is not null) Tap("TillSheet/Button_cancel");
            else if (Choose() is { } thing)
            {
                tell($"{Place}: {Last(thing.Path, 4)}");
                Press(HeadlessApp.MiddleOf(thing));
                WaitForEffect();
            }
            else if (Scroll()) tell($"{Place}: scrolls");
            else if (Place != nameof(FunctionType.HERO))
            {
                tell($"{Place}: leaves{string.Concat(Dots().Select(x => $", still {Last(x.Path, 4)}"))}");
                Leave();
            }
            else
            {
                rounds = Dots().Count == 0 ? 0 : rounds - 1; // crops and strength may have grown meanwhile
                _tapped.Clear();
                _last.Clear();
            }
        }
        return Dots().ConvertAll(x => Last(x.Path, 4));
    }

    /// <summary>The dialog on top, else the page.</summary>
    static string Place => Dialogs.TopDialog?.GetType().Name ?? $"{Array.Find(Enum.GetValues<FunctionType>(), MainUIScene.Instance!.IsShowPage)}";

    /// <summary>Of all that calls for a tap the one that had the fewest.</summary>
    GameObject? Choose()
    {
        var (place, dots, wealth) = (Place, Dots(), Wealth);
        var view = View(dots);
        if (_last.Remove(place, out var last) && _tapped.TryGetValue(last.Thing, out var before))
            _tapped[last.Thing] = (before.View, last.Wealth == wealth ? before.Taps : 0, last.View == view ? before.Vain + 1 : 0);
        List<GameObject> loud = Dialogs.TopDialog is null ? [] : [.. OnTop(LOUD).Select(Behind).OfType<GameObject>()];
        var choices = _choices.TryGetValue(place, out var names) ? names.Split(' ').SelectMany(Sight.All).Where(x => Sight.Cover(x) is null).Select(x => x.GameObject).ToList() : [];
        var things = dots.Select(Behind).OfType<GameObject>().Reverse().Concat(_has_chosen ? loud.Concat(choices) : choices.Concat(loud)).Distinct();
        foreach (var thing in things.OrderBy(x => _tapped.GetValueOrDefault(KeyOf(x)).Taps + (loud.Contains(x) ? 1 : 0)).ToList())
        {
            var (seen, taps, vain) = _tapped.GetValueOrDefault(KeyOf(thing));
            if (taps >= (Dialogs.TopDialog is null ? MOST_ON_PAGE : MOST_IN_DIALOG) || seen == view && vain >= (choices.Contains(thing) ? 1 : VAIN)) continue;
            _tapped[KeyOf(thing)] = (view, taps + 1, vain);
            (_last[place], _has_chosen) = ((KeyOf(thing), view, wealth), choices.Contains(thing));
            return thing;
        }
        return null;

        string KeyOf(GameObject thing) => $"{place} {Spot(thing)}";
    }

    void WaitForEffect()
    {
        var (place, view) = (Place, View(Dots()));
        for (var left = 5; left > 0 && Place == place && View(Dots()) == view; left--) run(0.7f);
    }

    /// <summary>First to the top, then down, less than a window at a time. False when nothing moves any more.</summary>
    bool Scroll()
    {
        if (Dialogs.TopDialog is not { } top) return false;
        foreach (var list in Sight.Drawn().Select(x => x.GetAbove<ScrollView>()).OfType<ScrollView>().Distinct().Where(x => x.Transform.IsBelow(top.Transform)).ToList())
        {
            hand.Pointer = HeadlessApp.MiddleOf(list.GameObject);
            if (_scrolled.Add($"{Place} {Spot(list.GameObject)}") && Turn(60) || Turn(-4)) return true;

            bool Turn(float notches)
            {
                var before = Stand();
                hand.Wheel = notches;
                run(0.8f);
                return Stand() != before;
            }

            string Stand() => string.Join(' ', Sight.Drawn().Where(x => x.Transform is RectTransform && x.Transform.IsBelow(list.Transform)).Select(x => $"{HeadlessApp.MiddleOf(x):0}"));
        }
        return false;
    }

    void Leave()
    {
        var (place, top) = (Place, Dialogs.TopDialog);
        _scrolled.RemoveWhere(x => x.StartsWith(place, StringComparison.Ordinal));
        if (top is null) Tap("MainToggle_hero");
        else hand.Keys.Add(Key.Escape);
        run(0.7f);
        if (top is null || Dialogs.TopDialog != top) return;
        Press(new Vector2(8, 8));
        run(0.7f);
        if (Dialogs.TopDialog == top) Dialogs.RemovePopUp(top);
    }

    /// <summary>While this changes, he goes on. The heap of chests grows by itself.</summary>
    static string Wealth => string.Join(' ', Enum.GetValues<MoneyType>().Where(x => x is not (MoneyType.None or MoneyType.Box)).Select(x => UserMoneyManager.Instance.GetMoney(x))
        .Append(FightPowerUtil.CalcFightPower(User.Instance.Property_Manager!)));

    /// <summary>What tells him that a tap did something. Clocks do not.</summary>
    static string View(List<GameObject> dots)
    {
        var texts = Dialogs.TopDialog is { } top ? Sight.Texts().Where(x => x.Transform.IsBelow(top.Transform) && !Clock().IsMatch(x.Text)).Select(x => x.Text) : [];
        return string.Join(' ', [Wealth, .. texts, .. dots.Select(Spot)]);
    }

    /// <summary>Away from the hero page the tabs below are another matter.</summary>
    static List<GameObject> Dots() => [.. OnTop(DOT).Where(x => Place == nameof(FunctionType.HERO) || !x.Path.Contains("/MainToggle_"))];

    /// <summary>Pictures on the top dialog, or the page, that can be seen.</summary>
    static IEnumerable<GameObject> OnTop(string sprite)
    {
        var top = Dialogs.TopDialog?.Transform ?? MainUIScene.Instance!.Transform;
        return Sight.Drawn().Distinct().Where(x => (x.Get<Image>()?.Sprite?.Name == sprite || sprite == DOT && x.Get<RedDot>() is not null) && x.Transform.IsBelow(top) && IsInSight(x));
    }

    static bool IsInSight(GameObject picture)
    {
        for (var at = picture.Transform; at is not null; at = at.Parent)
            if (at.LocalScale.X == 0) return false; // a closed menu
        return HeadlessApp.MiddleOf(picture).Y is > 0 and var y && y < Device.ScreenHeight;
    }

    /// <summary>What a finger takes for the thing with this picture. A dot hangs on a corner of it.</summary>
    static GameObject? Behind(GameObject picture)
    {
        const float ASIDE = 20;
        var (corner, holders) = (HeadlessApp.MiddleOf(picture), new List<Transform>());
        for (var at = picture.Transform.Parent; at is RectTransform && holders.Count < 4; at = at.Parent) holders.Add(at);
        Vector2[] places = [corner + new Vector2(-ASIDE, -ASIDE), corner + new Vector2(ASIDE, -ASIDE), corner, .. holders.Select(x => HeadlessApp.MiddleOf(x.GameObject))];
        return places.Select(UiTouch.ClickTarget).OfType<GameObject>().FirstOrDefault(x =>
            !UiTouch.FillsScreen(x) && (picture.Transform == x.Transform || picture.Transform.IsBelow(x.Transform) || holders.Take(3).Any(y => x.Transform == y || x.Transform.IsBelow(y))));
    }

    static string Spot(GameObject thing)
    {
        var spot = "";
        for (var at = thing.Transform; at?.Parent is not null; at = at.Parent) spot = $"{at.GameObject.Name}.{at.Index}/{spot}";
        return spot;
    }

    static string Last(string path, int names) => string.Join('/', path.Split('/').TakeLast(names));

    [GeneratedRegex(@"\d:\d\d|\d (T|Std|Min|Sek|d|h|m|s)\b")]
    private static partial Regex Clock();
}

using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Corvel;
using Engine;
using Engine.Headless;
using Engine.Platform;
using ServerCommon;
using Vantrel;

namespace Testing;

/// <summary>Goes through a running game from stop to stop, by taps where there is a way.</summary>
/// <param name="hand">What the player does in the next frame.</param>
/// <param name="run">Lets the game go on for some seconds.</param>
/// <param name="sleep">Lets the clock alone go on.</param>
sealed partial class Tour(InputFrame hand, Action<float> run, Action<double> sleep)
{
    const float PATIENCE = 20, ENTRANCE = 1.5f;

    /// <summary>Open dialogs of which another tab was looked at.</summary>
    readonly HashSet<string> _turned = [];

    static PopUpManager Dialogs => PopUpManager.Instance;

    /// <summary>Waits for the hero page, and lets nothing greet the player.</summary>
    public void Begin()
    {
        Until(() => UITemplate.Standing<MainUIScene>()?.IsShow() == true, nameof(MainUIScene));
        AdventureManager.Instance.Is_Auto_Showed = SevenDaysGiftManager.Instance.Has_Greeted = true;
        FestivityManager.Instance.SetAdShow(true);
        run(3);
    }

    /// <summary>What is wrong on the screen of a stop, or with the way to it.</summary>
    public List<string> Inspect(Stop stop)
    {
        try
        {
            Go(stop);
            return Inspection.Faults();
        }
        catch (InvalidOperationException e)
        {
            return [$"{stop.Name}: {e.Message}"];
        }
    }

    /// <summary>Brings it on the screen, at rest.</summary>
    public void Go(Stop stop)
    {
        Come(stop);
        if (stop.IsPlain) _turned.Remove(stop.Name);
        else _turned.Add(stop.Dialog ?? "");
        run(ENTRANCE);
    }

    /// <summary>From where the stop before has led, when the way goes on from there.</summary>
    void Come(Stop stop)
    {
        if (stop.Open is { } open)
        {
            GoHome();
            open();
        }
        else
        {
            var steps = stop.Way.Split(" > ");
            if (Find(steps[0]) is null) GoHome();
            foreach (var step in steps) Do(step);
        }
        if (stop.Dialog is { } dialog) Until(() => IsShown(dialog), dialog);
    }

    /// <summary>Taps what leads to a dialog, and is elsewhere before the answer. Null where nothing is asked, else whether it opens all the same.</summary>
    public bool? OpensBehindHim(Stop stop, Action<bool> hold)
    {
        var steps = stop.Way.Split(" > ");
        if (Find(steps[0]) is null) GoHome();
        foreach (var step in steps[..^1]) Do(step);
        run(ENTRANCE);
        hold(true);
        Do(steps[^1]);
        bool? opens = IsShown(stop.Dialog!) ? null : false;
        if (Dialogs.TopDialog is not null) hand.Keys.Add(Key.Escape);
        else Tap(MainUIScene.Instance!.IsShowPage(FunctionType.PK) ? "MainToggle_home" : "MainToggle_pk");
        run(0.3f);
        hold(false);
        run(ENTRANCE);
        return opens is null ? null : IsShown(stop.Dialog!);
    }

    /// <summary>All lists that can be seen, to their ends. What brings them back, or null where none moves.</summary>
    public Action? ScrollToEnds()
    {
        var lists = new List<ScrollView>();
        (Dialogs.TopDialog?.Transform ?? MainUIScene.Instance!.Transform).GameObject.GetAllBelow(lists);
        var before = lists.ConvertAll(x => x.Position);
        foreach (var list in lists) list.Position = new Vector2(list.Horizontal ? 1 : 0, list.Vertical ? 0 : 1);
        if (lists.ConvertAll(x => x.Position).SequenceEqual(before)) return null;
        run(ENTRANCE);
        return () =>
        {
            foreach (var (list, position) in lists.Zip(before)) list.Position = position;
            run(0.3f);
        };
    }

    public void GoHome()
    {
        if (Till.Instance.Sheet is not null) Tap("TillSheet/Button_cancel");
        if (Sight.Find("AdvertCurtain/Button_close") is not null) Tap("AdvertCurtain/Button_close");
        Inspection.Lesson?.Show(0, null, true);
        while (Dialogs.TopDialog is { } top) // closing one may open another
        {
            Dialogs.RemovePopUp(top);
            run(0.3f);
        }
        MainUIScene.Instance!.ShowPage(FunctionType.HERO);
        run(0.3f);
    }

    static bool IsShown(string dialog) => ClosedList.Find(dialog) is { } type && UITemplate.Standing(type)?.IsShow() == true;

    /// <summary>Not when another of its tabs was looked at, or something covers all.</summary>
    bool GoBackTo(Stop stop)
    {
        if (stop.Dialog is null || !stop.IsPlain || _turned.Contains(stop.Dialog) || Till.Instance.Sheet is not null || !IsShown(stop.Dialog)) return false;
        while (Dialogs.TopDialog!.GetType().Name != stop.Dialog) Dialogs.RemovePopUp(Dialogs.TopDialog!);
        run(0.3f);
        return true;
    }

    void Do(string step)
    {
        switch (step.Split(' ', 2))
        {
            case [var name] when Find(name) is { } before:
                if (!GoBackTo(before)) Come(before);
                break;
            case ["fight"]: Fight(); break;
            case ["finish"]: Finish(); break;
            case ["win", var button]:
                do Tap(button);
                while (!Fight());
                break;
            case ["give", var things]: Gifts.Send(things); run(0.5f); break;
            case ["run", var seconds]: run(float.Parse(seconds)); break;
            case ["sleep", var seconds]: sleep(double.Parse(seconds)); break;
            case ["until", var name]: Until(() => Sight.Find(name) is not null, name); break;
            case ["pay"]: Tap("TillSheet/Button_buy"); break;
            case ["home"]: GoHome(); break;
            case ["dark"]: Press(new Vector2(8, 8)); break;
            case ["post", var role]: Appoint(Enum.Parse<GuildRole>(role)); break;
            case ["later", var days]: ComeBack(int.Parse(days)); break;
            case [var often] when often.Split('*') is [var again, var times]:
                for (var left = int.Parse(times); left > 0; left--) Tap(again);
                break;
            default: Tap(step); break;
        }
    }

    /// <summary>The first element of this name that a finger reaches, or with "#2" the second.</summary>
    void Tap(string name)
    {
        Transform? target = null;
        var (path, number) = name.Split('#') is [var before, var after] ? (before, int.Parse(after)) : (name, 1);
        Until(() => (target = Sight.All(path).Where(x => Sight.Cover(x) is null).ElementAtOrDefault(number - 1)) is not null, name,
            () => Sight.Find(path) is { } covered ? $"{Sight.Cover(covered)} lies on it" : "");
        Press(HeadlessApp.MiddleOf(target!.GameObject));
    }

    void Press(Vector2 at)
    {
        (hand.Pointer, hand.Left) = (at, true);
        run(0.04f);
        hand.Left = false;
        run(0.3f);
    }

    /// <summary>To the result.</summary>
    void Finish()
    {
        Until(() => IsShown(nameof(FightUIDialog)), "A fight");
        for (var left = 10; left > 0 && !IsShown(nameof(FightResultUIDialog)); left--)
        {
            run(6); // skipping is allowed from the third round on
            if (!IsShown(nameof(FightResultUIDialog)) && Sight.Find("Button_skip") is { } skip && Sight.Cover(skip) is null) Tap("Button_skip");
        }
        Until(() => IsShown(nameof(FightResultUIDialog)), "The end of the fight");
    }

    /// <summary>To the result, which is tapped away. Whether it was won.</summary>
    bool Fight()
    {
        Finish();
        var is_won = FightResultUIDialog.Instance!.c_panel_win.GameObject.Active;
        run(2);
        Press(new Vector2(8, 8));
        run(0.5f);
        return is_won;
    }

    /// <summary>The player signs in again after some days.</summary>
    void ComeBack(int days)
    {
        GoHome();
        sleep(days * 86400.0);
        GameRunner.Instance!.RestartGame();
        _turned.Clear();
        run(0.1f); // the old page leaves
        Begin();
    }

    void Appoint(GuildRole role)
    {
        Gifts.Appoint(role);
        Until(() => GuildManager.Instance.Role == role, "The post");
    }

    void Until(Func<bool> test, string what, Func<string>? reason = null)
    {
        for (var left = PATIENCE; !test(); left -= 0.1f)
        {
            if (left < 0) throw new InvalidOperationException($"{what} did not come; on top is {Dialogs.GetTopPopDialogName()}. {reason?.Invoke()} {AutoAlertPool.Instance.Current_Flow?.GameObject.GetBelow<RichLabel>()?.Text}");
            run(0.1f);
        }
    }
}

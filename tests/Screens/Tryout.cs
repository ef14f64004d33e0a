/*
 * Connects the controls of a screen to one listener, Tell, which prints the control's name and
 * what happened, and repeats it in the label Text_heard where the screen has one. Begin goes
 * through the kinds of control with Each, which also reaches inactive objects. Two names get more:
 * Image_pinched is made to scale between two fingers, and List_many is filled with made-up rows.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Corvel;
using Engine;

namespace Screens;

/// <summary>Makes a screen tell what it hears, so that its controls can be tried without their feature.</summary>
static class Tryout
{
    const int Rows = 10_000;

    internal static void Begin(GameObject screen)
    {
        var heard = screen.Transform.FindDeep("Text_heard")?.Get<TextGraphic>();
        Each<Button>(screen, x => x.Clicked += () => Tell(x, "clicked"));
        Each<Toggle>(screen, x => x.Changed += on => Tell(x, on ? "on" : "off"));
        Each<Slider>(screen, x => x.Changed += value => Tell(x, $"{value:0.00}"));
        Each<TextInput>(screen, x => x.Ended += text => Tell(x, text));
        Each<DropDown>(screen, x =>
        {
            // Filled before the handler is attached, which reads the chosen text back from the
            // same list.
            x.Options.AddRange(["First", "Second", "Third"]);
            x.Changed += index => Tell(x, x.Options[index]);
        });
        Each<LongPressControll>(screen, x => (x.onLongPress, x.onRelease) = (() => Tell(x, "held"), () => Tell(x, "let go")));
        Each<UIButtonEvent>(screen, x =>
        {
            x.Addlisener(() => Tell(x, "once"), EventPointerType.Click);
            x.Addlisener(() => Tell(x, "twice"), EventPointerType.DubleClick);
        });
        Each<UIDragEvents>(screen, x => x.OnDragEvent += e => Tell(x, $"dragged to {e.Position.X:0}, {e.Position.Y:0}"));
        Each<SwipeGestureRecognizer>(screen, x => x.onSwipe += way => Tell(x, $"swiped {way:0.0}"));
        Each<DynamicScrollView>(screen, x => x.OnIndexChange += index => Tell(x, $"item {index}"));
        screen.Transform.FindDeep("Image_pinched")?.GameObject.Add<Pinched>();
        if (screen.Transform.FindDeep("List_many")?.Get<RecyclingList>() is { } list) Fill(list);

        void Tell(Component control, string what)
        {
            Console.WriteLine($"{control.GameObject.Name}: {what}");
            if (heard is not null) heard.Text = $"{control.GameObject.Name}: {what}";
        }
    }

    static void Each<T>(GameObject screen, Action<T> prepare) where T : Component
    {
        var all = new List<T>();
        screen.GetAllBelow(all, inactive: true);
        all.ForEach(prepare);
    }

    /// <summary>The sample row becomes the template of many.</summary>
    static void Fill(RecyclingList list)
    {
        // The list needs at least one child, and ManyRow is added before the pool is made from the
        // row.
        var row = list.Content.Child(0).GameObject;
        row.Add<ManyRow>();
        // Under an inactive parent the template itself is neither seen nor left among the list's
        // rows.
        row.Transform.SetParent(new GameObject("templates", ui: true) { Active = false }.Transform);
        list.Source = CellPools.Named("many rows", row, 8);
        list.Count = Rows;
        list.Refill();
    }

    /// <summary>Rows of unequal height.</summary>
    sealed class ManyRow : Component, IIndexCell
    {
        public void ScrollCellIndex(int index)
        {
            // Heights run from 48 to 117: row 0 gets 48, row 1 gets 85, and row 2 gets 48 + 74 %
            // 70 = 52.
            RectTransform.Height = 48 + index * 37 % 70;
            GameObject.GetBelow<TextGraphic>()!.Text = $"Row {index + 1:N0}";
        }
    }

    /// <summary>Grows and shrinks between two fingers.</summary>
    sealed class Pinched : Component
    {
        float distance;

        protected override void EachFrame()
        {
            // An offset of 200 is a whole step of scale: from 1, an offset of 50 gives 1.25, and
            // 150 would give 1.75 but stops at 1.5.
            var scale = Math.Clamp(Transform.LocalScale.X + InputManager.getScaleOffset(ref distance) / 200, 0.5f, 1.5f);
            Transform.LocalScale = new Vector3(scale, scale, 1);
        }
    }
}

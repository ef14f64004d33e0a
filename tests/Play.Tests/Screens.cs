/*
 * Loads the layouts of LayoutRows into a game without a server and attaches to each the class that
 * ClosedList finds for it. Public fields starting with c_ must then be filled, and Use sets off
 * the buttons and toggles; missing layouts and unbound fields are gathered, so that one run
 * reports them together. A second test clones a Row to show that a copy is woken and wired once.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using Corvel;
using Engine;
using UIBinderGenerator;
using Xunit;

namespace Play.Tests;

/// <summary>Every screen of the game: it loads, all its elements are found, its buttons and toggles answer.</summary>
public sealed class Screens : IDisposable
{
    readonly Game _game = new(server: false);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void All_open_with_all_their_elements()
    {
        var faults = new List<string>();
        foreach (var (name, layout, _) in LayoutRows.All)
        {
            if (PrefabLoadManager.Instance.LoadSync(PathUtils.GetUIPrefabPath(layout), Game.Layer(LayerType.HIDE)) is not { } screen)
            {
                faults.Add($"{name}: no layout {layout}");
                continue;
            }
            // a layout that repeats another is checked against it by the compiler
            var made = screen.AddComponentIfNeeded(ClosedList.Find(name)!);
            foreach (var field in made.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public).Where(x => x.Name.StartsWith("c_", StringComparison.Ordinal)))
                if (field.GetValue(made) is null) faults.Add($"{name}: {field.Name} is not bound");
            Use(screen);
            // Gone before the next layout loads; the step lets the game run a frame in between.
            screen.Destroy();
            _game.Screen.Step();
        }
        // An empty list would find no faults either, so one known screen has to be in it.
        Assert.Contains(LayoutRows.All, x => x.Item1 == nameof(MainUIScene));
        Assert.True(faults.Count == 0, string.Join('\n', faults));
        Assert.DoesNotContain(_game.Said, x => !x.StartsWith("Info: No answer from", StringComparison.Ordinal)); // there is no server here
    }

    static void Use(GameObject screen)
    {
        // Gathered before anything is set off, because a handler may change what lies below the
        // screen. Inactive controls are included.
        var controls = new List<Control>();
        screen.GetAllBelow(controls, inactive: true);
        foreach (var control in controls)
        {
            if (control is Button button) button.Clicked?.Invoke();
            if (control is Toggle toggle) toggle.On = !toggle.On;
        }
    }

    /// <summary>Rows are copies of a layout that stands: its labels are translated and its buttons wired once, with nested pieces.</summary>
    [Fact]
    public void Copies_of_a_row_are_bound_once()
    {
        _game.Expect("Row has no layout");
        var path = PathUtils.GetUIPrefabPath("Common/CommonItemGetWayUITpl");
        // If LoadUI has nothing for Row, the layout is loaded by its path and Row is added to it
        // by hand.
        var template = CommonAssetLoaderManager.Instance.LoadUI(typeof(Row))?.GameObject ?? PrefabLoadManager.Instance.LoadSync(path, Game.Layer(LayerType.HIDE))!;
        template.AddComponentIfNeeded<Row>();
        var copy = template.Clone(Game.Layer(LayerType.SCENE)).Get<Row>()!;
        copy.c_button_go.Clicked!();
        // One click must give one tap; a button wired twice would count 2.
        Assert.Equal((1, 1), (copy.Woken, copy.Taps));
        Assert.Equal("Go", copy.c_button_go.GameObject.GetBelow<Label>()!.Text);
    }

    sealed class Row : CommonItemGetWayUITplGen
    {
        public int Woken, Taps;

        protected override void OnAwake()
        {
            base.OnAwake();
            Woken++;
        }

        protected override void _OnClickButton_Go() => Taps++;
    }
}

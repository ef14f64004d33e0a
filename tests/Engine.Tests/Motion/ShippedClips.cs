/*
 * Reads the animation controllers straight from the asset folder and plays three of them on bare
 * objects built by hand. The playing tests put the children or components in place first, then
 * assign a controller, then advance the headless app and compare scale, position, alpha or active
 * flags with numbers taken from the clips. xUnit makes a new instance for each case, so the app
 * and the root are never shared between tests.
 */
using System;
using System.IO;
using System.Linq;
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine.Headless;
using Engine.Tests.World;
using Xunit;

namespace Engine.Tests.Motion;

/// <summary>The controllers that the game ships, played on stand-ins for their elements.</summary>
public sealed class ShippedClips : IDisposable
{
    /// <summary>
    /// Three levels up from Motion is the top of the source tree, so the tests need the sources at
    /// the path where they were compiled.
    /// </summary>
    static readonly string Folder = Path.Combine(Here(), "../../../assets/anim");

    readonly HeadlessApp app = new();
    readonly GameObject root = new("root", null, ui: true);

    public void Dispose() => app.Dispose();

    /// <summary>
    /// Must be called without an argument: the compiler then fills in the path of this source file.
    /// </summary>
    static string Here([CallerFilePath] string file = "") => Path.GetDirectoryName(file)!;

    static AnimatorController Load(string name) => AnimatorController.FromJson(name, File.ReadAllText(Path.Combine(Folder, name)));

    Animator Play(string name)
    {
        var animator = root.Add<Animator>();
        animator.Controller = Load(name);
        return animator;
    }

    [Fact]
    public void All_can_be_read()
    {
        // Load joins each name to Folder again, hence the relative paths.
        string[] files = [.. Directory.GetFiles(Folder, "*.anim.json", SearchOption.AllDirectories).Select(x => Path.GetRelativePath(Folder, x))];
        // Without this an empty folder would pass, as the loop would have nothing to load.
        Assert.NotEmpty(files);
        foreach (var file in files) Load(file);
    }

    [Fact]
    public void A_dialog_pops_open_and_fades_away()
    {
        var group = root.Add<CanvasGroup>();
        var animator = Play("dialog.anim.json");
        // No time has run yet, so assigning the controller must already apply the first frame.
        Assert.Equal(0.86f, root.Transform.LocalScale.X, 3);
        app.Run(0.15f);
        Assert.True(root.Transform.LocalScale.X > 1);
        app.Run(0.1f);
        Assert.Equal((Vector3.One, 1f), (root.Transform.LocalScale, group.Alpha));
        Assert.True(animator.Trigger("Trigger_Close"));
        // The extra 0.02 s carries the clip past its last key.
        app.Run(animator.Controller!.LengthOf("UIDialogAnimation2") + 0.02f);
        Assert.Equal(0, group.Alpha);
        // Switching the object off and on restarts the controller, which opens the dialog again
        // without a trigger.
        root.Active = false;
        root.Active = true;
        app.Run(0.25f);
        Assert.Equal(1, group.Alpha);
    }

    [Theory]
    [InlineData("Openning", 0.75f)]
    [InlineData("fx_UI_chest_finalopen", 1.65f)]
    public void The_chest_opens_and_keeps_showing_its_item(string opening, float seconds)
    {
        string[] names = ["image_chest_close", "image_chest_close1", "image_chest_open", "image_candidate_equipment"];
        foreach (var name in names) new GameObject(name, root.Transform, ui: true) { Active = name == names[0] };
        string Shown() => string.Join(" ", names.Where(x => root.Transform.Find(x)!.GameObject.Active));

        var animator = Play("chest.anim.json");
        animator.Play(opening);
        app.Run(0.2f);
        Assert.Equal("image_chest_close1", Shown());
        // Together with the 0.2 s above this is 0.05 s past the opening, for example 0.8 s for one
        // of 0.75 s.
        app.Run(seconds - 0.15f);
        Assert.True(animator.IsIn("haveCandidate"));
        Assert.Equal("image_chest_open image_candidate_equipment", Shown());
        Assert.Equal(Vector2.Zero, root.Transform.Find("image_candidate_equipment") is RectTransform item ? item.AnchoredPosition : default);
        animator.Play("Idle");
        Assert.Equal("image_chest_close", Shown());
        Assert.Equal(Vector3.One, root.Transform.LocalScale);
    }

    [Fact]
    public void The_hero_breathes_with_the_bones_of_its_rig()
    {
        var rig = File.ReadAllText(Path.Combine(Folder, "../art/hero/rig.json"));
        var hero = new RigBuilder(rig).Build("hero", _ => null);
        var animator = hero.Add<Animator>();
        animator.Controller = Load("Avatar/hero.anim.json");
        var body = hero.Transform.Find("body")!;
        // Half of the breath lifts the body by 0.04 in 1.2 s, and the second half must bring it
        // back to exactly this value.
        var rest = body.LocalPosition;
        app.Step(1.2f);
        Assert.Equal(0.04f, body.LocalPosition.Y - rest.Y, 4);
        app.Step(1.2f);
        Assert.Equal(rest, body.LocalPosition);
    }
}

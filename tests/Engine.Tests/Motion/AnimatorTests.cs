/*
 * Drives an Animator through its states and checks poses, progress and the order of what it tells.
 * The constructor builds a figure with a body and an arm, gives it the Fighter controller and then
 * starts listening. Clip events come through Ear and state changes through Left and Entered, but
 * all land in the one list heard, so their order can be compared. Steps moves time by eighths of a
 * second and Take returns and empties the list; tests often call Take to drop what their
 * preparation caused.
 */
using System;
using System.Collections.Generic;
using System.Numerics;
using Engine.Headless;
using Xunit;

namespace Engine.Tests.Motion;

public sealed class AnimatorTests : IDisposable
{
    /// <summary>
    /// An eighth is exact in binary, so sums of steps hit times such as 0.25 and 0.5 without
    /// rounding and can be compared for equality.
    /// </summary>
    const float Eighth = 1 / 8f;

    /// <summary>
    /// A track is named by the path below the animated object and the property, and holds pairs of
    /// time and value. Values are added to the authored place. The state "nothing" names a clip
    /// that does not exist, and "ends" has events at both its ends.
    /// </summary>
    const string Fighter = """
        { "default": "idle",
          "clips": {
            "idle":   { "length": 0.25, "events": [[0.125, "tick"]], "tracks": { "body:y": [[0, 0], [0.125, 1], [0.25, 0]] } },
            "attack": { "length": 0.5, "events": [[0.25, "hit", "sword", 3]], "tracks": { "body/arm:angle": [[0, 0], [0.5, 80]] } },
            "hurt":   { "length": 0.25 },
            "stun":   { "length": 0.5 },
            "die":    { "length": 0.5, "tracks": { "body:x": [[0, 0], [0.5, 2]] } },
            "ends":   { "length": 0.25, "events": [[0, "start"], [0.25, "end"]] } },
          "states": {
            "idle": { "loop": true }, "attack": { "tag": "attack", "next": "idle" }, "hurt": { "tag": "hurt", "next": "idle" },
            "stun": {}, "die": { "tag": "die" }, "ends": {}, "nothing": { "clip": "absent", "next": "idle" } },
          "triggers": { "Trigger_Attack": "attack", "Trigger_Hurt": "hurt", "Trigger_Die": "die" } }
        """;

    readonly HeadlessApp app = new();
    readonly List<string> heard = [];
    readonly GameObject figure;
    readonly Transform body, arm;
    readonly Animator animator;

    public AnimatorTests()
    {
        figure = new GameObject("figure");
        body = new GameObject("body", figure.Transform).Transform;
        arm = new GameObject("arm", body).Transform;
        // A place other than zero shows whether tracks add to it or overwrite it: "die" ends at x
        // = 5 + 2 = 7.
        body.LocalPosition = new Vector3(5, 10, 0);
        figure.Add<Ear>().Heard = heard;
        animator = figure.Add<Animator>();
        animator.Controller = AnimatorController.FromJson("fighter", Fighter);
        // Listening begins after the controller is set, so nothing told during that gets into the
        // list.
        Listen();
    }

    public void Dispose() => app.Dispose();

    sealed class Ear : Component, IClipEvents
    {
        public List<string> Heard = [];
        public Action<string>? Then;

        public void OnClipEvent(string name, string text, int number)
        {
            Heard.Add(text == "" && number == 0 ? name : $"{name} {text} {number}");
            // Called after the event is written down, so what the handler sets off follows it in
            // the list.
            Then?.Invoke(name);
        }
    }

    /// <summary>
    /// Assigns instead of adding, so a call also throws out handlers a test has put in.
    /// </summary>
    void Listen()
    {
        animator.Left = x => heard.Add("left " + x.Name);
        animator.Entered = x => heard.Add("entered " + x.Name);
    }

    void Steps(int count)
    {
        for (; count > 0; count--) app.Step(Eighth);
    }

    List<string> Take()
    {
        List<string> all = [.. heard];
        heard.Clear();
        return all;
    }

    [Fact]
    public void Attack_hits_in_its_middle_and_returns_to_idle()
    {
        Assert.True(animator.Play("attack"));
        Assert.Equal(["left idle", "entered attack"], Take());
        Steps(1);
        Assert.Empty(Take());
        Steps(1);
        Assert.Equal(["hit sword 3"], Take());
        // Two steps make 0.25 of a length of 0.5, so the progress is 0.5. After four steps the
        // clip is over and "next" is entered in that same step.
        Assert.Equal(new AnimatorState("attack", "attack", 0.5f, 0.5f), animator.State);
        Steps(1);
        Assert.Empty(Take());
        Steps(1);
        Assert.Equal(["left attack", "entered idle"], Take());
    }

    [Fact]
    public void A_state_left_early_sends_no_later_event()
    {
        animator.Play("attack");
        Steps(1);
        Take();
        animator.Play("stun");
        Steps(4);
        Assert.Equal(["left attack", "entered stun"], Take());
    }

    [Fact]
    public void A_long_step_sends_each_pass_of_a_loop_and_both_ends()
    {
        app.Step(1);
        Assert.Equal(["tick", "tick", "tick", "tick"], Take());
        // Progress counts whole passes of a loop: 1 second over a length of 0.25 gives 4, with one
        // tick in each pass.
        Assert.Equal(4, animator.Progress);
        animator.Play("ends");
        Take();
        Steps(1);
        // An event at time 0 is sent with the first step, not by Play.
        Assert.Equal(["start"], Take());
        Steps(3);
        Assert.Equal(["end"], Take());
    }

    [Fact]
    public void A_last_state_holds_its_pose_and_counts_on()
    {
        var progress = new List<float>();
        animator.Play("die");
        animator.Stepped = x => progress.Add(x.Progress);
        Steps(6);
        Assert.Equal([0.25f, 0.5f, 0.75f, 1, 1.25f, 1.5f], progress);
        Assert.True(animator.IsIn("die"));
        Assert.Equal(7, body.LocalPosition.X);
        body.LocalPosition = Vector3.Zero;
        Steps(1);
        // Once the end pose has been set it is not written again, so other code may move the body
        // while the state goes on.
        Assert.Equal(Vector3.Zero, body.LocalPosition);

        animator.Stepped = null;
        Steps(4);
        // 6 + 1 + 4 steps are 1.375 seconds, and 1.375 / 0.5 = 2.75.
        Assert.Equal(2.75f, animator.Progress);
        Assert.True(animator.Trigger("Trigger_Attack"));
        Steps(1);
        Assert.True(animator.IsIn("attack"));
    }

    [Fact]
    public void What_handlers_play_follows_the_running_change()
    {
        animator.Play("hurt");
        animator.Left += x => { if (x.Name == "hurt") Assert.True(animator.Play("stun")); };
        Take();
        animator.Play("idle");
        // Play inside a handler gives true but is put off: idle is fully entered before it is left
        // again for stun.
        Assert.Equal(["left hurt", "entered idle", "left idle", "entered stun"], Take());

        animator.Entered += x => { if (x.Name == "attack") animator.Trigger("Trigger_Die"); };
        animator.Play("attack");
        Assert.Equal(["left stun", "entered attack", "left attack", "entered die"], Take());
    }

    [Fact]
    public void Handlers_that_chase_each_other_are_cut()
    {
        animator.Entered = x =>
        {
            heard.Add(x.Name);
            animator.Play(x.Name == "stun" ? "die" : "stun");
        };
        animator.Play("stun");
        // Left still writes its own line, so each change adds two entries, and the range stands
        // for about 8 to 20 changes.
        Assert.InRange(Take().Count, 16, 40);
        Listen();
        Assert.True(animator.Play("idle"));
        Assert.True(animator.IsIn("idle"));
    }

    [Fact]
    public void A_clip_event_that_plays_another_state_ends_the_step()
    {
        figure.Get<Ear>()!.Then = name => { if (name == "hit") animator.Play("stun"); };
        animator.Play("attack");
        Take();
        animator.Stepped = x => heard.Add("stepped " + x.Name);
        app.Step(1);
        // The step of 1 second would run past the end of attack, but its remainder is dropped:
        // stun starts at 0 and Stepped is not called.
        Assert.Equal(["hit sword 3", "left attack", "entered stun"], Take());
        Assert.Equal(0, animator.Progress);
    }

    [Fact]
    public void A_trigger_waits_for_the_step_and_goes_before_next()
    {
        var die = Animator.TriggerId("Trigger_Die");
        animator.Play("attack");
        Steps(3);
        Take();
        Assert.True(animator.Trigger(die));
        Assert.False(animator.Trigger("Trigger_Sleep"));
        Assert.Empty(Take());
        Steps(1);
        // The fourth step would end attack and lead to idle; the waiting trigger is looked at
        // first, so idle is not entered in between.
        Assert.Equal(["left attack", "entered die"], Take());
        animator.Trigger(die);
        animator.Advance(0);
        // A step of no length is enough to take up a trigger, and one into the running state
        // starts it anew. It is used up by that, as the next Advance shows.
        Assert.Equal(["left die", "entered die"], Take());
        animator.Advance(0);
        Assert.Empty(Take());
    }

    [Fact]
    public void Switched_off_it_moves_by_hand_only()
    {
        animator.Enabled = false;
        animator.Play("attack");
        Steps(8);
        Assert.Equal(0, animator.Progress);
        animator.Advance(0.25f);
        Assert.Equal(0.5f, animator.Progress);
        // Halfway through the clip the angle is half of 80.
        Assert.Equal(40, arm.LocalAngles.Z, 3);
        animator.Enabled = true;
        Steps(1);
        Assert.Equal(0.75f, animator.Progress);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Hidden_objects_count_on_and_begin_anew_unless_told_to_keep(bool keeps)
    {
        animator.KeepsState = keeps;
        animator.Play("die");
        Steps(2);
        Take();
        figure.Active = false;
        Assert.False(animator.Play("attack"));
        Assert.False(animator.Trigger("Trigger_Attack"));
        animator.Advance(1);
        // While hidden, Play, Trigger and Advance have no effect, so progress stays at the 0.5
        // from before. The frames of the app do count on, and two more bring it to 1.
        Assert.Equal(0.5f, animator.Progress);
        Steps(2);
        Assert.True(animator.Progress >= 1);
        figure.Active = true;
        Assert.Equal(keeps ? "die" : "idle", animator.State.Name);
        Assert.Equal(keeps ? 1 : 0, animator.Progress);
        Assert.Equal(keeps ? 7 : 5, body.LocalPosition.X);
        // Beginning anew at the show is silent: neither Left nor Entered is called.
        Assert.Empty(Take());
    }

    [Fact]
    public void A_fighter_moved_by_hand_begins_anew_when_shown()
    {
        animator.Enabled = false;
        animator.Play("die");
        animator.Advance(0.5f);
        figure.Active = false;
        figure.Active = true;
        Assert.True(animator.IsIn("idle"));
        Assert.Equal(5, body.LocalPosition.X);
    }

    [Fact]
    public void Entering_a_state_puts_back_what_only_others_move()
    {
        // The second argument is the progress to begin at, and the pose is set at once, without a
        // step.
        animator.Play("attack", 0.5f);
        Assert.Equal(40, arm.LocalAngles.Z, 3);
        animator.Play("die", 0.5f);
        // "die" has no track for the arm, so the angle left by attack must go back to its authored
        // value.
        Assert.Equal(0, arm.LocalAngles.Z, 3);
        Assert.Equal(new Vector3(6, 10, 0), body.LocalPosition);
        animator.Restart();
        Assert.Equal(new Vector3(5, 10, 0), body.LocalPosition);
        Assert.True(animator.IsIn("idle"));
    }

    [Fact]
    public void A_copy_made_in_the_middle_of_a_motion_knows_the_authored_place()
    {
        animator.Play("die");
        Steps(2);
        var copy = figure.Clone();
        Assert.Equal("idle", copy.Get<Animator>()!.State.Name);
        // The body stands at x = 6 when it is copied. Taking that as the authored place would
        // shift the copy for good.
        Assert.Equal(new Vector3(5, 10, 0), copy.Transform.Find("body")!.LocalPosition);
    }

    [Fact]
    public void What_is_placed_at_its_show_or_while_hidden_moves_from_there()
    {
        // The empty path before ":y" means the animated object itself.
        animator.Controller = AnimatorController.FromJson("banner", """
            { "clips": { "in": { "length": 1, "tracks": { ":y": [[0, -8], [1, 0]] } } }, "states": { "in": {} } }
            """);
        Steps(4);
        var banner = figure.Clone();
        Assert.Equal(-8, banner.Transform.LocalPosition.Y);
        banner.Transform.LocalPosition = new Vector3(3, 100, 0);
        banner.Get<Animator>()!.Play("in");
        Steps(1);
        // Play takes y = 100 as the new base: 100 - 8 at the start and 1 more after an eighth of a
        // second makes 93.
        Assert.Equal(new Vector3(3, 93, 0), banner.Transform.LocalPosition);
        Steps(3);
        banner.Active = false;
        banner.Transform.LocalPosition = new Vector3(3, 50, 0);
        banner.Active = true;
        // Being shown starts "in" anew from the place set while hidden: 50 - 8 = 42, and 50 when
        // it is over.
        Assert.Equal(42, banner.Transform.LocalPosition.Y);
        Steps(8);
        Assert.Equal(50, banner.Transform.LocalPosition.Y);
        Assert.Equal(0, figure.Transform.LocalPosition.Y);
    }

    [Fact]
    public void A_missing_clip_is_over_after_the_next_step()
    {
        animator.Play("nothing");
        // A missing clip counts as one of length 0. Play still enters the state, and "next"
        // follows with the step.
        Assert.Equal(0, animator.State.Length);
        Steps(1);
        Assert.True(animator.IsIn("idle"));
    }

    [Fact]
    public void Missing_things_are_no_errors()
    {
        Assert.False(animator.Play("dance"));
        animator.Controller = null;
        Assert.False(animator.Play("idle"));
        Assert.Equal(0, animator.Progress);
        Steps(1);
        Assert.Empty(Take());
    }

    [Fact]
    public void A_faulty_listener_stops_nobody()
    {
        animator.Left = _ => throw new InvalidOperationException("test");
        animator.Play("attack");
        // The exception does not come out of Play and does not keep Entered or later clip events
        // from being sent.
        Assert.Equal(["entered attack"], Take());
        Steps(2);
        Assert.Equal(["hit sword 3"], Take());
    }

    /// <summary>
    /// Each case pairs a faulty text with the place its message must name. Keys of a track are
    /// counted from 0, so [1] is the second, here with an unknown easing or a time that goes
    /// backwards. Unknown fields such as "lop" are refused too, and text that is no JSON is placed
    /// by its line, counted from 1.
    /// </summary>
    [Theory]
    [InlineData("""{ "clips": { "a": { "length": 1, "tracks": { "b:spin": [[0, 0]] } } }, "states": { "a": {} } }""", "clips.a.tracks.b:spin")]
    [InlineData("""{ "clips": { "a": { "length": 1, "tracks": { "b:x": [[0, 0], [1, 2, "Bouncy"]] } } }, "states": { "a": {} } }""", "clips.a.tracks.b:x[1]")]
    [InlineData("""{ "clips": { "a": { "length": 1, "tracks": { "b:x": [[1, 0], [0, 2]] } } }, "states": { "a": {} } }""", "clips.a.tracks.b:x[1]")]
    [InlineData("""{ "clips": { "a": { "length": "long" } }, "states": { "a": {} } }""", "clips.a.length")]
    [InlineData("""{ "states": { "a": { "next": "b" } } }""", "states.a.next")]
    [InlineData("""{ "states": { "a": { "lop": true } } }""", "states.a.lop")]
    [InlineData("""{ "states": { "a": {} }, "triggers": { "go": "b" } }""", "triggers.go")]
    [InlineData("{ \"states\":\n { \"a\" } }", "line 2")]
    public void Faults_in_a_file_name_the_place(string text, string place)
    {
        var fault = Assert.Throws<FormatException>(() => AnimatorController.FromJson("test.anim.json", text));
        Assert.StartsWith("test.anim.json", fault.Message);
        Assert.Contains(place, fault.Message);
    }
}

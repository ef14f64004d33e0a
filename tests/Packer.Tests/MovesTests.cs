/*
 * Checks how movement clips shared by many figures are turned into animation tracks for one rig.
 * The constructor sets up a figure with a body, an arm and two sets of moves; one test packs it
 * and reads the finished file, the other breaks one set and expects a single fault.
 */
using System;
using System.Text.Json.Nodes;
using Xunit;

namespace Packer.Tests;

public sealed class MovesTests : IDisposable
{
    readonly Workshop _shop = new();

    public MovesTests()
    {
        // Both sets hold a clip called hit. The later one, wild, wins, and calm still supplies
        // idle.
        _shop.Put("art/figures.txt", "Monster/twig rig=figure moves=calm+wild\n");
        _shop.Put("art/figure/rig.json", """
            { "origin": [0, 0], "drawOrder": [{ "part": "body", "pivot": [8, 8] }, { "part": "arm", "pivot": [16, 2], "parent": "body" }],
              "poses": { "attack": { "swap": { "arm": "arm-long" }, "parts": { "arm": [40, 0, 20] } } } }
            """);
        _shop.Put("art/moves/states.json", """{ "states": { "hit": { "clip": "idle" }, "idle": {}, "hit_hard": { "clip": "hit" } } }""");
        _shop.Put("art/moves/calm.json", """{ "clips": { "idle": { "length": 2 }, "hit": { "length": 9 } } }""");
        _shop.Put("art/moves/wild.json", """
            { "clips": { "hit": { "length": 1, "lag": 0.1, "poses": [[0], [0.5, "attack", 0.5, "InQuad"], [1]], "tracks": { "tail|arm:x": [[0, 1]] } } } }
            """);
    }

    public void Dispose() => _shop.Dispose();

    [Fact]
    public void A_shared_clip_becomes_the_tracks_of_this_rig()
    {
        Assert.Empty(_shop.Faults());
        var made = JsonNode.Parse(_shop.Read("assets_res_bundleres_anim_monster.ab", "assets/res/bundleres/anim/monster/twig.anim.json"))!;
        // The pose turns the arm by 40 and moves it down by 20. At strength 0.5 that is 20 and 10,
        // written as -20 and, at 100 pixels a unit, -0.1. The lag of 0.1 moves the key from 0.5 to
        // 0.6.
        var tracks = made["clips"]!["hit"]!["tracks"]!;
        // drawings turn clockwise and count downwards, and the arm is late
        Assert.Equal("""[0.6,-20,"InQuad"]""", tracks["body/arm:angle"]![1]!.ToJsonString());
        Assert.Equal("""[0.6,-0.1,"InQuad"]""", tracks["body/arm:y"]![1]!.ToJsonString());
        // The clip's own track replaces the one from the poses. Its target is "tail|arm", and this
        // rig has no tail, so the arm gets it.
        Assert.Equal("[[0,1]]", tracks["body/arm:x"]!.ToJsonString());
        // Swapped drawings change halfway between two poses: 0.25 lies between 0 and 0.5, 0.75
        // between 0.5 and 1. The resting arm is switched the opposite way at the same moments.
        Assert.Equal("[[0,false],[0.25,true],[0.75,false]]", tracks["body/arm/arm-long:active"]!.ToJsonString());
        Assert.Equal("[[0,true],[0.25,false],[0.75,true]]", tracks["body/arm/arm-rest:active"]!.ToJsonString());
        // The clip named in a state is a substitute. hit has a clip of its own and drops it,
        // hit_hard has none and keeps it.
        Assert.Equal("""{"hit":{},"idle":{},"hit_hard":{"clip":"hit"}}""", made["states"]!.ToJsonString());
    }

    [Theory]
    [InlineData("wild", """{ "clips": { "hit": { "length": 1, "poses": [[0, "bow", 1]] } } }""", "figure has no pose 'bow'")]
    [InlineData("calm", "{}", "figure has no clip 'idle'")]
    [InlineData("calm", "{\n  oops", "calm.json")]
    public void What_a_figure_cannot_do_ends_the_build(string file, string text, string fault)
    {
        _shop.Put($"art/moves/{file}.json", text);
        Assert.Contains(fault, Assert.Single(_shop.Faults()));
    }
}

/*
 * Checks how the asset manager counts, opens and closes packs, mostly by comparing the text of
 * shelf.Open with the expected counts. Each test makes its own Shelf, which runs a client until
 * the test ends. A direct loadSync returns its asset in the call, while load and loadAsync answer
 * through the shelf's Received list as frames are stepped. A pack that nobody holds any more
 * closes in a step, so a test has to step before it looks at what is left.
 */
using System;
using System.IO;
using System.IO.Compression;
using System.Linq;
using Corvel;
using Engine;
using Xunit;
using static Client.Tests.framework.assets.Shelf;

namespace Client.Tests.framework.assets;

public sealed class AssetLoaderTests
{
    [Fact]
    public void A_pack_stays_as_long_as_anybody_needs_it()
    {
        using var shelf = new Shelf();
        Assert.Equal("door", shelf.Manager.loadSync<TextAsset>(INN)?.Text);
        // The inn and the kitchen both need the well, yet one load of the inn counts it once: a
        // load adds one to each pack it needs, however many ways lead there.
        Assert.Equal("inn 1, kitchen 1, well 1", shelf.Open);
        var pot = shelf.Manager.loadSync(KITCHEN);
        shelf.Manager.UnloadAsset(INN);
        shelf.Step();
        // Kitchen and well stood at 2, one from each load. The inn's return takes one from both
        // and the kitchen's own load holds the rest.
        Assert.Equal("kitchen 1, well 1", shelf.Open);
        Assert.True(pot.IsAlive());
        shelf.Manager.UnloadAsset(KITCHEN);
        // Giving back only lowers the count; the pack closes and its assets die in the step that
        // follows.
        Assert.True(pot.IsAlive());
        shelf.Step();
        Assert.Equal("", shelf.Open);
        Assert.False(pot.IsAlive());
    }

    [Fact]
    public void Given_back_and_taken_again_in_one_frame_it_never_closes()
    {
        using var shelf = new Shelf();
        var hay = shelf.Manager.loadSync(BARN);
        shelf.Manager.UnloadAsset(BARN);
        // The doubled slash must lead to the same asset and the same count. Two loads less one
        // return leave barn 1, and the zero in between closes nothing because no step came.
        Assert.Same(hay, shelf.Manager.loadSync(BARN.Replace("BundleRes/", "BundleRes//", StringComparison.Ordinal)));
        shelf.Step(2);
        Assert.Equal("barn 1", shelf.Open);
        Assert.True(hay.IsAlive());
    }

    [Fact]
    public void Who_gives_back_too_much_harms_nobody_else()
    {
        using var shelf = new Shelf();
        shelf.Manager.loadSync(INN);
        shelf.Manager.loadSync(KITCHEN);
        // Only the first return counts. If the other two also reached the neighbours, the
        // kitchen's own load would lose its pack and its well.
        for (var i = 0; i < 3; i++) shelf.Manager.UnloadAsset(INN);
        shelf.Step();
        Assert.Equal("kitchen 1, well 1", shelf.Open);
    }

    [Fact]
    public void Queued_wishes_come_in_order_and_never_at_once()
    {
        using var shelf = new Shelf();
        shelf.Manager.loadSync(BARN);
        shelf.Manager.load(shelf.Wish(BARN));
        shelf.Manager.load(shelf, INN, thread_index: 2);
        shelf.Manager.load(shelf.Wish(BARN));
        // The barn is open already, but a queued wish is still answered in a step and not inside
        // the call to load.
        Assert.Empty(shelf.Received);
        shelf.Step(3);
        Assert.Equal(["hay", "door", "hay"], shelf.Received);
        // The barn has one count from the direct load and two from the queue.
        Assert.Equal("barn 3, inn 1, kitchen 1, well 1", shelf.Open);
        shelf.Manager.load(shelf.Wish(WELL));
        shelf.Step(2);
        Assert.Equal("rope", shelf.Received[^1]);
    }

    /// <summary>All kinds of loads meet at the same packs; each pack opens once and is counted by each.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Loads_that_cross_each_other_count_alike(int frames)
    {
        using var shelf = new Shelf();
        shelf.Manager.loadAsync([shelf.Wish(INN), shelf.Wish(BARN)]);
        shelf.Manager.loadAsync([shelf.Wish(KITCHEN)]);
        // Decides how far the listed loads have come when the queued and the direct ones cross
        // them; with 0 they have not had a single frame.
        shelf.Step(frames);
        shelf.Manager.load(shelf.Wish(WELL));
        Assert.NotNull(shelf.Manager.loadSync(KITCHEN));
        shelf.Manager.UnloadAsset(KITCHEN);
        Assert.NotNull(shelf.Manager.loadSync(INN));
        shelf.Manager.UnloadAsset(INN);
        shelf.Wait(4);
        Assert.Equal(["door", "hay", "pot", "rope"], shelf.Received.Order());
        // The direct loads were given back, so only the four wishes count. The kitchen has its own
        // and the inn's, the well its own, the kitchen's and the inn's: 3.
        Assert.Equal("barn 1, inn 1, kitchen 2, well 3", shelf.Open);
        foreach (var path in new[] { INN, KITCHEN, WELL, BARN }) shelf.Manager.UnloadAsset(path);
        shelf.Step();
        Assert.Equal("", shelf.Open);
        Assert.Empty(shelf.Said);
    }

    [Fact]
    public void A_queued_wish_waits_for_a_pack_that_is_just_opening()
    {
        using var shelf = new Shelf();
        shelf.Manager.loadAsync([shelf.Wish(INN)]);
        shelf.Step();
        shelf.Manager.load(shelf.Wish(WELL));
        shelf.Wait(2);
        // The well is counted for the inn and for the queued wish, though the wish came one step
        // after the inn's load began.
        Assert.Equal("inn 1, kitchen 1, well 2", shelf.Open);
    }

    [Fact]
    public void A_stopped_list_delivers_what_it_has_begun()
    {
        using var shelf = new Shelf();
        shelf.Manager.loadAsync([shelf.Wish(BARN), shelf.Wish(WELL)]);
        shelf.Step(2);
        shelf.Manager.StopLoad();
        shelf.Wait(1);
        // Leaves time for the well to arrive if it were still in the list; the stop must drop it
        // while the barn, already begun, is delivered.
        shelf.Step(5);
        Assert.Equal(["hay"], shelf.Received);
    }

    /// <summary>A preload counts its answers: one too few and the loading bar stands for ever.</summary>
    [Theory]
    [InlineData("missing pack")]
    [InlineData("damaged pack")]
    [InlineData("missing asset")]
    [InlineData("other type")]
    public void Whatever_fails_is_answered_and_logged_once(string fault)
    {
        using var shelf = new Shelf();
        var path = fault == "missing asset" ? BARN.Replace("hay", "straw", StringComparison.Ordinal) : BARN;
        var type = fault == "other type" ? typeof(Texture) : null;
        if (fault == "missing pack") File.Delete(FileOf(BARN));
        if (fault == "damaged pack") File.WriteAllBytes(FileOf(BARN), File.ReadAllBytes(FileOf(BARN))[..40]);
        if (fault != "other type")
        {
            // The same failing path twice in one list and once in another, so that wishes sharing
            // one failure are each answered.
            shelf.Manager.loadAsync([shelf.Wish(path), shelf.Wish(path)]);
            shelf.Manager.loadAsync([shelf.Wish(path)]);
        }
        shelf.Manager.load(shelf.Wish(path, type));
        shelf.Manager.load(shelf.Wish(WELL));
        // Runs before any step, while the other wishes are still waiting. Its answer is the return
        // value and adds nothing to Received.
        Assert.Null(shelf.Manager.loadSync(shelf.Wish(path, type)));
        // Three listed wishes and two queued ones make 5; with the other type only the two queued
        // ones are made.
        shelf.Wait(fault == "other type" ? 2 : 5);
        Assert.Equal("rope", Assert.Single(shelf.Received, x => x != "none"));
        Assert.Contains("barn", Assert.Single(shelf.Said), StringComparison.Ordinal);
    }

    [Fact]
    public void A_pack_works_without_a_missing_neighbour()
    {
        using var shelf = new Shelf();
        File.Delete(FileOf(WELL));
        Assert.Equal("pot", (shelf.Manager.loadSync(KITCHEN) as TextAsset)?.Text);
        shelf.Manager.loadAsync([shelf.Wish(KITCHEN)]);
        shelf.Wait(1);
        Assert.Equal(["pot"], shelf.Received);
        // The well is missing for both loads of the kitchen but is logged only once.
        Assert.Single(shelf.Said);
    }

    [Fact]
    public void Without_the_list_of_packs_nothing_loads()
    {
        using var shelf = new Shelf();
        File.Delete(FilePathHelper.GetManifestAssetBundleFullPath());
        FilePathHelper.InitPatchDict(); // the start has read it already
        Assert.Null(shelf.Manager.loadSync(BARN));
        shelf.Manager.loadAsync([shelf.Wish(BARN)]);
        shelf.Manager.load(shelf.Wish(WELL));
        shelf.Wait(2);
        Assert.Equal(["none", "none"], shelf.Received);
        Assert.Contains("AssetsBundle", Assert.Single(shelf.Said), StringComparison.Ordinal);
    }

    /// <summary>The barn of the update needs a well, which only the update's own list knows.</summary>
    [Fact]
    public void An_update_brings_its_own_list()
    {
        using var shelf = new Shelf();
        // Gives the well a count under the old list, so the 2 below shows that the barn added its
        // own.
        shelf.Manager.loadSync(WELL);
        // The archive has to be closed before InitPatchDict reads it, hence the braces of the
        // using block.
        using (var zip = ZipFile.Open(shelf.Update("AssetsBundle"), ZipArchiveMode.Create))
        using (var text = new StreamWriter(zip.CreateEntry(ClientApp.NEEDS.ToLowerInvariant()).Open()))
            text.Write("""{"assets/res/bundleres/barn.ab": ["assets/res/bundleres/well.ab"]}""");
        FilePathHelper.InitPatchDict();
        shelf.Manager.loadSync(BARN);
        Assert.Equal("barn 1, well 2", shelf.Open);
    }
}

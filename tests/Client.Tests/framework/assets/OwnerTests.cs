/*
 * Checks that whoever takes an asset also gives it back, for interface pieces, for plain objects
 * used as owners and for objects built from templates. Each of these tests loads through one of
 * the helpers above the asset manager, ends the owner, steps the client and compares the open
 * packs. The last test stands apart and needs no client: it turns atlas names into paths.
 */
using System;
using Corvel;
using Engine;
using Xunit;
using static Client.Tests.framework.assets.Shelf;

namespace Client.Tests.framework.assets;

/// <summary>Whoever loads gives back, exactly as often.</summary>
public sealed class OwnerTests
{
    sealed class Sign : AssetsLoader;

    record Item(int Id);

    [Fact]
    public void A_piece_of_the_interface_gives_back_what_it_loaded_when_it_is_destroyed()
    {
        using var shelf = new Shelf();
        var sign = new GameObject("sign").Add<Sign>();
        sign.LoadAsset<TextAsset>(BARN);
        sign.LoadAsset<TextAsset>(BARN);
        // The failed load must leave no count behind, or the barn would stand at 3 below.
        Assert.Null(sign.LoadAsset<TextAsset>(BARN + ".old"));
        shelf.Manager.loadSync(WELL);
        // Hands the load made just above over to the sign without taking another, so the well
        // stays at 1 and closes with the sign.
        sign.CacheLoad(WELL);
        Assert.Equal("barn 2, well 1", shelf.Open);
        sign.GameObject.Destroy();
        shelf.Step(2);
        Assert.Equal("", shelf.Open);
    }

    [Fact]
    public void Equal_owners_keep_their_own()
    {
        using var shelf = new Shelf();
        // Records with the same Id are equal, so a cache that compared owners with Equals would
        // mix the two up.
        Item one = new(7), other = new(7);
        var cache = AssetsLoaderManager.Instance;
        var hay = cache.LoadAsset<TextAsset>(one, BARN);
        // A second load by the same owner comes from the cache and adds no count: barn 2 is one
        // for each owner.
        Assert.Same(hay, cache.LoadAsset<TextAsset>(one, BARN));
        cache.LoadAsset<TextAsset>(other, BARN);
        Assert.Equal("barn 2", shelf.Open);
        cache.UnLoadAll(one);
        // The second call finds nothing left to give back and must not take the other owner's
        // count.
        cache.UnLoadAll(one);
        Assert.Null(cache.GetFromCache<TextAsset>(one, BARN));
        Assert.Same(hay, cache.GetFromCache<TextAsset>(other, BARN));
        shelf.Step();
        Assert.Equal("barn 1", shelf.Open);
    }

    [Fact]
    public void A_template_stays_loaded_while_one_of_its_objects_lives()
    {
        using var shelf = new Shelf();
        var first = PrefabLoadManager.Instance.LoadSync(PLAN, null)!;
        var second = PrefabLoadManager.Instance.LoadSync(PLAN, null)!;
        var copy = second.Clone();
        // The template holds the pack once, however many objects are made from it, including a
        // copy that was cloned and not loaded.
        Assert.Equal("plans 1", shelf.Open);
        first.Destroy();
        second.Destroy();
        shelf.Step(2);
        Assert.Equal("plans 1", shelf.Open);
        copy.Destroy();
        shelf.Step(2);
        Assert.Equal("", shelf.Open);
        // After the last object is gone the template can be loaded afresh.
        Assert.NotNull(PrefabLoadManager.Instance.LoadSync(PLAN, null));
        Assert.Equal("plans 1", shelf.Open);
    }

    [Fact]
    public void An_object_wakes_at_once_also_where_nobody_sees_it()
    {
        using var shelf = new Shelf();
        var hidden = new GameObject("hidden") { Active = false };
        var house = PrefabLoadManager.Instance.LoadSync(PLAN, hidden.Transform)!;
        // Waking must not wait for the parent to become active: Awake is already true while
        // ActiveInTree is false.
        Assert.True(house.Get<Resident>()!.Awake);
        Assert.Same(hidden.Transform, house.Transform.Parent);
        Assert.False(house.ActiveInTree);
    }

    [Theory]
    [InlineData(PLAN + ".old")]
    [InlineData(BARN)]
    public void What_is_no_template_makes_nothing(string path)
    {
        using var shelf = new Shelf();
        Assert.Null(PrefabLoadManager.Instance.LoadSync(path, null));
        // Asks again because the first failure must neither be remembered as a template nor keep
        // the pack open.
        Assert.Null(PrefabLoadManager.Instance.LoadSync(path, null));
        shelf.Step();
        Assert.Equal("", shelf.Open);
    }

    [Theory]
    [InlineData("atlas_Main", "Main/atlas_Main")]
    [InlineData("atlas_Quality_Item", "Quality/Item/atlas_Quality_Item")]
    [InlineData("Main", null)]
    [InlineData("icon_Main", null)]
    public void An_atlas_names_its_folder(string name, string? path)
    {
        // The parts after "atlas_" become folders and the whole name becomes the file; a name
        // without that beginning is refused.
        if (path is null) Assert.Throws<ArgumentException>(() => SpriteAtlasManagerListener.GetPathWithAtlasName(name));
        else Assert.Equal($"Assets/Res/BundleRes/Textures/UI/{path}.spriteatlas", SpriteAtlasManagerListener.GetPathWithAtlasName(name));
    }
}

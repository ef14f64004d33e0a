/*
 * Checks the pools for plain C# objects: ObjectPoolImpl with its callbacks, the list pools, and
 * FactoryObjectPool, which sorts by key. The pattern is the same throughout: give an object back
 * twice, take two out, and expect the first to be the old object and the second a different one. A
 * pool that stored it twice would lend one object to two users.
 */
using System.Collections.Generic;
using Corvel;
using Xunit;

namespace Client.Tests.framework.core.pools;

public sealed class PlainPoolTests
{
    sealed class Bullet : IObjectPoolItem<string>
    {
        public string Key_Type { get; set; } = "";
    }

    sealed class BulletPool : FactoryObjectPool<string, Bullet>
    {
        protected override Bullet Create(string type) => new() { Key_Type = type };
    }

    [Fact]
    public void Calls_follow_an_object_through_the_pool()
    {
        var calls = new List<string>();
        var pool = new ObjectPoolImpl<Bullet>(_ => calls.Add("get"), _ => calls.Add("release"), _ => calls.Add("new"));
        var bullet = pool.Get();
        pool.Release(bullet);
        pool.Release(bullet);
        Assert.Same(bullet, pool.Get());
        Assert.NotSame(bullet, pool.Get());
        // A new object triggers "new" before "get". The second Release leaves no entry, the reuse
        // brings just "get", and the last Get finds the pool empty and makes another.
        Assert.Equal(["new", "get", "release", "get", "new", "get"], calls);
    }

    [Fact]
    public void Containers_come_back_empty()
    {
        var list = ListPool<int>.Get();
        list.AddRange([1, 2, 3]);
        ListPool<int>.Release(list);
        Assert.Same(list, ListPool<int>.Get());
        Assert.Empty(list);

        List<int> source = [1, 2, 3];
        var borrowed = ListComponent<int>.Create(ref source);
        Assert.Equal(source, borrowed);
        borrowed.Dispose();
        borrowed.Dispose();
        Assert.Same(borrowed, ListComponent<int>.Create());
        Assert.NotSame(borrowed, ListComponent<int>.Create());
        Assert.Empty(borrowed);
    }

    [Fact]
    public void A_factory_keeps_objects_by_their_key()
    {
        var pool = new BulletPool();
        var arrow = pool.Pop("arrow");
        pool.Push(arrow);
        pool.Push(arrow);
        // An arrow is waiting, yet asking for a stone must make a stone: objects are matched by
        // Key_Type, not simply taken in turn.
        Assert.Equal("stone", pool.Pop("stone").Key_Type);
        Assert.Same(arrow, pool.Pop("arrow"));
        Assert.NotSame(arrow, pool.Pop("arrow"));
    }
}

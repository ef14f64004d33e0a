/*
 * Checks how pooled objects are made, lent, parked, limited and destroyed, for UI cells in
 * GameObjectPool and for plain objects in ObjectNodePool. Loader stands in for the asset system
 * and counts its loads, _made counts the copies the pool reports, and Cell counts how often it is
 * enabled. Comparing the three tells a reload, a new copy and a reuse apart. Pool managers and
 * layers are reached through shared instances, so each test gets a fresh ClientApp and disposes
 * it.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Corvel;
using Engine;
using Xunit;

namespace Client.Tests.framework.core.pools;

public sealed class GameObjectPoolTests : IDisposable
{
    public sealed class Cell : UITemplate
    {
        public int Shown;

        /// <summary>
        /// Goes up on each activation, so a reused cell shows 2 where a freshly made one shows 1.
        /// </summary>
        protected override void WhenEnabled() => Shown++;
    }

    sealed class Loader : AssetLoaderManagerBase
    {
        public int Loaded;

        public override UITemplate? LoadUI(Type ui_class)
        {
            Loaded++;
            // The template hangs under the HIDE layer, away from the list, and is built from
            // ui_class, so the loader serves whatever template type the pool asks for.
            return (UITemplate)new GameObject(ui_class.Name, LayerManager.Instance.GetLayer(LayerType.HIDE), ui: true).Add(ui_class);
        }
    }

    sealed class CellPool(Loader loader, Action<Cell>? on_instance = null) : GameObjectPool<Cell>(on_instance)
    {
        public override AssetLoaderManagerBase? GetAssetLoader() => loader;
    }

    readonly ClientApp _app = new();
    readonly Loader _loader = new();
    readonly Transform _list;
    readonly CellPool _pool;
    int _made;

    public GameObjectPoolTests()
    {
        _list = new GameObject("list", ui: true).Transform;
        // The callback runs per copy made, not per Spawn; a reused cell leaves _made as it is.
        _pool = new CellPool(_loader, _ => _made++);
    }

    public void Dispose() => _app.Dispose();

    [Fact]
    public void A_cell_is_loaded_once_parked_and_used_again()
    {
        var cell = _pool.Spawn(_list)!;
        Assert.Equal((1, 1, 1), (_loader.Loaded, _made, cell.Shown));
        Assert.Same(_list, cell.Transform.Parent);
        cell.Transform.LocalPosition = new(5, 0, 0);

        _pool.Despawn(cell);
        Assert.False(cell.GameObject.Active);
        Assert.Equal("GUIRoot/HideRoot/CellPool/Cell", cell.GameObject.Path);
        Assert.Equal(0, _pool.activeCount);

        Assert.Same(cell, _pool.Spawn(_list));
        Assert.Equal((1, 2), (_made, cell.Shown));
        // The position set before Despawn is still there: the pool does not reset a cell, so
        // whoever spawns one must set what it depends on.
        Assert.Equal(5, cell.Transform.LocalPosition.X);
    }

    [Fact]
    public void Giving_back_twice_does_nothing()
    {
        var cell = _pool.Spawn(_list);
        _pool.Despawn(cell);
        _pool.Despawn(cell);
        // Had the second Despawn parked the cell again, both of these calls would hand out the
        // same object.
        Assert.NotSame(_pool.Spawn(_list), _pool.Spawn(_list));
    }

    [Fact]
    public void Whole_collections_go_back_and_are_empty_afterwards()
    {
        var row = new List<Cell> { _pool.Spawn(_list)!, _pool.Spawn(_list)! };
        var by_id = new Dictionary<int, Cell> { [1] = _pool.Spawn(_list)! };
        _pool.DespawnToHideLayer(row);
        _pool.Despawn(by_id, _list);
        Assert.Empty(row);
        Assert.Empty(by_id);
        Assert.Equal(0, _pool.activeCount);
        // Loader hangs its template under this layer too, also named Cell, so the list holds more
        // than the cells given back.
        Assert.Equal(["Cell", "Cell", "Cell"], Parked().Select(x => x.GameObject.Name));
    }

    IEnumerable<Transform> Parked()
    {
        foreach (var child in LayerManager.Instance.GetLayer(LayerType.HIDE)!.Children) yield return child;
    }

    [Fact]
    public void Cells_destroyed_by_others_are_passed_over()
    {
        var cells = new[] { _pool.Spawn(_list)!, _pool.Spawn(_list)! };
        _pool.Despawn(cells);
        // The cell is destroyed while it waits in the pool, so Spawn must drop the dead entry and
        // hand out cells[1]. Giving the dead one back must not park it either: the last Spawn
        // finds nothing waiting and makes a third copy, hence 3.
        cells[0].GameObject.Destroy();
        Assert.Same(cells[1], _pool.Spawn());
        _pool.Despawn(cells[0]);
        Assert.NotNull(_pool.Spawn());
        Assert.Equal(3, _made);
    }

    [Fact]
    public void A_template_destroyed_by_others_is_loaded_again()
    {
        _pool.Spawn(_list);
        // Only the template dies here. The pool has to notice that on the next Spawn and go to the
        // loader again rather than copy a dead object.
        _pool.GetTemplate()!.GameObject.Destroy();
        Assert.NotNull(_pool.Spawn(_list));
        Assert.Equal(2, _loader.Loaded);
    }

    [Fact]
    public void A_restart_destroys_all_and_the_pool_goes_on()
    {
        var out_there = _pool.Spawn(_list)!;
        var parked = _pool.Spawn(_list)!;
        _pool.Despawn(parked);
        // Reaches the cell still in use as well as the parked one, and the template too, which is
        // why the next Spawn raises Loaded to 2. The count of active cells starts afresh, so it is
        // 1 and not 2.
        GameObjectPoolManager.Instance.DestroyAllPool();
        Assert.False(out_there.IsAlive() || parked.IsAlive());
        Assert.NotNull(_pool.Spawn(_list));
        Assert.Equal((2, 1), (_loader.Loaded, _pool.activeCount));
    }

    [Fact]
    public void A_pool_that_nobody_uses_can_go_and_comes_back()
    {
        var (shown, parked) = (_pool.Spawn(_list)!, _pool.Spawn(_list)!);
        _pool.Despawn(parked);
        // One living cell in use keeps the whole pool, parked cells included. Once that cell is
        // destroyed, even without a Despawn, the pool counts as unused and the second call clears
        // the parked cell and the template.
        GameObjectPoolManager.Instance.DestroyUnused();
        Assert.True(shown.IsAlive() && parked.IsAlive());
        shown.GameObject.Destroy();
        GameObjectPoolManager.Instance.DestroyUnused();
        Assert.False(parked.IsAlive());
        Assert.NotNull(_pool.Spawn(_list));
        Assert.Equal(2, _loader.Loaded);
    }

    [Fact]
    public void A_given_template_is_hidden_and_copied_in_advance()
    {
        var template = new GameObject("row", _list, ui: true);
        template.Add<Cell>();
        // Two copies are made at once beside the template, so the list has 1 + 2 = 3 children. The
        // two spawns use those copies and add none; giving back without destroying keeps 3, and
        // destroying leaves just the template.
        var pool = new GameObjectPool<Cell>(_list, template, 2);
        Assert.Equal(("row(template)", false), (template.Name, template.Active));
        Assert.Equal(3, _list.ChildCount);
        pool.Spawn(_list);
        pool.Spawn(_list);
        pool.DespawnAll(destroy: false);
        Assert.Equal(3, _list.ChildCount);
        pool.DespawnAll(destroy: true);
        Assert.Equal(1, _list.ChildCount);
    }

    [Fact]
    public void Without_a_template_there_is_nothing()
    {
        var pool = new GameObjectPool<Cell>();
        Assert.Null(pool.Spawn(_list));
        Assert.Equal(0, pool.activeCount);
    }

    [Fact]
    public void The_second_round_of_a_list_makes_and_allocates_nothing()
    {
        // The capacity of 100 keeps List growth out of the measurement. The first round fills the
        // pool and is not measured; the second may only reuse. Despawn must empty the list, or the
        // next round would add to the old cells.
        var cells = new List<Cell>(100);
        Round();
        var made = _made;
        Assert.Equal(0, Allocated.By(Round));
        Assert.Equal(made, _made);

        void Round()
        {
            for (var i = 0; i < 100; i++) cells.Add(_pool.Spawn()!);
            _pool.Despawn(cells);
        }
    }

    [Fact]
    public void Plain_objects_go_home_after_their_time()
    {
        var pool = ObjectNodePoolManager.Instance.CreateObjectPool<ObjectNodePool>("sparks")!;
        pool.TemplateObject = new GameObject("spark");
        // A negative time is refused with null, while 0, used further down, means no time limit.
        Assert.Null(pool.Get(-1));
        // The object is lent for two seconds and comes inactive, so the caller switches it on. It
        // is still active after 1.9 s and has gone home by 2.1 s.
        var spark = ObjectNodePoolManager.Instance.GetGameObject("sparks", 2)!;
        Assert.False(spark.Active);
        spark.Active = true;
        _app.Screen.Run(1.9f);
        Assert.True(spark.Active);
        _app.Screen.Run(0.2f);
        Assert.False(spark.Active);

        Assert.Same(spark, pool.Get(0));
        spark.Active = true;
        // Three seconds pass the old two-second limit, so this also shows that the timer of the
        // first loan does not reach into the second.
        _app.Screen.Run(3);
        Assert.True(spark.Active);
    }

    [Fact]
    public void Eleven_plain_objects_wait_at_most()
    {
        var pool = ObjectNodePoolManager.Instance.CreateObjectPool<ObjectNodePool>("sparks")!;
        pool.TemplateObject = new GameObject("spark");
        var sparks = Enumerable.Range(0, 12).Select(_ => pool.Get(0)!).ToList();
        foreach (var spark in sparks) pool.Remove(spark);
        // All twelve are given back, but the pool keeps eleven; the twelfth finds it full and is
        // destroyed.
        Assert.Equal([.. Enumerable.Repeat(true, 11), false], sparks.Select(x => x.IsAlive()));
    }
}
